#include "characters/dress/ZunaSkinnedMeshEffect.h"

#include <algorithm>
#include <cmath>

#include "engine/render/Camera.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "engine/values/Random.h"
#include "engine/world/World.h"
#include "framework/load/ZunaLoad.h"

namespace Brisel {

using Engine::Mesh;
using Engine::Particle;
using Engine::Ref;
using Engine::Vector3;

namespace {

Engine::Random& Chance() { return Engine::Random::Shared(); }

}  // namespace

Ref<ZunaSkinnedMeshEffect> ZunaSkinnedMeshEffect::Create(const Surface& renderer) {
  const auto effect =
      ZunaLoad::Instantiate<ZunaSkinnedMeshEffect>("Zuna_SkinnedMesh_Effect", &renderer->GetTransform());
  if (effect) effect->SetSkinnedMeshRenderer(renderer);
  return effect;
}

void ZunaSkinnedMeshEffect::WhenStarted() {
  GameView::WhenStarted();
  m_Particles = GetBelow<Engine::ParticleSystem>(Engine::Include::Inactive);
  if (!m_SkinnedRenderer) m_SkinnedRenderer = GetAbove<Engine::SkinnedMeshRenderer>();
  mLoopInterval = Chance().Range(loopIntervalMin, loopIntervalMax);
  mEmitDuration = Chance().Range(emitDurationMin, emitDurationMax);
  mEmitInterval = 0;
}

void ZunaSkinnedMeshEffect::EachFrame() {
  GameView::EachFrame();
  if (!m_SkinnedRenderer) return;
  const float passed = Engine::TheWorld().FrameTime();
  mEmitDuration -= passed;
  if (mEmitDuration > 0 && (mEmitInterval -= passed) <= 0) {
    Emit();
    mEmitInterval = Chance().Range(emitIntervalMin, emitIntervalMax);
  }
  if (UpdateParticles(passed)) return;
  if (!isLooped) return Object().Destroy();
  mLoopInterval -= passed;
  if (mLoopInterval > 0) return;
  mLoopInterval = Chance().Range(loopIntervalMin, loopIntervalMax);
  mEmitDuration = Chance().Range(emitDurationMin, emitDurationMax);
}

// The mesh as it stands now. The effect goes to its middle, from which the particles are counted.
Ref<Mesh> ZunaSkinnedMeshEffect::BakeAndFollow() {
  const Ref<Mesh> baked = m_SkinnedRenderer->Bake();
  if (baked->points.empty()) return baked;
  const Vector3 center = baked->GetBounds().Center(), scale = GetTransform().Scale();
  GetTransform().SetLocalPosition({center.x / scale.x, center.y / scale.y, center.z / scale.z});
  for (Vector3& point : baked->points) point -= center;
  return baked;
}

std::size_t ZunaSkinnedMeshEffect::CountFor(std::size_t vertices) const {
  const auto all = static_cast<float>(vertices);
  const auto count = static_cast<std::int32_t>(Chance().Range(emitCountRatioMin * all, emitCountRatioMax * all));
  return std::min(static_cast<std::size_t>(std::clamp(count, 1, std::max(maxEmitCount, 1))), vertices);
}

void ZunaSkinnedMeshEffect::Emit() {
  const Ref<Mesh> baked = BakeAndFollow();
  std::size_t count = CountFor(baked->points.size());
  const auto make = [&](std::size_t place) {
    const auto vertex = Chance().Range(0, static_cast<std::int32_t>(baked->points.size()));
    mParticleVerticeIndexes[place] = static_cast<std::size_t>(vertex);
    mParticles[place] = GenerateParticle(baked->points[mParticleVerticeIndexes[place]]);
    mParticleSizes[place] = Chance().Range(particleSizeMin, particleSizeMax);
  };
  for (std::size_t i = 0; i < mParticles.size() && count > 0; ++i) {
    if (mParticles[i].life > 0) continue;
    make(i);
    --count;
  }
  const std::size_t known = mParticles.size(), all = known + count;
  mParticles.resize(all);
  mParticleSizes.resize(all);
  mParticleVerticeIndexes.resize(all);
  for (std::size_t i = known; i < all; ++i) make(i);
}

Particle ZunaSkinnedMeshEffect::GenerateParticle(const Vector3& pPos) const {
  Particle made;
  made.position = pPos;
  made.startLife = made.life = Chance().Range(particleLifetimeMin, particleLifetimeMax);
  made.size = 0;
  made.rotation = Chance().Range(-180.f, 180.f);
  return made;
}

bool ZunaSkinnedMeshEffect::UpdateParticles(float pDelta) {
  Ref<Mesh> baked;
  for (std::size_t i = 0; i < mParticles.size(); ++i) {
    Particle& each = mParticles[i];
    if (each.life <= 0) continue;
    if (!baked) baked = BakeAndFollow();
    if (mParticleVerticeIndexes[i] < baked->points.size()) each.position = baked->points[mParticleVerticeIndexes[i]];
    const float factor = SizeAt((each.startLife - each.life) / each.startLife);
    each.size = factor * mParticleSizes[i];
    each.color.a = static_cast<std::uint8_t>(std::lround(std::clamp(factor, 0.f, 1.f) * 255));
    each.life -= pDelta;
  }
  if (baked && m_Particles) {
    m_Particles->SetParticles(mParticles);
    ComeForward();
  }
  return bool(baked);
}

void ZunaSkinnedMeshEffect::ComeForward() {
  const Ref<Engine::Camera> camera = Engine::Camera::Main();
  if (!camera || &m_Particles->Object() == &Object()) return;
  const Vector3 place = GetTransform().Position();
  m_Particles->GetTransform().SetPosition(place + (camera->GetTransform().Position() - place).Normalized() * nearer);
}

float ZunaSkinnedMeshEffect::SizeAt(float part) const {
  const auto& curve = particleSizeCurveOverLifetime;
  if (curve.empty()) return 1;
  const float place = std::clamp(part, 0.f, 1.f) * static_cast<float>(curve.size() - 1);
  const auto before = static_cast<std::size_t>(place);
  const std::size_t after = std::min(before + 1, curve.size() - 1);
  return std::lerp(curve[before], curve[after], place - static_cast<float>(before));
}

void ZunaSkinnedMeshEffect::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("isLooped", isLooped)("loopIntervalMin", loopIntervalMin)("loopIntervalMax", loopIntervalMax);
  fields("emitDurationMin", emitDurationMin)("emitDurationMax", emitDurationMax);
  fields("emitIntervalMin", emitIntervalMin)("emitIntervalMax", emitIntervalMax);
  fields("emitCountRatioMin", emitCountRatioMin)("emitCountRatioMax", emitCountRatioMax);
  fields("particleLifetimeMin", particleLifetimeMin)("particleLifetimeMax", particleLifetimeMax);
  fields("particleSizeMin", particleSizeMin)("particleSizeMax", particleSizeMax);
  fields("particleSizeCurveOverLifetime", particleSizeCurveOverLifetime)("maxEmitCount", maxEmitCount);
  fields("nearer", nearer);
}

}  // namespace Brisel
