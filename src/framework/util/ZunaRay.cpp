/*
 * Turns places on the screen, in the viewport or in the world into rays from a camera, casts them
 * at colliders, and works out where a ray meets a plane or a box. Overloads with a camera but no
 * distance fill in its far clip plane and call the longer one, which builds the ray and ends in
 * Cast. Without a camera the main one is used, except in ConvertCameraPos, which needs both.
 */
#include "framework/util/ZunaRay.h"

#include <algorithm>

#include "engine/physics/Physics.h"
#include "engine/render/Camera.h"
#include "engine/render/Mesh.h"

namespace Brisel {
namespace {

using Engine::Ray;
using Engine::Vector3;

const Engine::Camera& Eye(const ZunaRay::Camera& camera) { return camera ? *camera : *Engine::Camera::Main(); }

// A ray without direction is not cast and counts as a miss. The hit is overwritten either way, so
// nothing of an earlier cast stays in it.
bool Cast(const Ray& ray, ZunaRay::Hit& hit, float length, ZunaRay::LayerMask layers) {
  hit = ray.direction == Vector3() ? ZunaRay::Hit() : Engine::Raycast(ray, length, layers);
  return bool(hit);
}

// Solves for the distance at which one coordinate reaches the value: from y = 8 with direction y =
// -0.8, y = 0 is reached at 10. The direction must have a part along that axis, and a negative
// distance gives a point behind the origin.
Vector3 Crossing(const Ray& ray, float Vector3::*coordinate, float value) {
  return ray.At((value - ray.origin.*coordinate) / ray.direction.*coordinate);
}

}  // namespace

Ray ZunaRay::RayByScreenPos(const Camera& camera, const Vector3& screenPos) {
  return Eye(camera).ScreenToRay(screenPos);
}
Ray ZunaRay::RayByViewPort(const Camera& camera, const Vector3& virePort) {
  return Eye(camera).ViewportToRay(virePort);
}
Ray ZunaRay::RayByWorldPos(const Camera& camera, const Vector3& worldPos) {
  const Vector3 from = Eye(camera).GetTransform().Position();
  // The place only sets the direction; a cast goes on past it up to its maximum distance.
  return {from, (worldPos - from).Normalized()};
}

bool ZunaRay::RaycastByScreenPos(const Camera& camera, const Vector3& screenPos, Hit& hit, LayerMask layerMask) {
  return RaycastByScreenPos(camera, screenPos, hit, Eye(camera).farClipPlane, layerMask);
}
bool ZunaRay::RaycastByScreenPos(const Camera& camera, const Vector3& screenPos, Hit& hit, float maxDistance,
                                 LayerMask layerMask) {
  return Cast(RayByScreenPos(camera, screenPos), hit, maxDistance, layerMask);
}
bool ZunaRay::RaycastByViewPort(const Camera& camera, const Vector3& viewPort, Hit& hit, LayerMask layerMask) {
  return RaycastByViewPort(camera, viewPort, hit, Eye(camera).farClipPlane, layerMask);
}
bool ZunaRay::RaycastByViewPort(const Camera& camera, const Vector3& viewPort, Hit& hit, float maxDistance,
                                LayerMask layerMask) {
  return Cast(RayByViewPort(camera, viewPort), hit, maxDistance, layerMask);
}

ZunaRay::Collider ZunaRay::RaycastByScreenPos(const Camera& camera, const Vector3& screenPos, LayerMask layerMask) {
  return RaycastByScreenPos(camera, screenPos, Eye(camera).farClipPlane, layerMask);
}
ZunaRay::Collider ZunaRay::RaycastByScreenPos(const Camera& camera, const Vector3& screenPos, float maxDistance,
                                              LayerMask layerMask) {
  return Raycast(RayByScreenPos(camera, screenPos), maxDistance, layerMask);
}
ZunaRay::Collider ZunaRay::RaycastByViewPort(const Camera& camera, const Vector3& viewPort, LayerMask layerMask) {
  return RaycastByViewPort(camera, viewPort, Eye(camera).farClipPlane, layerMask);
}
ZunaRay::Collider ZunaRay::RaycastByViewPort(const Camera& camera, const Vector3& viewPort, float maxDistance,
                                             LayerMask layerMask) {
  return Raycast(RayByViewPort(camera, viewPort), maxDistance, layerMask);
}
ZunaRay::Collider ZunaRay::RaycastByWorldPos(const Camera& camera, const Vector3& worldPos, LayerMask layerMask) {
  return RaycastByWorldPos(camera, worldPos, Eye(camera).farClipPlane, layerMask);
}
ZunaRay::Collider ZunaRay::RaycastByWorldPos(const Camera& camera, const Vector3& worldPos, float maxDistance,
                                             LayerMask layerMask) {
  return Raycast(RayByWorldPos(camera, worldPos), maxDistance, layerMask);
}
ZunaRay::Collider ZunaRay::Raycast(const Ray& ray, float maxDistance, LayerMask layerMask) {
  Hit hit;
  return Cast(ray, hit, maxDistance, layerMask) ? hit.collider : nullptr;
}
ZunaRay::Collider ZunaRay::Raycast(const Ray& ray, LayerMask layerMask) {
  return Raycast(ray, Engine::Endless, layerMask);
}

Vector3 ZunaRay::GetWorldPosByX(const Ray& cameraRay, float worldPosX) {
  return Crossing(cameraRay, &Vector3::x, worldPosX);
}
Vector3 ZunaRay::GetWorldPosByY(const Ray& cameraRay, float worldPosY) {
  return Crossing(cameraRay, &Vector3::y, worldPosY);
}
Vector3 ZunaRay::GetWorldPosByZ(const Ray& cameraRay, float worldPosZ) {
  return Crossing(cameraRay, &Vector3::z, worldPosZ);
}

bool ZunaRay::IsRayInTargetBounds(const Ray& ray, const Transform& target, const Engine::Bounds& bounds) {
  // Only the centre follows the target. The size is taken as it is, along the world's axes.
  const Vector3 center = target->ToWorld(bounds.Center()), half = bounds.Size() * 0.5f;
  // Starting at 0 leaves out what lies behind the origin, and lets a ray that starts inside the
  // box count.
  float enters = 0, leaves = Engine::Endless;
  for (const auto part : {&Vector3::x, &Vector3::y, &Vector3::z}) {
    const float place = center.*part - ray.origin.*part, way = ray.direction.*part;
    if (way == 0) {
      // A ray parallel to these two faces stays between them or never gets there; handling it here
      // also avoids dividing by zero.
      if (std::abs(place) > half.*part) return false;
      continue;
    }
    // With a negative direction the far face comes out first, hence the sorting: place -10, half
    // 1, way -1 gives 11 and 9, so the ray is between the faces from 9 to 11.
    const auto [first, last] = std::minmax({(place - half.*part) / way, (place + half.*part) / way});
    enters = std::max(enters, first);
    leaves = std::min(leaves, last);
  }
  // The ray meets the box if it is between all three pairs of faces at once: 9 to 11 on x and 12
  // to 14 on y leave 12 > 11, a miss.
  return enters <= leaves;
}

Vector3 ZunaRay::ConvertCameraPos(const Vector3& fromPos, const Camera& fromCamera, const Camera& toCamera) {
  // The depth from the first camera travels along as the z of the screen place and becomes the
  // depth under the second.
  return toCamera->ScreenToWorld(fromCamera->WorldToScreen(fromPos));
}

}  // namespace Brisel
