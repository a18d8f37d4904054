#pragma once

// Whether a finger touches what stands in the scene or on the interface, and where. Places on the screen are pixels
// from the lower left. An answer without a hit has no collider.

#include <vector>

#include "engine/physics/Collider.h"

namespace Engine {
class Camera;
}

namespace Brisel {

class QbCollider {
 public:
  using Camera = Engine::Ref<Engine::Camera>;
  using Collider = Engine::Ref<Engine::Collider>;
  using Vector3 = Engine::Vector3;

  // The nearest thing under the finger, or at a part of the main camera's view (0 to 1).
  static Engine::RayHit GetTouchHit();
  static Engine::RayHit GetTouchHit(const Vector3& ScreenPos);

  // Against one collider alone. The main camera reaches 100 far, a given one 1000.
  static Engine::RayHit GetColliderHit(const Collider& pCollider, const Vector3& ScreenPos);
  static Engine::RayHit GetColliderHit(const Camera& camera, const Collider& pCollider, const Vector3& ScreenPos);
  static Vector3 GetColliderPos(const Collider& pCollider, const Vector3& ScreenPos);  // nothing without a hit
  static Vector3 GetColliderPos(const Camera& camera, const Collider& pCollider, const Vector3& ScreenPos);

  static bool GetHitEnable(const Collider& pCollider, const Vector3& ScreenPos, const Camera& camera);
  static bool GetHitEnable(const Collider& pCollider, const Vector3& ScreenPos);
  static bool IsTouchCollider(const Camera& _camera, const Collider& pCollider);
  static bool IsTouchCollider(const Camera& _camera, const Collider& pCollider, const Vector3& screenPosition);
  static bool IsTouchUICollider(const Collider& collider, const Vector3& UIWordPosition);  // a place in the world

  // All that lie at a place, the nearest first.
  static std::vector<Engine::RayHit> GetHitList(const Vector3& ScreenPos);
  template <class T>
  static std::vector<Engine::RayHit> GetHitList(const Vector3& ScreenPos) {
    std::vector<Engine::RayHit> hits = GetHitList(ScreenPos);
    std::erase_if(hits, [](const Engine::RayHit& hit) { return !hit.collider->Get<T>(); });
    return hits;
  }

  template <class T>
  static Engine::Ref<T> GetComponent(const Camera& camera, const Vector3& ScreenPos) {
    const Engine::RayHit hit = Nearest(camera, ScreenPos);
    return hit ? hit.collider->Get<T>() : nullptr;
  }
  template <class T>
  static std::vector<Engine::Ref<T>> GetComponents(const Camera& camera, const Vector3& ScreenPos) {
    std::vector<Engine::Ref<T>> found;
    for (const Engine::RayHit& hit : All(camera, ScreenPos))
      if (const Engine::Ref<T> component = hit.collider->Get<T>()) found.push_back(component);
    return found;
  }

 private:
  static Engine::RayHit Nearest(const Camera& camera, const Vector3& screenPos);
  static std::vector<Engine::RayHit> All(const Camera& camera, const Vector3& screenPos);
};

// The game has no keys.
class QbInput {
 public:
  static bool GetKeyDown(int /*code*/) { return false; }
  static bool Test() { return false; }
};

}  // namespace Brisel
