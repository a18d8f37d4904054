#pragma once

#include "activities/salon/hair/HairsalonCategory.h"
#include "framework/buttons/ZunaUINormalButton.h"

namespace Game {

// A tab of the style panel: shapes, or dyes.
class HairSalonCategoryButton : public Brisel::ZunaUINormalButton {
 public:
  std::function<void(Engine::Ref<HairSalonCategoryButton>)> onCategoryClick = [](const auto&) {};

  HairsalonCategory Category() const { return category; }
  void SetSelected() { Show(true); }
  void SetUnSeclected() { Show(false); }

  bool IsTouchEnabled() const override { return !InSelected && ZunaUINormalButton::IsTouchEnabled(); }
  void OnClick() override { onCategoryClick(this); }
  void Fields(Engine::Archive& fields) override;

 private:
  void Show(bool selected);

  Engine::Ref<Engine::Sprite> m_Selected, m_UnSelected, m_IconSelected, m_IconUnSelected;
  Engine::Ref<Engine::Image> m_icon;
  HairsalonCategory category = HairsalonCategory::None;
  Engine::Ref<Engine::Image> m_Background;
  bool InSelected = false;
};

}  // namespace Game
