#pragma once

#include "engine/render/Material.h"
#include "engine/world/Transform.h"

namespace Brisel {

// The dark spot where one foot of a girl touches the floor. It lies on her soft blob (`ZunaRoleShadow`), goes with the
// foot and fades as that rises.
class FootShadow final : public Engine::Component {
 public:
  std::string side = "L";  // or R
  float strength = 0.6f;

  void EachFrame() override;
  void Fields(Engine::Archive& fields) override;

 private:
  bool FindFoot(const Engine::Transform& blob);

  Engine::Ref<Engine::Transform> heel_, toes_;
  Engine::Ref<Engine::Material> material_;
};

}  // namespace Brisel
