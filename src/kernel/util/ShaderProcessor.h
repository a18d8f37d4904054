#pragma once

#include "engine/world/Component.h"

namespace Engine {
class Material;
}

namespace Quillo {

// Lays the finished picture of its object's camera onto the screen through a material.
class ShaderProcessor : public Engine::Component {
 public:
  Engine::Ref<Engine::Material> material;

  void WhenEnabled() override;
  void WhenDisabled() override;
};

}  // namespace Quillo
