#pragma once

#include "engine/world/Component.h"

namespace Quillo {

// Lets a button or a clip end its object.
class DestroySelf : public Engine::Component {
 public:
  void KillPopup() { Object().Destroy(); }
};

}  // namespace Quillo
