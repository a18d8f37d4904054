#pragma once

#include "framework/assets/GroupLoadRequest.h"

namespace Brisel {

// Fetches the resource configuration, and loads what it lists.
class GameAssetHelperSample : public Engine::Shared {
 public:
  static const Engine::Ref<GameAssetHelperSample>& Instance();

  bool IsInited() const { return m_IsInited; }
  Engine::Routine Init();  // once it has succeeded, it is not done again

  Engine::Ref<GroupLoadRequest> LoadAllLocationsAsync();
  Engine::Ref<GroupLoadRequest> LoadAllAssetBundlesAsync();  // the locations come first

 private:
  bool m_IsInited = false;
};

}  // namespace Brisel
