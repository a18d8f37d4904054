/*
 * Draws a box of one colour over the whole screen, as opaque as the transition's progress says.
 */
#include "ui/scenes/SceneFadeOutIn.h"

#include "engine/canvas/Overlay.h"

namespace Quillo {

void SceneFadeOutIn::LateEachFrame() {
  // With fadeOut off, alpha is 1 throughout the Out stage, whatever Progress() returns.
  const bool covered = (!fadeOut && GetStage() == Stage::Out) || (!fadeIn && GetStage() == Stage::In);
  const float alpha = covered ? 1 : Progress();
  if (alpha > 0) Engine::Overlay::Box(Engine::Overlay::Screen(), fadeColor.WithAlpha(alpha));
}

void SceneFadeOutIn::Fields(Engine::Archive& fields) {
  SceneTransition::Fields(fields);
  fields("fadeColor", fadeColor)("fadeIn", fadeIn)("fadeOut", fadeOut);
}

}  // namespace Quillo
