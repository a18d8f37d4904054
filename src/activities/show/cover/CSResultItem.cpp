#include "activities/show/cover/CSResultItem.h"

#include "engine/canvas/Image.h"
#include "engine/render/Sprite.h"

namespace Game {

void CSResultItem::SetSprite(const Engine::Ref<Engine::Sprite>& sprite) { m_Photo->SetSprite(sprite); }
void CSResultItem::setBoardEnable(bool enable) { m_Normal->SetActive(enable); }

void CSResultItem::OnClick() {
  ZunaUINormalButton::OnClick();
  onPhotoClick(this);
}

void CSResultItem::Fields(Engine::Archive& fields) {
  ZunaUINormalButton::Fields(fields);
  fields("m_PhotoID", m_PhotoID)("m_Normal", m_Normal)("m_Photo", m_Photo);
}

}  // namespace Game
