#pragma once

#include "engine/motion/Tween.h"
#include "engine/world/Component.h"

namespace Brisel {

// Moves, turns and scales an element to where a template says, as soon as it starts.
class UIAutoTransform : public Engine::Component {
 public:
  Engine::Ref<Engine::GameObject> tweenTarget;  // by itself its own object

  // Each of the three. Without `forceStart` it begins at the value that is there. What follows its end: `PingPong`, or
  // `Clamp` to start over; nothing else goes on.
  bool changePos = false, isLocalPos = true, forceStartPos = false;
  Engine::Vector3 startPos, endPos;
  float posTime = 1;
  Engine::Ease posTweenType = Engine::Ease::Linear, posLoopType = Engine::Ease::Linear;

  bool changeEulr = false, isLocalEulr = true, forceStartEulr = false;
  Engine::Vector3 startEulr, endEulr;
  float eulrTime = 1;
  Engine::Ease eulrTweenType = Engine::Ease::Linear, eulrLoopType = Engine::Ease::Linear;

  bool changeScale = false, forceStartScale = false;
  Engine::Vector3 startScale, endScale;
  float scaleTime = 1;
  Engine::Ease scaleTweenType = Engine::Ease::Linear, scaleLoopType = Engine::Ease::Linear;

  void WhenStarted() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void Move();
  void Turn();
  void Scale();
};

}  // namespace Brisel
