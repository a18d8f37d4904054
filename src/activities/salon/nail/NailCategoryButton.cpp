/*
 * Builds a tab of the nail panel and switches its look. Create makes the button from its prefab
 * and InitInfo loads both icons at once, so that selecting later only toggles which one is active
 * and swaps the background. A click goes through the base class and then to the onCategoryClick
 * callback; the tab does not select itself, so the receiver has to call SetSelected.
 */
#include "activities/salon/nail/NailCategoryButton.h"

#include "engine/canvas/Image.h"
#include "engine/render/Sprite.h"
#include "framework/load/ZunaLoad.h"
#include "framework/util/ZunaSprite.h"

namespace Game {

using Brisel::ZunaSprite;

NailCategoryButton::Self NailCategoryButton::Create(NailCategory category,
                                                    const Engine::Ref<Engine::Transform>& parent) {
  const Self button = Brisel::ZunaLoad::Instantiate<NailCategoryButton>("UI/button/NailCategoryButton", parent);
  button->InitInfo(category);
  return button;
}

void NailCategoryButton::InitInfo(NailCategory category) {
  m_Category = category;
  Object().SetName(NailCategoryExtensions::GetName(category));
  ZunaSprite::SetSprite(m_Icon, NailCategoryExtensions::GetCategorySpritePath(category, false), false);
  ZunaSprite::SetSprite(m_IconSelected, NailCategoryExtensions::GetCategorySpritePath(category, true), false);
  // Puts icons and background into one defined state, whatever the prefab had active.
  SetSelected(false);
}

void NailCategoryButton::SetSelected(bool selected) {
  m_Icon->Object().SetActive(!selected);
  m_IconSelected->Object().SetActive(selected);
  m_Bg->SetSprite(selected ? m_BgSpriteSelected : m_BgSprite);
}

void NailCategoryButton::OnClick() {
  ZunaScrollDragButton::OnClick();
  onCategoryClick(this);
}

void NailCategoryButton::Fields(Engine::Archive& fields) {
  ZunaScrollDragButton::Fields(fields);
  fields("m_Icon", m_Icon)("m_IconSelected", m_IconSelected)("m_Bg", m_Bg);
  fields("m_BgSprite", m_BgSprite)("m_BgSpriteSelected", m_BgSpriteSelected);
}

}  // namespace Game
