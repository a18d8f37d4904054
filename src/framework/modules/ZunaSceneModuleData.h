#pragma once

#include <string>

#include "framework/scenes/ZunaSceneID.h"

namespace Engine {
struct Type;
}

namespace Brisel {

// One row of the scene table.
struct ZunaSceneModuleData {
  ZunaSceneID sceneId = ZunaSceneID::None;
  std::string sceneName;                     // as its file is called
  const Engine::Type* moduleType = nullptr;  // &TypeOf<SpaModule>(); none for a scene that needs no module of its own
  std::string moduleAssetPath = {};          // the module's template, if it has one
  bool waitInit = false;                     // the switch waits until the scene says that it is ready
};

}  // namespace Brisel
