// Particles over real frames.

#include "engine/motion/ParticleSystem.h"
#include "engine/physics/MeshCollider.h"
#include "tests/engine/EngineTest.h"

using namespace Engine;

namespace {

class ParticleTest : public EngineTest {
 protected:
  ParticleTest() {
    system->rate = 30;
    system->duration = 1;
    system->life = {0.5f, 0.5f};
  }

  Ref<ParticleSystem> system = GameObject::Create("star")->Add<ParticleSystem>();
};

TEST_F(ParticleTest, SendsOutForItsTimeAndLivesUntilTheLastOne) {
  system->Play();
  Frames(10);
  EXPECT_NEAR(static_cast<double>(system->Particles().size()), 10, 1);
  Frames(21);
  EXPECT_FALSE(system->IsEmitting());
  EXPECT_TRUE(system->IsAlive());
  Frames(16);
  EXPECT_FALSE(system->IsAlive());

  system->looping = true;
  system->burst = 5;
  const auto below = GameObject::Create("spark", &system->GetTransform())->Add<ParticleSystem>();
  below->Stop();
  system->Play();
  Frames(45);
  EXPECT_TRUE(below->IsAlive());
  EXPECT_GE(system->Particles().size(), 14u);
  system->Stop();
  EXPECT_TRUE(system->IsAlive());
  Frames(31);
  EXPECT_FALSE(system->IsAlive());
}

TEST_F(ParticleTest, TakesAListWhole) {
  system->Stop();
  system->Clear();
  const std::vector<Particle> given(3, {.position = {1, 2, 3}, .startLife = 1, .life = 1, .size = 2});
  system->SetParticles(given);
  Frames(1);
  ASSERT_EQ(system->Particles().size(), 3u);
  EXPECT_EQ(system->Particles()[1].position, Vector3(1, 2, 3));
  EXPECT_EQ(system->WorldBounds().max, Vector3(3, 4, 5));
}

struct Listener : Shared {
  int reports = 0;
  Vector3 at;
  void OnHits(Ref<Collider>, const std::vector<Vector3>& points) {
    ++reports;
    at = points.front();
  }
};

TEST_F(ParticleTest, ReportsWhereItHitsAMesh) {
  const auto wall = GameObject::Create("wall")->Add<MeshCollider>();
  const auto mesh = Make<Mesh>();
  mesh->points = {{-9, -9, 0}, {-9, 9, 0}, {9, 9, 0}, {9, -9, 0}};
  mesh->indices = {0, 1, 2, 0, 2, 3};
  wall->SetMesh(mesh);
  wall->GetTransform().SetPosition({0, 0, 2});
  system->shape = ParticleShape::Box;
  system->box = {};
  system->speed = {10, 10};
  system->reportsHits = true;
  Listener listener;
  system->onHits.Add(&listener, &Listener::OnHits);
  system->Restart();
  Frames(5);
  EXPECT_EQ(listener.reports, 0);
  Frames(20);
  EXPECT_GT(listener.reports, 10);
  EXPECT_NEAR(Distance(listener.at, {0, 0, 2}), 0, 1e-4f);
  for (const Particle& each : system->Particles()) EXPECT_LT(each.position.z, 2);
}

}  // namespace
