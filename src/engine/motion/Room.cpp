#include "engine/motion/Room.h"

#include "engine/motion/Animation.h"
#include "engine/motion/Animator.h"
#include "engine/motion/ModelClips.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/world/World.h"

namespace Engine {
namespace {

void StepClips() {
  const float scaled = TheWorld().FrameTime(), unscaled = TheWorld().UnscaledFrameTime();
  const auto step = [=](auto& player) { player.Step(player.ignoreTimeScale ? unscaled : scaled); };
  AnimatorsInPlay().Each(step);
  AnimationsInPlay().Each(step);
}

void StepParticles() {
  const float passed = TheWorld().FrameTime();
  ParticlesInPlay().Each([=](ParticleSystem& system) { system.Step(passed); });
}

}  // namespace

EnabledList<Animation>& AnimationsInPlay() {
  static EnabledList<Animation> list;
  return list;
}
EnabledList<Animator>& AnimatorsInPlay() {
  static EnabledList<Animator> list;
  return list;
}
EnabledList<ParticleSystem>& ParticlesInPlay() {
  static EnabledList<ParticleSystem> list;
  return list;
}

void RegisterMotion() {
  AllTypes().Add<Animation>("Engine.Animation");
  AllTypes().Add<Animator>("Engine.Animator");
  AllTypes().Add<ParticleSystem>("Engine.ParticleSystem");
  Resources::AddKind(typeid(AnimationClip), {".anim"}, ReadClipFile);
  Resources::AddKind(typeid(ModelClips), {".glb"}, ReadModelClips);
  Resources::AddKind(typeid(AnimatorController), {".controller"}, ReadAnimatorController);
  OnStep(Step::Animators, StepClips);
  OnStep(Step::Particles, StepParticles);
  RegisterTweens();
}

}  // namespace Engine
