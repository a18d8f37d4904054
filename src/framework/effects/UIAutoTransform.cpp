#include "framework/effects/UIAutoTransform.h"

#include "engine/world/Transform.h"

namespace Brisel {

using Engine::Ease;
using Engine::Tween;

namespace {

void Finish(Tween tween, Ease ease, Ease loop) {
  tween.Ease(ease);
  if (loop == Ease::PingPong) tween.PingPong();
  if (loop == Ease::Clamp) tween.Loop();
}

}  // namespace

void UIAutoTransform::WhenStarted() {
  Component::WhenStarted();
  if (!tweenTarget) tweenTarget = &Object();
  if (changePos) Move();
  if (changeEulr) Turn();
  if (changeScale) Scale();
}

void UIAutoTransform::Move() {
  Engine::Transform& place = tweenTarget->GetTransform();
  if (forceStartPos) isLocalPos ? place.SetLocalPosition(startPos) : place.SetPosition(startPos);
  Finish(isLocalPos ? Tween::MoveLocal(tweenTarget, endPos, posTime) : Tween::Move(tweenTarget, endPos, posTime),
         posTweenType, posLoopType);
}

void UIAutoTransform::Turn() {
  Engine::Transform& place = tweenTarget->GetTransform();
  if (forceStartEulr) isLocalEulr ? place.SetLocalAngles(startEulr) : place.SetAngles(startEulr);
  Finish(
      isLocalEulr ? Tween::RotateLocal(tweenTarget, endEulr, eulrTime) : Tween::Rotate(tweenTarget, endEulr, eulrTime),
      eulrTweenType, eulrLoopType);
}

void UIAutoTransform::Scale() {
  if (forceStartScale) tweenTarget->GetTransform().SetLocalScale(startScale);
  Finish(Tween::Scale(tweenTarget, endScale, scaleTime), scaleTweenType, scaleLoopType);
}

void UIAutoTransform::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("tweenTarget", tweenTarget);
  fields("changePos", changePos)("isLocalPos", isLocalPos)("forceStartPos", forceStartPos)("startPos", startPos);
  fields("endPos", endPos)("posTime", posTime)("posTweenType", posTweenType)("posLoopType", posLoopType);
  fields("changeEulr", changeEulr)("isLocalEulr", isLocalEulr)("forceStartEulr", forceStartEulr);
  fields("startEulr", startEulr)("endEulr", endEulr)("eulrTime", eulrTime)("eulrTweenType", eulrTweenType);
  fields("eulrLoopType", eulrLoopType);
  fields("changeScale", changeScale)("forceStartScale", forceStartScale)("startScale", startScale);
  fields("endScale", endScale)("scaleTime", scaleTime)("scaleTweenType", scaleTweenType);
  fields("scaleLoopType", scaleLoopType);
}

}  // namespace Brisel
