#pragma once

// The whole game from its boot scene, with the real application template, in a player's folder of its own. Only the
// opening scene and the main controller are bare.

#include "Rooms.h"
#include "engine/device/Device.h"
#include "engine/play/Program.h"
#include "engine/wiring/Context.h"
#include "engine/world/Resources.h"
#include "engine/world/Scenes.h"
#include "engine/world/TemplateFile.h"
#include "services/standin/StandIn.h"
#include "tests/data/TestStore.h"
#include "tests/kernel/Play.h"

class StartedGame : public Play {
 protected:
  StartedGame() {
    StartRooms();
    Engine::TheDevice().debugBuild = true;                  // the log tells what happens
    Engine::TheDevice().hasNetwork = [] { return false; };  // the same on every machine
    Engine::StopAtTemplateMistakes(true);
    Engine::Resources::SetFolders({"tests/content/started/resources", "content/resources"});
    Engine::Scenes::SetFolders({"tests/content/started/scenes", "content/scenes"});
  }
  ~StartedGame() override {
    Engine::Resources::SetFolders({"content/resources"});
    Engine::Scenes::SetFolders({"content/scenes"});
  }

  // Answers how many frames it took to the opening scene.
  int Start() {
    world->GetScenes().Load("Boot");
    int frames = 0;
    while (world->GetScenes().Active() != "CoverPage" && frames < 600) Frames(1), ++frames;
    return frames;
  }

  // The next launch, on the same files.
  void Restart() {
    world->Quit();
    delete world;
    Engine::ResetRun();
    world = new Engine::World;
  }

  template <class T>
  Engine::Ref<T> Get() {
    return Engine::Context::First()->GetInstance<T>();
  }
  template <class T, class... Values>
  void Dispatch(const Values&... values) {
    Get<T>()->Dispatch(values...);
  }

  static std::size_t PlaceOf(const std::string& part) {
    const auto line = std::ranges::find_if(lines, [&](const auto& each) { return each.find(part) != each.npos; });
    return static_cast<std::size_t>(line - lines.begin());
  }

  TestStore store;
};
