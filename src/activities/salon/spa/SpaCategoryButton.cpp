#include "activities/salon/spa/SpaCategoryButton.h"

#include "engine/canvas/Image.h"
#include "framework/load/ZunaLoad.h"
#include "framework/util/ZunaSprite.h"

namespace Game {

Engine::Ref<SpaCategoryButton> SpaCategoryButton::Create(SpaCategory category,
                                                         const Engine::Ref<Engine::Transform>& parent) {
  const auto button = Brisel::ZunaLoad::Instantiate<SpaCategoryButton>("spa_category", parent);
  button->InitInfo(category);
  return button;
}

void SpaCategoryButton::InitInfo(SpaCategory category) {
  m_Category = category;
  Object().SetName(Engine::NameOf(category));
  Brisel::ZunaSprite::SetSprite(m_Icon, SpaCategoryExtensions::GetSpriteName_Normal(category), true);
}

bool SpaCategoryButton::IsTouchEnabled() const { return !InSelected && ZunaScrollDragButton::IsTouchEnabled(); }

void SpaCategoryButton::OnClick() {
  ZunaScrollDragButton::OnClick();
  if (onCategoryClick) onCategoryClick(this);
}

void SpaCategoryButton::SetSelected(bool selected) {
  InSelected = selected;
  m_SelectImage->SetActive(selected);
}
void SpaCategoryButton::SetFinished(bool finished) { m_FinishedObj->SetActive(finished); }

void SpaCategoryButton::Fields(Engine::Archive& fields) {
  ZunaScrollDragButton::Fields(fields);
  fields("m_SelectImage", m_SelectImage)("m_FinishedObj", m_FinishedObj)("m_Icon", m_Icon);
}

}  // namespace Game
