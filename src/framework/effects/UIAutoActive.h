#pragma once

#include "engine/world/Component.h"

namespace Brisel {

// Lets an element blink.
class UIAutoActive : public Engine::Component {
 public:
  float timeDuration = 1;  // between two switches
  float delayTime = 0;     // before the first one
  Engine::Ref<Engine::GameObject> targetAnimObj;
  bool stopEffect = false;

  void ShowEffect(bool pShow);  // shown it stays, hidden it goes on blinking

  void WhenStarted() override;
  void EachFrame() override;
  void Fields(Engine::Archive& fields) override;

 private:
  float timeRecord = 0;  // of the next switch
};

}  // namespace Brisel
