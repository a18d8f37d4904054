#pragma once

#include "engine/canvas/Text.h"

namespace Brisel {

// Fills the game's own question to the player, and places its one or two buttons.
class GameUIAlertViewContentAdjuster : public Engine::Component {
 public:
  void UpdateContent(const std::string& pTitle, const std::string& pMessage, const std::string& pButtonOne,
                     const std::string& pButtonTwo);

  void Fields(Engine::Archive& fields) override;

 private:
  using Text = Engine::Ref<Engine::Text>;

  static void MoveButton(const Text& button, const Text& like, float x);

  Text title;
  Text message;
  Text buttonOne;  // on the button, which is moved
  Text buttonTwo;
  float buttonOffsetX = 112;
};

}  // namespace Brisel
