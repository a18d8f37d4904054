#include "characters/life/Blink.h"

#include <algorithm>

#include "engine/motion/Animator.h"
#include "engine/motion/Ease.h"
#include "engine/values/Random.h"
#include "engine/world/RunState.h"
#include "engine/world/Transform.h"
#include "engine/world/World.h"

namespace Brisel {
namespace {

constexpr float Closing = 0.07f, Shut = 0.03f, Opening = 0.12f;  // seconds
constexpr float Apart = 0.15f;                                   // so soon after one girl no other one blinks

// Eyes have their own chance: a glance more changes nothing that a player wins.
struct Eyes {
  Engine::Random chance{1};
  float lastBlink = -Apart;
};
Eyes eyes;
const Engine::ResetsWithRun resets([] { eyes = {}; });

bool MayBlink() {
  const float now = Engine::TheWorld().Time();
  if (now - eyes.lastBlink < Apart) return false;
  eyes.lastBlink = now;
  return true;
}

float Smooth(float part) { return Engine::Curve(Engine::Ease::InOutSine, std::clamp(part, 0.f, 1.f)); }

}  // namespace

void Blink::WhenCreated() {
  Component::WhenCreated();
  Get<Engine::Animator>()->afterPose = [this](float seconds) { Pose(seconds); };
  const char* names[] = {"Face L UpperLid", "Face R UpperLid"};
  for (std::size_t i = 0; i < lids_.size(); ++i)
    if (const auto lid = Object().FindBelow(names[i])) lids_[i] = &lid->GetTransform();
  in_ = eyes.chance.Range(0.4f, 4.f);
}

bool Blink::StandsBy() const {
  const auto animator = Get<Engine::Animator>();
  const auto* state = animator->Controller() ? animator->Controller()->Find(animator->State()) : nullptr;
  return state && state->loop;
}

void Blink::Pose(float seconds) {
  const bool wasOpen = in_ > Closing;
  in_ -= seconds;
  if (in_ > Closing) return;
  if (in_ < -Shut - Opening || !StandsBy()) {
    in_ = eyes.chance.Part() < 0.2f ? 0.25f : eyes.chance.Range(1.6f, 4.6f);
    return;
  }
  if (wasOpen && !MayBlink()) {
    in_ += Apart;
    return;
  }
  const float shut = in_ > 0 ? Smooth(1 - in_ / Closing) : Smooth(1 + (in_ + Shut) / Opening);
  for (const auto& lid : lids_)
    if (lid)
      lid->SetLocalRotation(
          Engine::Quaternion::Slerp(lid->LocalRotation(), Engine::Quaternion::FromAngles({46, 0, 0}), shut));
}

}  // namespace Brisel
