#pragma once

#include "engine/canvas/Image.h"
#include "framework/scenes/ZunaSceneTransitionBase.h"

namespace Brisel {

// Fades an image in over the screen, and out again.
class ZunaFadeTransition : public ZunaSceneTransitionBase {
 public:
  Engine::Routine TransitionInAsync() override { return Fade(1); }
  Engine::Routine TransitionOutAsync() override { return Fade(0); }

  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Routine Fade(float alpha);

  Engine::Ref<Engine::Image> image;
  float duration = 0.3f;
};

}  // namespace Brisel
