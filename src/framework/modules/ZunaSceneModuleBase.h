#pragma once

#include "framework/modules/ZunaModuleBase.h"
#include "framework/modules/ZunaSceneModuleData.h"

namespace Brisel {

class ZunaGenericSceneBase;

// The module of the scene that is on. The plain class serves scenes that bind nothing.
class ZunaSceneModuleBase : public ZunaModuleBase {
 public:
  const Engine::Ref<ZunaGenericSceneBase>& SceneManager() const { return m_SceneManager; }
  void SetSceneManager(const Engine::Ref<ZunaGenericSceneBase>& manager) { m_SceneManager = manager; }

  const ZunaSceneModuleData& Data() const { return m_Data; }
  void SetData(const ZunaSceneModuleData& row) { m_Data = row; }

 private:
  Engine::Ref<ZunaGenericSceneBase> m_SceneManager;
  ZunaSceneModuleData m_Data;
};

}  // namespace Brisel
