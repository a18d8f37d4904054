#pragma once

// Rays from a camera through a place on the screen, in its view (0 to 1) or in the world, and what they hit. The camera
// may always be left out, or be none: then it is the main one. So may the length: then it is as far as the camera sees.
//
//   ZunaRay::RaycastByScreenPos(finger, layers)

#include "engine/physics/Collider.h"

namespace Engine {
class Camera;
struct Bounds;
}  // namespace Engine

namespace Brisel {

class ZunaRay {
 public:
  using Camera = Engine::Ref<Engine::Camera>;
  using Collider = Engine::Ref<Engine::Collider>;
  using Hit = Engine::RayHit;
  using Ray = Engine::Ray;
  using Transform = Engine::Ref<Engine::Transform>;
  using Vector3 = Engine::Vector3;
  using LayerMask = std::uint32_t;  // a bit each

  static Ray RayByScreenPos(const Camera& camera, const Vector3& screenPos);
  static Ray RayByScreenPos(const Vector3& screenPos) { return RayByScreenPos(nullptr, screenPos); }
  static Ray RayByViewPort(const Camera& camera, const Vector3& virePort);
  static Ray RayByViewPort(const Vector3& virePort) { return RayByViewPort(nullptr, virePort); }
  // Towards the camera's own place it has no direction, and hits nothing.
  static Ray RayByWorldPos(const Camera& camera, const Vector3& worldPos);
  static Ray RayByWorldPos(const Vector3& worldPos) { return RayByWorldPos(nullptr, worldPos); }

  // Whether anything is hit, and what is the nearest.
  static bool RaycastByScreenPos(const Camera& camera, const Vector3& screenPos, Hit& hit, LayerMask layerMask);
  static bool RaycastByScreenPos(const Camera& camera, const Vector3& screenPos, Hit& hit, float maxDistance,
                                 LayerMask layerMask);
  static bool RaycastByViewPort(const Camera& camera, const Vector3& viewPort, Hit& hit, LayerMask layerMask);
  static bool RaycastByViewPort(const Camera& camera, const Vector3& viewPort, Hit& hit, float maxDistance,
                                LayerMask layerMask);

  // The nearest collider, or none.
  static Collider RaycastByScreenPos(const Camera& camera, const Vector3& screenPos, LayerMask layerMask);
  static Collider RaycastByScreenPos(const Camera& camera, const Vector3& screenPos, float maxDistance,
                                     LayerMask layerMask);
  static Collider RaycastByViewPort(const Camera& camera, const Vector3& viewPort, LayerMask layerMask);
  static Collider RaycastByViewPort(const Camera& camera, const Vector3& viewPort, float maxDistance,
                                    LayerMask layerMask);
  static Collider RaycastByWorldPos(const Camera& camera, const Vector3& worldPos, LayerMask layerMask);
  static Collider RaycastByWorldPos(const Camera& camera, const Vector3& worldPos, float maxDistance,
                                    LayerMask layerMask);
  static Collider Raycast(const Ray& ray, float maxDistance, LayerMask layerMask);
  static Collider Raycast(const Ray& ray, LayerMask layerMask);  // without end

  template <class... Rest>
  static auto RaycastByScreenPos(const Vector3& screenPos, Rest&&... rest) {
    return RaycastByScreenPos(Camera(), screenPos, std::forward<Rest>(rest)...);
  }
  template <class... Rest>
  static auto RaycastByViewPort(const Vector3& viewPort, Rest&&... rest) {
    return RaycastByViewPort(Camera(), viewPort, std::forward<Rest>(rest)...);
  }
  template <class... Rest>
  static auto RaycastByWorldPos(const Vector3& worldPos, Rest&&... rest) {
    return RaycastByWorldPos(Camera(), worldPos, std::forward<Rest>(rest)...);
  }

  // Where a ray, or that through a place on the screen, crosses a plane.
  static Vector3 GetWorldPosByX(const Ray& cameraRay, float worldPosX);
  static Vector3 GetWorldPosByY(const Ray& cameraRay, float worldPosY);
  static Vector3 GetWorldPosByZ(const Ray& cameraRay, float worldPosZ);
  static Vector3 GetWorldPosByX(const Camera& camera, const Vector3& screenPos, float worldPosX) {
    return GetWorldPosByX(RayByScreenPos(camera, screenPos), worldPosX);
  }
  static Vector3 GetWorldPosByY(const Camera& camera, const Vector3& screenPos, float worldPosY) {
    return GetWorldPosByY(RayByScreenPos(camera, screenPos), worldPosY);
  }
  static Vector3 GetWorldPosByZ(const Camera& camera, const Vector3& screenPos, float worldPosZ) {
    return GetWorldPosByZ(RayByScreenPos(camera, screenPos), worldPosZ);
  }
  static Vector3 GetWorldPosByX(const Vector3& screenPos, float worldPosX) {
    return GetWorldPosByX(nullptr, screenPos, worldPosX);
  }
  static Vector3 GetWorldPosByY(const Vector3& screenPos, float worldPosY) {
    return GetWorldPosByY(nullptr, screenPos, worldPosY);
  }
  static Vector3 GetWorldPosByZ(const Vector3& screenPos, float worldPosZ) {
    return GetWorldPosByZ(nullptr, screenPos, worldPosZ);
  }

  // A box that goes along with the target, but neither turns nor grows with it.
  static bool IsRayInTargetBounds(const Ray& ray, const Transform& target, const Engine::Bounds& bounds);

  // The place in the world of one camera that shows where another camera shows the given one.
  static Vector3 ConvertCameraPos(const Vector3& fromPos, const Camera& fromCamera, const Camera& toCamera);
};

}  // namespace Brisel
