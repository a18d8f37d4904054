#include "activities/salon/hair/HairSalonCategoryButton.h"

#include "engine/canvas/Image.h"
#include "engine/render/Sprite.h"

namespace Game {

void HairSalonCategoryButton::Show(bool selected) {
  InSelected = selected;
  if (!m_Background) m_Background = Get<Engine::Image>();
  m_Background->SetSprite(selected ? m_Selected : m_UnSelected);
  m_icon->SetSprite(selected ? m_IconSelected : m_IconUnSelected);
  m_icon->SetNativeSize();
}

void HairSalonCategoryButton::Fields(Engine::Archive& fields) {
  ZunaUINormalButton::Fields(fields);
  fields("m_Selected", m_Selected)("m_UnSelected", m_UnSelected)("m_IconSelected", m_IconSelected);
  fields("m_IconUnSelected", m_IconUnSelected)("m_icon", m_icon)("category", category);
}

}  // namespace Game
