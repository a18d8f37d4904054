/*
 * Declares the module that binds the dress signals and the state model, and that creates and hands
 * out the two controls.
 */
#pragma once

#include "framework/modules/ZunaModuleBase.h"

namespace Brisel {

class ZunaAssetControl;
class ZunaRoleControl;

// Brings the girls and their wardrobe into the game.
class ZunaAssetModule : public ZunaModuleBase {
 public:
  // Null until InitObjects has run.
  const Engine::Ref<ZunaAssetControl>& AssetControl() const { return m_AssetControl; }
  const Engine::Ref<ZunaRoleControl>& RoleControl() const { return m_RoleControl; }

  void InitSignals() override;
  void CleanSignals() override;
  void InitDatas() override;
  void CleanDatas() override;
  void InitObjects() override;
  void CleanObjects() override;

 private:
  Engine::Ref<ZunaAssetControl> m_AssetControl;
  Engine::Ref<ZunaRoleControl> m_RoleControl;
};

}  // namespace Brisel
