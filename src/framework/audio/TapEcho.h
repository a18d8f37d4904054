#pragma once

#include "engine/values/Vector.h"
#include "engine/world/Component.h"

namespace Brisel {

// A tap that nothing has answered is answered by a soft sound, wherever it went: no touch of a child is in vain.
class TapEcho final : public Engine::Component {
 public:
  void EachFrame() override;

 private:
  int m_HeardBefore = 0;  // sounds, until the last frame
  int m_HeardAtDown = 0;  // when the finger came
};

}  // namespace Brisel
