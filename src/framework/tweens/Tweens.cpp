/*
 * Gives each kind of tween its two steps: TweenInit puts the property at one end at once, and
 * TweenRun returns a tween that moves it to an end over time. ZunaTweenBase calls them with
 * opposite flags, so that a run leaves one end and heads for the other. Both steps pick their
 * value through End, which keeps the meaning of the flag the same for all of them.
 */
#include "framework/tweens/Tweens.h"

#include <algorithm>

#include "engine/canvas/RectTransform.h"
#include "engine/motion/Tinted.h"

namespace Brisel {

using Engine::RectTransform;
using Engine::Tinted;
using Engine::Tween;

namespace {

// The flag picks `To` when it is set. For alphaRange 0 to 1 a forward run calls TweenInit(false),
// which sets 0, and then TweenRun(true), which heads for 1. The reference points into the
// component's own range, so nothing is copied here.
template <class T>
const T& End(const ZunaRange<T>& range, bool reversed) {
  return reversed ? range.To : range.From;
}

// Keeps a range set too wide within bounds: an end of 1.5 gives 1, one of -0.2 gives 0.
float Alpha(const ZunaFloatRange& range, bool reversed) { return std::clamp(End(range, reversed), 0.0f, 1.0f); }

}  // namespace

void ZunaTweenAlpha::TweenInit(bool reversed) {
  // The red, green and blue parts stay as they are, so this can share an object with other code
  // that tints it.
  if (const auto tinted = Get<Tinted>()) tinted->SetColor(tinted->GetColor().WithAlpha(Alpha(alphaRange, reversed)));
}
Tween ZunaTweenAlpha::TweenRun(bool reversed, float time) {
  return Tween::Alpha(*this, Alpha(alphaRange, reversed), time);
}
void ZunaTweenAlpha::Fields(Engine::Archive& fields) {
  ZunaTweenBase::Fields(fields);
  fields("alphaRange", alphaRange);
}

void ZunaTweenColor::TweenInit(bool reversed) {
  // Unlike ZunaTweenAlpha this replaces the alpha, too.
  if (const auto tinted = Get<Tinted>()) tinted->SetColor(End(colorRange, reversed));
}
Tween ZunaTweenColor::TweenRun(bool reversed, float time) {
  return Tween::Color(*this, End(colorRange, reversed), time);
}
void ZunaTweenColor::Fields(Engine::Archive& fields) {
  ZunaTweenBase::Fields(fields);
  fields("colorRange", colorRange);
}

void ZunaTweenAnchoredPosition::TweenInit(bool reversed) {
  const auto rectangle = Get<RectTransform>();
  if (!rectangle) return;
  const Engine::Vector3& place = End(positionRange, reversed);
  // The order counts: this sets z and puts x and y to zero, and the anchored position then sets x
  // and y. The other way round, the zeros would overwrite the place.
  rectangle->SetLocalPosition({0, 0, place.z});
  rectangle->SetAnchoredPosition(place);
}
Tween ZunaTweenAnchoredPosition::TweenRun(bool reversed, float time) {
  return Tween::MoveAnchored(*this, End(positionRange, reversed), time);
}
void ZunaTweenAnchoredPosition::Fields(Engine::Archive& fields) {
  ZunaTweenBase::Fields(fields);
  fields("positionRange", positionRange);
}

void ZunaTweenPosition::TweenInit(bool reversed) {
  const Engine::Vector3& place = End(positionRange, reversed);
  isLocal ? GetTransform().SetLocalPosition(place) : GetTransform().SetPosition(place);
}
Tween ZunaTweenPosition::TweenRun(bool reversed, float time) {
  const Engine::Vector3& place = End(positionRange, reversed);
  return isLocal ? Tween::MoveLocal(*this, place, time) : Tween::Move(*this, place, time);
}
void ZunaTweenPosition::Fields(Engine::Archive& fields) {
  // The base's settings come first; without this call, the time, the easing and the wrap mode
  // would not be read.
  ZunaTweenBase::Fields(fields);
  fields("positionRange", positionRange)("isLocal", isLocal);
}

void ZunaTweenRotate::TweenInit(bool reversed) {
  const Engine::Vector3& angles = End(angleRange, reversed);
  isLocal ? GetTransform().SetLocalAngles(angles) : GetTransform().SetAngles(angles);
}
Tween ZunaTweenRotate::TweenRun(bool reversed, float time) {
  const Engine::Vector3& angles = End(angleRange, reversed);
  return isLocal ? Tween::RotateLocal(*this, angles, time) : Tween::Rotate(*this, angles, time);
}
void ZunaTweenRotate::Fields(Engine::Archive& fields) {
  ZunaTweenBase::Fields(fields);
  fields("angleRange", angleRange)("isLocal", isLocal);
}

void ZunaTweenScale::TweenInit(bool reversed) { GetTransform().SetLocalScale(End(scaleRange, reversed)); }
Tween ZunaTweenScale::TweenRun(bool reversed, float time) {
  return Tween::Scale(*this, End(scaleRange, reversed), time);
}
void ZunaTweenScale::Fields(Engine::Archive& fields) {
  ZunaTweenBase::Fields(fields);
  fields("scaleRange", scaleRange);
}

}  // namespace Brisel
