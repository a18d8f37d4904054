/*
 * Gathers the hits of the water particles into one box and hands its middle and half size to
 * OnShowerCollision, if one is set.
 */
#include "activities/salon/spa/ZunaMakeupShowerhead.h"

#include "engine/motion/ParticleSystem.h"

namespace Game {

using Engine::Vector3;

void ZunaMakeupShowerhead::WhenCreated() {
  Component::WhenCreated();
  m_WaterParticle = Get<Engine::ParticleSystem>();
  m_WaterParticle->onHits.Add(
      this, [this](const Engine::Ref<Engine::Collider>&, const std::vector<Vector3>& hits) { OnHits(hits); });
}

void ZunaMakeupShowerhead::ShowerStart(const Engine::Ref<Engine::Collider>& target) {
  m_WaterParticle->hitTarget = target;
  m_WaterParticle->Play();
}
void ZunaMakeupShowerhead::ShowerEnd() { m_WaterParticle->Stop(); }
bool ZunaMakeupShowerhead::ShowerIsRunning() const { return m_WaterParticle->IsAlive(); }

void ZunaMakeupShowerhead::OnHits(const std::vector<Vector3>& hits) const {
  // Calling front() on an empty list is undefined, so this test comes first.
  if (hits.empty() || !OnShowerCollision) return;
  // A box begun at zero would take in the origin. Hits at x 1 and 3 give centre 2 and extent 1.
  Engine::Bounds box{hits.front(), hits.front()};
  for (const Vector3& hit : hits) box.Include(hit);
  OnShowerCollision(box.Center(), box.Size() * 0.5f);
}

}  // namespace Game
