#pragma once

// The base of what brings a girl from the line to her treatment, and back: the buttons of the line make room for hers.

#include "framework/buttons/ZunaUINormalButton.h"

namespace Game {

class RoleSelectControl : public Quillo::GameView {
 public:
  void Fields(Engine::Archive& fields) override;

 protected:
  void LeaveLine();    // the ways out of the room go
  void OfferReturn();  // the way back to the others comes, when she is ready
  void EndReturn();    // and goes
  void EnterLine();

 private:
  using Button = Engine::Ref<Brisel::ZunaUINormalButton>;

  Button m_SelectButton;             // back to the others
  Button m_MapButton, m_NextButton;  // out of the room
};

}  // namespace Game
