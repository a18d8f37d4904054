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

  Engine::Ref<Engine::Transform> newest_;  // of what she wears; it changes with every outfit
};

}  // namespace Brisel
