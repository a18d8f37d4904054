/*
 * Declares a nail panel tab that knows its category, shows one of two icons and reports clicks
 * through a callback.
 */
#pragma once

#include "activities/salon/nail/NailCategory.h"
#include "framework/lists/ZunaScrollDragButton.h"

namespace Game {

// A tab of the panel: one kind of things for her hand.
class NailCategoryButton : public Brisel::ZunaScrollDragButton {
 public:
  using Self = Engine::Ref<NailCategoryButton>;

  static Self Create(NailCategory category, const Engine::Ref<Engine::Transform>& parent);

  // The empty default lets a tab be clicked before anyone has set a callback. Do not assign an
  // empty function, as OnClick calls it unchecked.
  std::function<void(Self)> onCategoryClick = [](const auto&) {};

  NailCategory category() const { return m_Category; }
  void InitInfo(NailCategory category);
  void SetSelected(bool selected);

  void OnClick() override;
  void Fields(Engine::Archive& fields) override;

 private:
  NailCategory m_Category = NailCategory::Shape;
  Engine::Ref<Engine::Image> m_Icon, m_IconSelected, m_Bg;
  Engine::Ref<Engine::Sprite> m_BgSprite, m_BgSpriteSelected;
};

}  // namespace Game
