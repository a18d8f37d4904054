#pragma once

// The style panel: shapes and dyes for washed hair.

#include <vector>

#include "activities/salon/hair/HairSalonItemButton.h"
#include "ui/views/GameView.h"

namespace Game {

class HairSalonCategoryButton;
class HairSalonRoleControl;
class HairSalonRotateControl;
class QbGuideManager;

class HairSalonUIControl : public Quillo::GameView {
 public:
  void Show();
  void Hide();
  void SetColorselected(const Engine::Color& pColor);

  void WhenStarted() override;
  void Fields(Engine::Archive& fields) override;

 private:
  using Tab = Engine::Ref<HairSalonCategoryButton>;
  using Item = Engine::Ref<HairSalonItemButton>;

  void OnArrived();
  void OnCategoryClick(Tab button);
  void UpdateList();
  void LoadItemList();
  void Guide(const Item& button);
  void OnItemButtonClick(Item button);
  void ChooseShape(int shape);
  void LookAtHair();

  Engine::Ref<Brisel::ZunaScrollControl> m_ItemScroll;
  Engine::Ref<HairSalonRoleControl> m_RoleControl;
  Engine::Ref<HairSalonRotateControl> m_RotateControl;
  Tab m_SelectedCategoryButton;
  Item m_SelectedItemButton;
  std::vector<Item> m_ButtonList;  // of the open list
  bool m_SceneGuided = false;      // once a visit
  Engine::Ref<QbGuideManager> m_Guide;
  Engine::Ref<Engine::StartedRoutine> m_Loading;
};

}  // namespace Game
