#pragma once

#include "engine/values/Vector.h"
#include "ui/scenes/SceneTransition.h"

namespace Quillo {

// Fades through a colour. A half that does not fade is covered from its start.
class SceneFadeOutIn : public SceneTransition {
 public:
  void LateEachFrame() override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Color fadeColor = {0, 0, 0, 1};
  bool fadeIn = true;
  bool fadeOut = true;
};

}  // namespace Quillo
