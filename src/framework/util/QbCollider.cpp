/*
 * Turns a place on the screen into a ray from a camera and asks physics what it meets: the nearest
 * thing, everything along it, or one given collider. The yes-or-no calls end in GetHitEnable,
 * which rests on GetColliderHit, and the component lookups build on Nearest and All.
 */
#include "framework/util/QbCollider.h"

#include "engine/canvas/PointerInput.h"
#include "engine/physics/Physics.h"
#include "engine/render/Camera.h"

namespace Brisel {
namespace {

// Ray lengths. Something 500 away is found by All, which uses Far, but not by Nearest, which uses
// Near.
constexpr float Near = 100, Far = 1000;

}  // namespace

using Engine::RayHit;

RayHit QbCollider::GetTouchHit() {
  return Engine::Raycast(Engine::Camera::Main()->ScreenToRay(Engine::ThePointers().Position()));
}
RayHit QbCollider::GetTouchHit(const Vector3& ScreenPos) {
  return Engine::Raycast(Engine::Camera::Main()->ViewportToRay(ScreenPos));
}

RayHit QbCollider::GetColliderHit(const Collider& pCollider, const Vector3& ScreenPos) {
  return pCollider->Raycast(Engine::Camera::Main()->ScreenToRay(ScreenPos), Near);
}
RayHit QbCollider::GetColliderHit(const Camera& camera, const Collider& pCollider, const Vector3& ScreenPos) {
  return pCollider->Raycast(camera->ScreenToRay(ScreenPos), Far);
}
Engine::Vector3 QbCollider::GetColliderPos(const Collider& pCollider, const Vector3& ScreenPos) {
  return GetColliderHit(pCollider, ScreenPos).point;
}
Engine::Vector3 QbCollider::GetColliderPos(const Camera& camera, const Collider& pCollider, const Vector3& ScreenPos) {
  return GetColliderHit(camera, pCollider, ScreenPos).point;
}

bool QbCollider::GetHitEnable(const Collider& pCollider, const Vector3& ScreenPos, const Camera& camera) {
  return bool(GetColliderHit(camera, pCollider, ScreenPos));
}
// Hands the main camera over explicitly, so the ray reaches Far, whereas GetColliderHit without a
// camera stops at Near.
bool QbCollider::GetHitEnable(const Collider& pCollider, const Vector3& ScreenPos) {
  return GetHitEnable(pCollider, ScreenPos, Engine::Camera::Main());
}
bool QbCollider::IsTouchCollider(const Camera& _camera, const Collider& pCollider) {
  return IsTouchCollider(_camera, pCollider, Engine::ThePointers().Position());
}
bool QbCollider::IsTouchCollider(const Camera& _camera, const Collider& pCollider, const Vector3& screenPosition) {
  return GetHitEnable(pCollider, screenPosition, _camera);
}
// Needs no camera: the ray starts 100 before the place and runs 200 along z, so for a place at z 0
// it covers -100 to 100.
bool QbCollider::IsTouchUICollider(const Collider& collider, const Vector3& UIWordPosition) {
  return bool(collider->Raycast({UIWordPosition - Vector3(0, 0, Near), {0, 0, 1}}, 2 * Near));
}

std::vector<RayHit> QbCollider::GetHitList(const Vector3& ScreenPos) { return All(Engine::Camera::Main(), ScreenPos); }

RayHit QbCollider::Nearest(const Camera& camera, const Vector3& screenPos) {
  return Engine::Raycast(camera->ScreenToRay(screenPos), Near);
}
std::vector<RayHit> QbCollider::All(const Camera& camera, const Vector3& screenPos) {
  return Engine::RaycastAll(camera->ScreenToRay(screenPos), Far);
}

}  // namespace Brisel
