#include "framework/buttons/ZunaUISelectableButton.h"

#include "engine/canvas/Image.h"
#include "engine/render/Sprite.h"

namespace Brisel {

void ZunaUISelectableButton::OnRegister() {
  ZunaUINormalButton::OnRegister();
  if (m_SelectGo && !m_SelectImage) m_SelectImage = GetBelow<Engine::Image>(Engine::Include::Inactive);
  if (m_SelectImage) m_OriginSelectSprite = m_SelectImage->GetSprite();
  SetIsSelected(m_IsSelected);
}

void ZunaUISelectableButton::SetIsSelected(bool selected) {
  m_IsSelected = selected;
  if (m_SelectGo) m_SelectGo->SetActive(selected);
  if (!m_HideMainOnSelected || !m_MainImage) return;
  if (&m_MainImage->Object() == &Object())
    m_MainImage->SetEnabled(!selected);
  else
    m_MainImage->Object().SetActive(!selected);
}

void ZunaUISelectableButton::SwitchSpriteOnPress(bool press) {
  if (!m_IsSelected) return ZunaUINormalButton::SwitchSpriteOnPress(press);
  if (selectPressSprite.Used() && m_SelectImage)
    m_SelectImage->SetSprite(press ? selectPressSprite.Value() : m_OriginSelectSprite);
}

void ZunaUISelectableButton::Fields(Engine::Archive& fields) {
  ZunaUINormalButton::Fields(fields);
  fields("m_IsSelected", m_IsSelected)("m_HideMainOnSelected", m_HideMainOnSelected)("m_SelectGo", m_SelectGo);
  fields("selectPressSprite", selectPressSprite)("m_SelectImage", m_SelectImage);
}

}  // namespace Brisel
