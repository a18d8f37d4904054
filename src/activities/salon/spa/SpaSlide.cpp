/*
 * Works out the time of a slide from its distance and starts the tween.
 */
#include "activities/salon/spa/SpaSlide.h"

#include "engine/world/Transform.h"

namespace Game {

float SpaSlide(const Engine::Component& what, const Engine::Vector3& to, float secondsPerUnit, Engine::Ease ease) {
  const float seconds = Engine::Distance(what.GetTransform().LocalPosition(), to) * secondsPerUnit;
  // An older slide would pull the thing elsewhere.
  Engine::Tween::Cancel(what);
  Engine::Tween::MoveLocal(what, to, seconds).Ease(ease);
  return seconds;
}

}  // namespace Game
