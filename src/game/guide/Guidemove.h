#pragma once

#include "engine/world/Component.h"

namespace Game {

// Keeps a hint on the interface over something in the scene that moves. It hangs at the lower left of its canvas.
class Guidemove : public Engine::Component {
 public:
  Engine::Ref<Engine::Transform> followTrans;

  void WhenStarted() override;
  void LateEachFrame() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void Follow();
};

}  // namespace Game
