#pragma once

#include "engine/world/Transform.h"
#include "game/guide/Patience.h"

namespace Game {

class QbGuideManager;

// When nothing was touched for a while, a hand taps one of the buttons below its object, then the next one, and so on:
// any of them will do.
class TapHint : public Engine::Component {
 public:
  void EachFrame() override;

 private:
  void ShowNext();
  void Hide();

  Engine::Ref<Engine::Transform> m_Shown;
  Engine::Ref<QbGuideManager> m_Hint;
  Patience m_Patience;
};

}  // namespace Game
