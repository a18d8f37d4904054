#pragma once

#include <string>

#include "framework/scenes/ZunaSceneID.h"

namespace Game {

// The two scenes that go by a name of their own, the title and the town; all others are called "null".
struct GameSceneIDExtensions {
  static std::string GetSceneName(Brisel::ZunaSceneID id);
  static std::string GetFlurrySceneName(Brisel::ZunaSceneID id);
  static Brisel::ZunaSceneID GetSceneID(const std::string& sceneName);  // in any letter case
};

}  // namespace Game
