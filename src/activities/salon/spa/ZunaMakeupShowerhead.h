#pragma once

#include <functional>
#include <vector>

#include "engine/values/Vector.h"
#include "engine/world/Component.h"

namespace Engine {
class Collider;
class ParticleSystem;
}  // namespace Engine

namespace Game {

// Water that tells where it hits: the middle and half the size of the box around all hits of a moment.
class ZunaMakeupShowerhead : public Engine::Component {
 public:
  std::function<void(const Engine::Vector3& center, const Engine::Vector3& extents)> OnShowerCollision;

  void ShowerStart(const Engine::Ref<Engine::Collider>& target);
  void ShowerEnd();
  bool ShowerIsRunning() const;  // also while its last drops fall

  void WhenCreated() override;

 private:
  void OnHits(const std::vector<Engine::Vector3>& hits) const;

  Engine::Ref<Engine::ParticleSystem> m_WaterParticle;
};

}  // namespace Game
