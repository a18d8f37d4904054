#pragma once

#include <functional>

#include "engine/world/Component.h"

namespace Brisel {

// Covers the screen while one scene makes way for the next.
class ZunaSceneTransitionBase : public Engine::Component {
 public:
  virtual Engine::Routine TransitionInAsync() = 0;   // covers it
  virtual Engine::Routine TransitionOutAsync() = 0;  // and shows it again

  void TransitionIn(std::function<void()> endAction);
  void TransitionOut(std::function<void()> endAction);
};

}  // namespace Brisel
