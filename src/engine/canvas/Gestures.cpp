#include "engine/canvas/Gestures.h"

#include <algorithm>
#include <cmath>

#include "engine/canvas/PointerInput.h"
#include "engine/device/Console.h"
#include "engine/device/Device.h"
#include "engine/world/World.h"

namespace Engine {
namespace {

constexpr float WheelPinch = 40;  // pixels that a step of the wheel moves two fingers apart
constexpr float LeastTwist = 5;   // degrees
constexpr float SwipeSpeed = 4;   // centimetres a second

std::vector<GestureRecognizer*> all;

float Centimetres(float length) { return length * TheDevice().dotsPerInch / 2.54f; }

using Fingers = std::span<const Finger>;

Vector2 Middle(Fingers fingers, Vector2 Finger::*place) {
  Vector2 sum;
  for (const Finger& finger : fingers) sum += finger.*place;
  return sum / static_cast<float>(std::max<std::size_t>(1, fingers.size()));
}

Vector2 Between(Fingers fingers, Vector2 Finger::*place) { return fingers[1].*place - fingers[0].*place; }

// From the one direction to the other, against the clock.
float TurnBetween(Vector2 from, Vector2 to) {
  return std::atan2(from.x * to.y - from.y * to.x, from.x * to.x + from.y * to.y) / Radians;
}

// Two fingers that go the same way drag; they do not pinch or twist.
bool GoTogether(Fingers fingers) {
  if (fingers.size() < 2) return true;
  const Vector2 one = fingers[0].position - fingers[0].start, other = fingers[1].position - fingers[1].start;
  return one.x * other.x + one.y * other.y > 0.5f * one.Length() * other.Length();
}

}  // namespace

void StepGestures() {
  const std::vector<Finger> fingers = ThePointers().Fingers();
  std::vector<GestureRecognizer*> recognizers = all;
  // Nobody hears of a finger's gesture before the finger itself.
  std::ranges::stable_partition(recognizers, [](auto* each) { return dynamic_cast<FingerDownDetector*>(each); });
  for (GestureRecognizer* recognizer : recognizers) {
    if (!recognizer->IsActiveAndEnabled()) continue;
    try {
      recognizer->Step(fingers);
    } catch (...) {
      LogCaught(recognizer);
    }
  }
}

void GestureRecognizer::WhenEnabled() { all.push_back(this); }
void GestureRecognizer::WhenDisabled() {
  std::erase(all, this);
  Forget();
}

bool GestureRecognizer::Watch::Step(Fingers fingers) {
  ends_ = false;
  const bool came = std::ranges::any_of(fingers, &Finger::down);
  if (fingers.size() != wanted_) return on_ = false;
  if (came) on_ = true;
  if (!on_) return false;
  ends_ = std::ranges::any_of(fingers, &Finger::up);
  if (ends_) on_ = false;
  return std::ranges::none_of(fingers, &Finger::cancelled);
}

void TapRecognizer::Step(Fingers fingers) {
  if (!watch_.Step(fingers)) return;
  const Finger& finger = fingers.front();
  if (finger.down) farthest_ = 0;
  farthest_ = std::max(farthest_, Distance(finger.position, finger.start));
  if (watch_.Ends() && farthest_ < Centimetres(0.5f)) onGesture.Raise({finger.position});
}

void SwipeRecognizer::Step(Fingers fingers) {
  if (!watch_.Step(fingers)) return;
  const Finger& finger = fingers.front();
  time_ = (finger.down ? 0 : time_) + TheWorld().UnscaledFrameTime();
  const Vector2 move = finger.position - finger.start;
  const float speed = move.Length() / std::max(time_, 0.001f);
  if (watch_.Ends() && move.Length() >= Centimetres(1) && speed >= Centimetres(SwipeSpeed))
    onGesture.Raise({finger.position, move, speed});
}

bool DragRecognizer::Follow(Fingers fingers, DragGesture& gesture) const {
  const Vector2 position = Middle(fingers, &Finger::position), start = Middle(fingers, &Finger::start);
  const bool begins = gesture.phase == GesturePhase::None;
  if (begins && (Distance(position, start) < Centimetres(0.1f) || !GoTogether(fingers))) return false;
  gesture.deltaMove = position - (begins ? start : gesture.position);
  gesture.position = position;
  gesture.startPosition = start;
  return true;
}

bool PinchRecognizer::Follow(Fingers fingers, PinchGesture& gesture) const {
  const float gap = Between(fingers, &Finger::position).Length(), start = Between(fingers, &Finger::start).Length();
  const bool begins = gesture.phase == GesturePhase::None;
  if (begins && (std::abs(gap - start) < Centimetres(0.25f) || GoTogether(fingers))) return false;
  gesture.delta = gap - (begins ? start : gesture.gap);
  gesture.position = Middle(fingers, &Finger::position);
  gesture.gap = gap;
  return true;
}

void PinchRecognizer::Step(Fingers fingers) {
  LongRecognizer::Step(fingers);
  const float steps = ThePointers().WheelSteps();
  if (steps == 0 || !fingers.empty()) return;
  PinchGesture gesture;
  gesture.position = ThePointers().Position();
  for (const GesturePhase phase : {GesturePhase::Started, GesturePhase::Updated, GesturePhase::Ended}) {
    gesture.phase = phase;
    gesture.delta = phase == GesturePhase::Ended ? 0 : steps * WheelPinch;
    onGesture.Raise(gesture);
  }
}

bool TwistRecognizer::Follow(Fingers fingers, TwistGesture& gesture) const {
  const float total = TurnBetween(Between(fingers, &Finger::start), Between(fingers, &Finger::position));
  if (gesture.phase == GesturePhase::None && (std::abs(total) < LeastTwist || GoTogether(fingers))) return false;
  gesture.deltaRotation = std::remainder(total - gesture.totalRotation, 360.f);
  gesture.position = Middle(fingers, &Finger::position);
  gesture.totalRotation += gesture.deltaRotation;
  return true;
}

void FingerDownDetector::Step(Fingers fingers) {
  for (const Finger& finger : fingers)
    if (finger.down) onFingerDown.Raise({finger.number, finger.start});
}

void FingerUpDetector::Step(Fingers fingers) {
  for (const Finger& finger : fingers)
    if (finger.up) onFingerUp.Raise({finger.number, finger.position});
}

}  // namespace Engine
