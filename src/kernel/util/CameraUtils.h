#pragma once

// Copies of cameras, and how far a camera may move before it shows what lies beyond the scene's edges.

#include <limits>
#include <vector>

#include "engine/values/Vector.h"
#include "engine/world/Ref.h"

namespace Engine {
class Camera;
class Transform;
}  // namespace Engine

namespace Quillo {

// x or y is the edge, z the depth at which it lies.
struct Edges {
  Engine::Vector3 left;
  Engine::Vector3 right;
  Engine::Vector3 top;
  Engine::Vector3 bottom;
};

class CameraUtils {
 public:
  using Camera = Engine::Camera;
  static constexpr float OwnZ = std::numeric_limits<float>::infinity();

  static Engine::Ref<Camera> CloneCamera(const Engine::Ref<Camera>& original);
  static std::vector<Engine::Ref<Camera>> CloneCameras(const std::vector<Engine::Ref<Camera>>& originals);
  static Engine::Ref<Camera> CloneMainCamera();

  // Half of what the camera sees at that depth, for a camera that stands at its own z or another.
  static Engine::Vector3 GetViewportCenterInWorldPoint(const Camera& camera, float targetZ, float cameraZ = OwnZ);
  static Engine::Vector3 GetScreenCenterInWorldPoint(const Camera& camera);

  static float GetLeftMostCameraPosInScene(const Camera& camera, const Engine::Vector3& leftEdge, float cameraZ = OwnZ);
  static float GetRightMostCameraPosInScene(const Camera& camera, const Engine::Vector3& rightEdge,
                                            float cameraZ = OwnZ);
  static float GetTopMostCameraPosInScene(const Camera& camera, const Engine::Vector3& topEdge, float cameraZ = OwnZ);
  static float GetBottomMostCameraPosInScene(const Camera& camera, const Engine::Vector3& bottomEdge,
                                             float cameraZ = OwnZ);

  // The nearest place from which the view stays inside. In a scene smaller than the view the left and lower edges win.
  static Engine::Vector2 GetAdjustedWorldCenterPoint(const Camera& camera, const Edges& rect, float x, float y);
  static void FixCameraToBoundries(const Camera& camera, Engine::Transform& cameraTransform, const Edges& bounds,
                                   bool allowHorizontalMove, bool allowVerticalMove);
};

}  // namespace Quillo
