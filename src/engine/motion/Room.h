#pragma once

// What moves by itself: tweens, animators, clips and particles.

#include "engine/world/EnabledList.h"

namespace Engine {

class Animation;
class Animator;
class ParticleSystem;

void RegisterMotion();
void RegisterTweens();

EnabledList<Animation>& AnimationsInPlay();
EnabledList<Animator>& AnimatorsInPlay();
EnabledList<ParticleSystem>& ParticlesInPlay();

}  // namespace Engine
