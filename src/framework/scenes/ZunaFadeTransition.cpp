/*
 * Tweens the alpha of one image and waits just as long in real time, so the time scale cannot
 * stretch the fade.
 */
#include "framework/scenes/ZunaFadeTransition.h"

#include "engine/motion/Tween.h"

namespace Brisel {

Engine::Routine ZunaFadeTransition::Fade(float alpha) {
  Engine::Tween::Alpha(image, alpha, duration).Unscaled();
  co_await Engine::RealSeconds(duration);
}

void ZunaFadeTransition::Fields(Engine::Archive& fields) { fields("image", image)("duration", duration); }

}  // namespace Brisel
