#include "activities/salon/nail/NailStateButton.h"

#include "engine/canvas/Image.h"
#include "engine/render/Sprite.h"

namespace Game {

void NailStateButton::SetState(NailButtonState state) {
  if (state == std::exchange(m_State, state)) return;
  m_MainImage->SetSprite(state == NailButtonState::Finger ? m_SpiteFinger : m_SpiteHand);
}

void NailStateButton::OnClick() {
  ZunaUINormalButton::OnClick();
  onStateClick();
}

void NailStateButton::WhenStarted() {
  ZunaUINormalButton::WhenStarted();
  SetState(NailButtonState::Finger);
}

void NailStateButton::Fields(Engine::Archive& fields) {
  ZunaUINormalButton::Fields(fields);
  fields("m_SpiteHand", m_SpiteHand)("m_SpiteFinger", m_SpiteFinger);
}

}  // namespace Game
