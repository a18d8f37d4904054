// Rays against every shape, and the body that flies.

#include "engine/physics/BoxCollider.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/physics/MeshCollider.h"
#include "engine/physics/Physics.h"
#include "engine/physics/Rigidbody.h"
#include "engine/physics/SphereCollider.h"
#include "tests/engine/EngineTest.h"

using namespace Engine;

namespace {

class PhysicsTest : public EngineTest {
 protected:
  template <class T>
  Ref<T> New(const std::string& name) {
    return GameObject::Create(name)->Add<T>();
  }
};

// Two triangles that look towards -z, from (-1, -1) to (1, 1).
Ref<Mesh> Square() {
  const auto mesh = Make<Mesh>();
  mesh->points = {{-1, -1, 0}, {-1, 1, 0}, {1, 1, 0}, {1, -1, 0}};
  mesh->texels = {{0, 0}, {0, 1}, {1, 1}, {1, 0}};
  mesh->texels2 = {{0, 0}, {0, 0.5f}, {0.5f, 0.5f}, {0.5f, 0}};
  mesh->indices = {0, 1, 2, 0, 2, 3};
  return mesh;
}

TEST_F(PhysicsTest, RaysMeetTheShapes) {
  const auto box = New<BoxCollider>("box");
  box->size = {2, 4, 2};
  const auto ball = New<SphereCollider>("ball");
  ball->radius = 1;
  const auto tube = New<CapsuleCollider>("tube");
  tube->radius = 1;
  tube->height = 6;
  const struct {
    Ray ray;
    float box, ball, tube;  // distances; below zero it goes past
  } cases[] = {
      {{{0, 0, -10}, {0, 0, 2}}, 9, 9, 9},    {{{0, 2.5f, -10}, {0, 0, 1}}, -1, -1, 10 - std::sqrt(0.75f)},
      {{{0, 10, 0}, {0, -1, 0}}, 8, 9, 7},    {{{0.9f, 0.9f, -10}, {0, 0, 1}}, 9, -1, 10 - std::sqrt(0.19f)},
      {{{0, 0, 0}, {0, 0, 1}}, -1, -1, -1},    // from inside
      {{{0, 0, 10}, {0, 0, 1}}, -1, -1, -1},   // behind it
      {{{0, 0, -10}, {0, 0, 0}}, -1, -1, -1},  // nowhere
  };
  for (const auto& each : cases) {
    const auto distance = [&](const Collider& collider) {
      const RayHit hit = collider.Raycast(each.ray, 100);
      return hit ? hit.distance : -1;
    };
    EXPECT_NEAR(distance(*box), each.box, 1e-4f);
    EXPECT_NEAR(distance(*ball), each.ball, 1e-4f);
    EXPECT_NEAR(distance(*tube), each.tube, 1e-4f);
  }
  EXPECT_FALSE(box->Raycast(cases[0].ray, 8.9f));

  // They follow their objects at once; a flat panel is a box too.
  box->GetTransform().SetPosition({5, 0, 0});
  box->GetTransform().SetAngles({0, 45, 0});
  box->GetTransform().SetLocalScale({2, 1, 2});
  EXPECT_NEAR(box->Raycast({{5, 0, -10}, {0, 0, 1}}, 100).distance, 10 - std::sqrt(8.0f), 1e-4f);
  box->GetTransform().SetAngles({});
  box->size.z = 0;
  EXPECT_EQ(box->Raycast({{5, 0, -10}, {0, 0, 1}}, 100).distance, 10);
}

TEST_F(PhysicsTest, AMeshAnswersItsTexelsAndOnlyFromTheFront) {
  const auto collider = New<MeshCollider>("nail");
  collider->SetMesh(Square());
  collider->GetTransform().SetPosition({0, 0, 5});
  collider->GetTransform().SetLocalScale({2, 2, 2});
  const RayHit hit = collider->Raycast({{1, -1, 0}, {0, 0, 1}}, 100);
  ASSERT_TRUE(hit);
  EXPECT_EQ(hit.distance, 5);
  EXPECT_NEAR(Distance(hit.point, {1, -1, 5}), 0, 1e-5f);
  EXPECT_NEAR(Distance(hit.texel, {0.75f, 0.25f}), 0, 1e-5f);
  EXPECT_NEAR(Distance(hit.texel2, {0.375f, 0.125f}), 0, 1e-5f);
  EXPECT_FALSE(collider->Raycast({{1, -1, 10}, {0, 0, -1}}, 100));
  EXPECT_FALSE(collider->Raycast({{2.1f, 0, 0}, {0, 0, 1}}, 100));

  const auto moved = Square();
  for (Vector3& point : moved->points) point.z = 1;
  collider->SetMesh(moved);
  EXPECT_EQ(collider->Raycast({{0.5f, 0, 0}, {0, 0, 1}}, 100).distance, 7);
}

TEST_F(PhysicsTest, FindsTheNearestOfItsLayers) {
  const Ray ray = {{0, 0, -10}, {0, 0, 1}};
  EXPECT_FALSE(Raycast(ray));
  std::vector<Ref<SphereCollider>> balls;
  for (const float z : {4.0f, 0.0f, 8.0f}) {
    balls.push_back(New<SphereCollider>("ball"));
    balls.back()->GetTransform().SetPosition({0, 0, z});
  }
  EXPECT_EQ(Raycast(ray).collider, Ref<Collider>(balls[1]));
  EXPECT_EQ(RaycastAll(ray).size(), 3u);
  EXPECT_EQ(RaycastAll(ray, 14).size(), 2u);
  balls[1]->Object().SetLayer(2);  // rays pass it
  EXPECT_EQ(Raycast(ray).Place()->Position().z, 4);
  EXPECT_EQ(Raycast(ray, Endless, 1u << 2).Place()->Position().z, 0);
  balls[0]->SetEnabled(false);
  EXPECT_EQ(Raycast(ray).Place()->Position().z, 8);
  balls[2]->Object().SetActive(false);
  EXPECT_FALSE(Raycast(ray));
}

TEST_F(PhysicsTest, ABodyFliesTheSameWayInShortAndLongFrames) {
  const auto fly = [&](Ticks frame) {
    const auto body = New<Rigidbody>("card");
    body->velocity = {0, 14, 0};
    body->AddForce({50, 0, 0});
    for (Ticks passed = 0; passed < TicksPerSecond; passed += frame) world.Frame(frame);
    const Vector3 place = body->GetTransform().Position();
    body->useGravity = false;
    body->velocity = {};
    world.Frame(frame);
    EXPECT_EQ(body->GetTransform().Position(), place);
    body->Object().Destroy();
    return place;
  };
  const Vector3 slow = fly(TicksPerSecond / 10);
  EXPECT_NEAR(slow.x, 1, 1e-3f);
  EXPECT_NEAR(slow.y, 14 - 9.81f / 2, 0.12f);
  EXPECT_NEAR(Distance(fly(TicksPerSecond / 50), slow), 0, 1e-3f);
}

}  // namespace
