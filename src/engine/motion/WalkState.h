#pragma once

// A walk that is seen only as far as its object really goes. On the spot it stands still, and turns with small steps.

#include "engine/motion/AnimatorController.h"
#include "engine/motion/ClipState.h"

namespace Engine {

class WalkState final : public ClipState {
 public:
  WalkState(const AnimatorController::State& state, const Ref<Transform>& walker);

  void Advance(float seconds) override;
  void Apply(GameObject& top, float weight = 1) override;

 private:
  void Turn(float degrees, float seconds);

  Ref<Transform> walker_;
  float pace_;
  Vector3 place_;
  float heading_;
  float start_ = 0;  // where the clip began
  bool measured_ = false;
  float walks_ = 1;  // how much of the walk is seen, and of the turn on the spot
  float turns_ = 0;
  float turned_ = 0;  // degrees, since it stood still
  ClipState rests_, left_, right_;
};

}  // namespace Engine
