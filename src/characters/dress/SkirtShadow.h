#pragma once

#include "engine/world/Transform.h"

namespace Brisel {

// The shadow below a skirt that reaches the floor. It is as wide as the hem, and lies on her soft blob
// (`ZunaRoleShadow`), which would be hidden.
class SkirtShadow final : public Engine::Component {
 public:
  void EachFrame() override;

 private:
  float HemOf(const Engine::Transform& skeleton) const;

  Engine::Ref<Engine::Transform>
      newest_;  // of what hangs on her skeleton; it or their number changes with every outfit
  int count_ = 0;
};

}  // namespace Brisel
