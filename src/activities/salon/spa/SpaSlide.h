#pragma once

#include "engine/motion/Tween.h"

namespace Game {

// Slides a thing of the spa to a place beside its parent, and answers how long that takes: the further, the longer.
//
//   co_await Engine::Seconds(SpaSlide(*this, pos, 0.001f));
float SpaSlide(const Engine::Component& what, const Engine::Vector3& to, float secondsPerUnit,
               Engine::Ease ease = Engine::Ease::OutQuad);

}  // namespace Game
