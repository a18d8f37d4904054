#include "engine/motion/WalkState.h"

#include <algorithm>
#include <cmath>

#include "engine/world/Transform.h"

namespace Engine {
namespace {

constexpr float SetOff = 0.15f, StepAside = 0.07f;  // seconds in which a walk and a turn come to be seen wholly
constexpr float Turning = 20;                       // degrees a second that take steps

float Heading(const Transform& walker) {
  const Vector3 forward = walker.Forward();
  return std::atan2(forward.x, forward.z) / Radians;
}

float Towards(float value, float wish, float most) { return value + std::clamp(wish - value, -most, most); }

}  // namespace

WalkState::WalkState(const AnimatorController::State& state, const Ref<Transform>& walker)
    : ClipState(state.name, state.clip),
      walker_(walker),
      pace_(state.pace),
      place_(walker->Position()),
      heading_(Heading(*walker)),
      rests_("rests", state.rests),
      left_("left", state.turnsLeft),
      right_("right", state.turnsRight) {
  rests_.wrapMode = left_.wrapMode = right_.wrapMode = WrapMode::Loop;
}

void WalkState::Advance(float seconds) {
  if (seconds <= 0) return;
  const float way = Distance(walker_->Position(), std::exchange(place_, walker_->Position()));
  const float heading = Heading(*walker_);
  const float turn = std::remainder(heading - std::exchange(heading_, heading), 360.0f);
  const float pace = way / seconds / pace_;  // 1: as fast as the clip was made for
  const float goes = std::min(pace, 1.0f);
  if (!measured_) start_ = Time();
  if (goes > 0 && walks_ == 0) SetTime(start_);  // sets off with the first step
  walks_ = measured_ ? Towards(walks_, goes, seconds / SetOff) : goes;
  measured_ = true;
  Turn(turn, seconds);
  ClipState::Advance(seconds * std::clamp(pace, 1.0f, 1.5f));  // whoever is faster takes quicker steps
  rests_.Advance(seconds);
}

// Each of the two clips is half a round, with feet that stay where they are set down.
void WalkState::Turn(float degrees, float seconds) {
  if (turns_ == 0) turned_ = 0;
  turned_ += degrees;
  turns_ = Towards(turns_, std::abs(degrees) > Turning * seconds ? 1.0f : 0.0f, seconds / StepAside);
  (turned_ < 0 ? left_ : right_).SetPart(std::abs(turned_) / 180);
}

void WalkState::Apply(GameObject& top, float weight) {
  const float stands = 1 - walks_, turns = right_.Clip() ? turns_ : 0;
  float above = weight;
  const auto lay = [&](float share, auto apply) {
    above -= weight * share;
    if (share > 0.001f) apply(weight * share / (1 - above));
  };
  lay(stands * (1 - turns), [&](float part) { rests_.Apply(top, part); });
  lay(stands * turns, [&](float part) { (turned_ < 0 ? left_ : right_).Apply(top, part); });
  lay(walks_, [&](float part) { ClipState::Apply(top, part); });
}

}  // namespace Engine
