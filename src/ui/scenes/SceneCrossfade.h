#pragma once

#include "ui/scenes/SceneTransition.h"

namespace Engine {
class RenderTexture;
}

namespace Quillo {

// Fades from a picture of the old scene to the new one.
class SceneCrossfade : public SceneTransition {
 public:
  void OnActivate() override;
  void LateEachFrame() override;

 protected:
  void OnStartTransitionOut() override;

 private:
  Engine::Ref<Engine::RenderTexture> _targetTexture;
};

}  // namespace Quillo
