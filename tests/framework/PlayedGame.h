#pragma once

// A started game with its real main controller, in a small scene of the test's own, played through the real fingers.

#include "engine/canvas/Aim.h"
#include "engine/canvas/PointerInput.h"
#include "engine/device/Files.h"
#include "engine/device/Window.h"
#include "engine/play/Script.h"
#include "framework/ZunaMainController.h"
#include "framework/modules/ZunaRoot.h"
#include "tests/services/StartedGame.h"

class PlayedGame : public StartedGame {
 protected:
  explicit PlayedGame(const std::string& scene) {
    if (Engine::Window::IsOpen()) Engine::Window::Resize(1366, 768);  // whatever size an earlier test has left
    Engine::Resources::SetFolders({"content/resources", "tests/content/resources"});
    Start();
    Frames(3);
    Engine::Scenes::SetFolders({"tests/content/scenes"});
    world->GetScenes().Load(scene);
    Frames(2);
    EXPECT_EQ(world->GetScenes().Active(), scene) << lines.back();
    lines.clear();
  }

  // Plays lines as a script does, and answers how it failed.
  std::string Play(const std::string& text) {
    const std::string file = store.folder + "/played.txt";
    Engine::WriteFile(file, text);
    try {
      for (Engine::Script script(file); !script.Over(); Frames(1)) script.Step(world->Time());
    } catch (const Engine::ScriptFailure& failure) {
      return failure.what();
    }
    return "";
  }

  // Any finger on what the object shows, whoever is above it.
  void Tap(const std::string& name) {
    const Engine::Vector2 place = Engine::AimAt(*Engine::FindObject(name)).pixel;
    Engine::ThePointers().Press(1, place);
    Frames(1);
    Engine::ThePointers().Release(1, place);
    Frames(1);
  }

  template <class T>
  static Engine::Ref<T> The(const std::string& name) {
    return Engine::FindObject(name)->Get<T>();
  }
};
