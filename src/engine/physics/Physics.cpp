/*
 * Holds the lists of enabled colliders and bodies, answers rays from the one and moves the other
 * in fixed steps. RaycastAll asks the colliders on the wanted layers and sorts their hits, and
 * Raycast takes the first of these. RegisterPhysics makes the component types known by name and
 * ties StepBodies to the physics step.
 */
#include "engine/physics/Physics.h"

#include <algorithm>

#include "engine/physics/BoxCollider.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/physics/MeshCollider.h"
#include "engine/physics/Rigidbody.h"
#include "engine/physics/Room.h"
#include "engine/physics/SphereCollider.h"
#include "engine/world/RunState.h"
#include "engine/world/World.h"

namespace Engine {
namespace {

// Bodies go on in steps of their own length, so that they fly the same way however long a frame is.
constexpr Ticks BodyStep = TicksPerSecond / 50;
Ticks stepped = 0;
const ResetsWithRun resets([] { stepped = 0; });

void StepBodies() {
  const Ticks now = TheWorld().GetClock().game;
  if (stepped > now) stepped = 0;  // another world
  // Time short of a whole step waits for a later frame: with steps of 20 ms, 50 ms of new time run
  // two and leave 10 ms over.
  for (; stepped + BodyStep <= now; stepped += BodyStep)
    BodiesInPlay().Each([](Rigidbody& body) { body.Step(static_cast<float>(BodyStep) / TicksPerSecond); });
}

}  // namespace

EnabledList<Collider>& CollidersInPlay() {
  static EnabledList<Collider> list;
  return list;
}
EnabledList<Rigidbody>& BodiesInPlay() {
  static EnabledList<Rigidbody> list;
  return list;
}

std::vector<RayHit> RaycastAll(const Ray& ray, float length, std::uint32_t layers) {
  std::vector<RayHit> hits;
  CollidersInPlay().Each([&](Collider& collider) {
    if (!(layers & (1u << collider.Object().Layer()))) return;
    if (RayHit hit = collider.Raycast(ray, length)) hits.push_back(std::move(hit));
  });
  // Stable, so that hits at the same distance keep the order of the collider list.
  std::ranges::stable_sort(hits, {}, &RayHit::distance);
  return hits;
}

RayHit Raycast(const Ray& ray, float length, std::uint32_t layers) {
  const std::vector<RayHit> hits = RaycastAll(ray, length, layers);
  return hits.empty() ? RayHit() : hits.front();
}

void RegisterPhysics() {
  AllTypes().Add<BoxCollider>("Engine.BoxCollider");
  AllTypes().Add<SphereCollider>("Engine.SphereCollider");
  AllTypes().Add<CapsuleCollider>("Engine.CapsuleCollider");
  AllTypes().Add<MeshCollider>("Engine.MeshCollider");
  AllTypes().Add<Rigidbody>("Engine.Rigidbody");
  OnStep(Step::Physics, StepBodies);
}

}  // namespace Engine
