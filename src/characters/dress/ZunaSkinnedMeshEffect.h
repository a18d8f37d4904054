#pragma once

// Sparkles on the cloth that a girl has just put on. Each sits on a point of the moving mesh and goes along with it;
// the whole thing leaves once the last of them has gone out.
//
//   ZunaSkinnedMeshEffect::Create(renderer);

#include "engine/motion/ParticleSystem.h"
#include "ui/views/GameView.h"

namespace Engine {
class SkinnedMeshRenderer;
}

namespace Brisel {

class ZunaSkinnedMeshEffect : public Quillo::GameView {
 public:
  using Surface = Engine::Ref<Engine::SkinnedMeshRenderer>;

  static Engine::Ref<ZunaSkinnedMeshEffect> Create(const Surface& renderer);

  void SetSkinnedMeshRenderer(const Surface& renderer) { m_SkinnedRenderer = renderer; }
  const std::vector<Engine::Particle>& Particles() const { return mParticles; }

  void WhenStarted() override;
  void EachFrame() override;
  void Fields(Engine::Archive& fields) override;

 protected:
  std::int32_t maxEmitCount = 100;

 private:
  Engine::Ref<Engine::Mesh> BakeAndFollow();
  void Emit();
  std::size_t CountFor(std::size_t vertices) const;
  Engine::Particle GenerateParticle(const Engine::Vector3& pPos) const;
  bool UpdateParticles(float pDelta);
  float SizeAt(float part) const;
  void ComeForward();

  // All times in seconds.
  bool isLooped = false;
  float loopIntervalMin = 7, loopIntervalMax = 14;
  float emitDurationMin = 2, emitDurationMax = 3;
  float emitIntervalMin = 0, emitIntervalMax = 1;
  float emitCountRatioMin = 0.01f, emitCountRatioMax = 0.025f;  // particles for each point of the mesh
  float particleLifetimeMin = 2, particleLifetimeMax = 5;
  float particleSizeMin = 0.1f, particleSizeMax = 0.6f;
  std::vector<float> particleSizeCurveOverLifetime = {0, 1, 0};  // spread evenly over a life
  float nearer = 0.08f;  // metres towards the camera, or the cloth would hide half of each

  float mLoopInterval = 0, mEmitDuration = 0, mEmitInterval = 0;

  // Entry by entry of the same particle.
  std::vector<Engine::Particle> mParticles;
  std::vector<float> mParticleSizes;
  std::vector<std::size_t> mParticleVerticeIndexes;

  Surface m_SkinnedRenderer;
  Engine::Ref<Engine::ParticleSystem> m_Particles;
};

}  // namespace Brisel
