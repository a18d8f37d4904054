/*
 * Copies cameras and keeps a camera's view within the edges of a scene. The limits rest on
 * GetViewportCenterInWorldPoint, which gives half the size of the view at a depth; the four edge
 * functions move an edge inwards by that much. GetAdjustedWorldCenterPoint clamps a place between
 * them, and FixCameraToBoundries applies the result to a transform.
 */
#include "kernel/util/CameraUtils.h"

#include "engine/render/Camera.h"
#include "engine/world/Transform.h"
#include "engine/world/World.h"

namespace Quillo {

using Engine::Ref;
using Engine::Vector2;
using Engine::Vector3;

// The original is dereferenced, so it must not be empty.
Ref<Engine::Camera> CameraUtils::CloneCamera(const Ref<Camera>& original) {
  const Ref<Camera> clone = Engine::Instantiate(original);
  clone->CopyFrom(*original);
  clone->original = original;
  clone->Object().SetName(original->ObjectName() + "_clone");
  return clone;
}

std::vector<Ref<Engine::Camera>> CameraUtils::CloneCameras(const std::vector<Ref<Camera>>& originals) {
  std::vector<Ref<Camera>> clones;
  for (const Ref<Camera>& original : originals) clones.push_back(CloneCamera(original));
  return clones;
}

Ref<Engine::Camera> CameraUtils::CloneMainCamera() { return CloneCamera(Camera::Main()); }

Vector3 CameraUtils::GetViewportCenterInWorldPoint(const Camera& camera, float targetZ, float cameraZ) {
  // OwnZ is infinity and serves as a mark for the camera's own z, so any finite z can be passed.
  // The distance is a plain difference in z, which suits a camera that looks along that axis.
  const float distance = targetZ - (cameraZ == OwnZ ? camera.GetTransform().Position().z : cameraZ);
  // Half the way between two opposite corners, so a size and not a place: a view from x -3 to 7
  // gives 5.
  return (camera.ViewportToWorld({1, 1, distance}) - camera.ViewportToWorld({0, 0, distance})) * 0.5f;
}

Vector3 CameraUtils::GetScreenCenterInWorldPoint(const Camera& camera) {
  return GetViewportCenterInWorldPoint(camera, 0);
}

float CameraUtils::GetLeftMostCameraPosInScene(const Camera& camera, const Vector3& leftEdge, float cameraZ) {
  // With the edge at -10 and half a width of 5, the camera may go left as far as -5.
  return leftEdge.x + GetViewportCenterInWorldPoint(camera, leftEdge.z, cameraZ).x;
}
float CameraUtils::GetRightMostCameraPosInScene(const Camera& camera, const Vector3& rightEdge, float cameraZ) {
  return rightEdge.x - GetViewportCenterInWorldPoint(camera, rightEdge.z, cameraZ).x;
}
float CameraUtils::GetTopMostCameraPosInScene(const Camera& camera, const Vector3& topEdge, float cameraZ) {
  return topEdge.y - GetViewportCenterInWorldPoint(camera, topEdge.z, cameraZ).y;
}
float CameraUtils::GetBottomMostCameraPosInScene(const Camera& camera, const Vector3& bottomEdge, float cameraZ) {
  return bottomEdge.y + GetViewportCenterInWorldPoint(camera, bottomEdge.z, cameraZ).y;
}

Vector2 CameraUtils::GetAdjustedWorldCenterPoint(const Camera& camera, const Edges& rect, float x, float y) {
  const float left = GetLeftMostCameraPosInScene(camera, rect.left);
  const float bottom = GetBottomMostCameraPosInScene(camera, rect.bottom);
  // The lower limit is applied last and so wins. Edges at -2 and 2 with half a width of 5 give the
  // limits 3 and -3, and x becomes 3.
  return {std::max(left, std::min(x, GetRightMostCameraPosInScene(camera, rect.right))),
          std::max(bottom, std::min(y, GetTopMostCameraPosInScene(camera, rect.top)))};
}

void CameraUtils::FixCameraToBoundries(const Camera& camera, Engine::Transform& cameraTransform, const Edges& bounds,
                                       bool allowHorizontalMove, bool allowVerticalMove) {
  Vector3 place = cameraTransform.Position();
  // The size of the view comes from camera but the place from cameraTransform, so the two should
  // stand at the same z.
  const Vector2 adjusted = GetAdjustedWorldCenterPoint(camera, bounds, place.x, place.y);
  if (allowHorizontalMove) place.x = adjusted.x;
  if (allowVerticalMove) place.y = adjusted.y;
  cameraTransform.SetPosition(place);
}

}  // namespace Quillo
