#pragma once

#include "engine/world/Component.h"

namespace Quillo {

// Darkens the scene under a popup while its card is there: it comes with it, and goes with it.
class Veil : public Engine::Component {
 public:
  void WhenCreated() override;
  void LateEachFrame() override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Ref<Engine::Transform> card;  // by itself the next one of the popup's parts
  float darkness_ = 0;
};

}  // namespace Quillo
