#pragma once

// One run of the whole game, started as a player starts it, up to the moment when the girls can come.

#include <filesystem>

#include "Rooms.h"
#include "characters/dress/ZunaAssetControl.h"
#include "characters/dress/ZunaRoleControl.h"
#include "engine/device/Device.h"
#include "engine/device/Preferences.h"
#include "engine/values/Random.h"
#include "engine/world/RunState.h"
#include "engine/world/Scenes.h"
#include "engine/world/World.h"
#include "framework/modules/ZunaRoot.h"

class GirlsGame {
 public:
  // A next run on the same folder finds what this one has saved.
  explicit GirlsGame(const std::string& folder) {
    StartRooms();
    // The title would let them pose: here the first scene is bare.
    Engine::Scenes::SetFolders({"tests/content/started/scenes", "content/scenes"});
    Engine::Resources::SetFolders({"content/resources"});
    Engine::TheDevice().KeepEverythingIn(folder);
    Engine::SetRealClock([] { return seconds; });
    Engine::Random::SeedAll(1);
    world_ = std::make_unique<Engine::World>();
    world_->GetScenes().Load("Boot");
    for (int frame = 0; !IsReady(); ++frame) {
      if (frame == 600) throw std::runtime_error("the girls never came");
      Frame();
    }
  }
  ~GirlsGame() {
    world_->Quit();
    Engine::Preferences::Save();
    world_.reset();
    Engine::ResetRun();
    Engine::SetRealClock(nullptr);
    Engine::TheDevice() = Engine::Device();
  }

  void Frame() {
    seconds += 1.0 / 30;
    world_->Frame(Engine::TicksPerSecond / 30);
  }

  template <class T>
  static T& The() {
    return *Brisel::ZunaRoot::GetInstance<T>();
  }
  static Brisel::ZunaAssetConfigHolder& Catalogue() { return *The<Brisel::ZunaAssetControl>().ConfigHolder(); }

 private:
  static bool IsReady() {
    const auto context = Brisel::ZunaRoot::Context();
    return context && context->Binds<Brisel::ZunaRoleControl>() && The<Brisel::ZunaAssetControl>().ConfigIsReady();
  }

  static inline double seconds = 0;
  std::unique_ptr<Engine::World> world_;
};
