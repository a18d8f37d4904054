#include "framework/buttons/ZunaScoundButton.h"

#include "engine/canvas/Image.h"
#include "engine/render/Sprite.h"
#include "framework/audio/ZunaAudio.h"

namespace Brisel {

void ZunaScoundButton::WhenStarted() {
  ZunaUINormalButton::WhenStarted();
  if (!m_IconImage) m_IconImage = Get<Engine::Image>();
  UpdateSprite();
}

void ZunaScoundButton::UpdateSprite() {
  m_IconImage->SetSprite(ZunaAudio::IsOn() ? OnSprite : OffSprite);
  m_IconImage->SetNativeSize();
}

void ZunaScoundButton::OnClick() {
  ZunaAudio::SetIsOn(!ZunaAudio::IsOn());
  UpdateSprite();
}

void ZunaScoundButton::Fields(Engine::Archive& fields) {
  ZunaUINormalButton::Fields(fields);
  fields("m_IconImage", m_IconImage)("OnSprite", OnSprite)("OffSprite", OffSprite);
}

}  // namespace Brisel
