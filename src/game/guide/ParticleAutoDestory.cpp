#include "game/guide/ParticleAutoDestory.h"

#include "engine/motion/ParticleSystem.h"
#include "engine/world/GameObject.h"

namespace Game {

void ParticleAutoDestory::EachFrame() {
  Component::EachFrame();
  const auto particles = Get<Engine::ParticleSystem>();
  if (particles && !particles->IsAlive()) Object().Destroy();
}

}  // namespace Game
