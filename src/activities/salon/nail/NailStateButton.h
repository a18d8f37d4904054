#pragma once

#include "framework/buttons/ZunaUINormalButton.h"

namespace Game {

enum class NailButtonState : std::int32_t {
  Hand,    // the whole hand is seen
  Guide,   // and the player is choosing a finger
  Finger,  // one finger is seen from near
};

// Leads to one finger and back. It shows where a tap would lead.
class NailStateButton : public Brisel::ZunaUINormalButton {
 public:
  std::function<void()> onStateClick = [] {};

  void SetState(NailButtonState state);

  void OnClick() override;
  void WhenStarted() override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Ref<Engine::Sprite> m_SpiteHand, m_SpiteFinger;
  NailButtonState m_State = NailButtonState::Hand;
};

}  // namespace Game
