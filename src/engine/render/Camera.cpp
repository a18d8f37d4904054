#include "engine/render/Camera.h"

#include <algorithm>

#include "engine/device/Window.h"
#include "engine/render/CameraPicture.h"
#include "engine/render/RenderTexture.h"
#include "engine/world/Transform.h"

namespace Engine {
namespace {

std::vector<Camera*> enabled;

Matrix4 Perspective(float fieldOfView, float aspect, float near, float far) {
  const float up = 1 / std::tan(fieldOfView * Radians / 2);
  return {{up / aspect, 0, 0, 0, 0, up, 0, 0, 0, 0, (far + near) / (near - far), -1, 0, 0,
           2 * far * near / (near - far), 0}};
}

Matrix4 Parallel(float halfHeight, float aspect, float near, float far) {
  return {{1 / (halfHeight * aspect), 0, 0, 0, 0, 1 / halfHeight, 0, 0, 0, 0, 2 / (near - far), 0, 0, 0,
           (far + near) / (near - far), 1}};
}

}  // namespace

std::span<const EnumName> NamesOf(ClearFlags) { return ReadNames<ClearFlags>(); }

Ref<Camera> Camera::Main() {
  for (Camera* camera : enabled)
    if (camera->Object().Tag() == "MainCamera") return camera;
  return nullptr;
}

std::vector<Ref<Camera>> Camera::All() {
  std::vector<Ref<Camera>> cameras(enabled.begin(), enabled.end());
  std::ranges::stable_sort(cameras, {}, [](const Ref<Camera>& camera) { return camera->depth; });
  return cameras;
}

void Camera::WhenEnabled() {
  Component::WhenEnabled();
  enabled.push_back(this);
}
void Camera::WhenDisabled() {
  Component::WhenDisabled();
  std::erase(enabled, this);
}

void Camera::SetTargetTexture(const Ref<RenderTexture>& target) { target_ = target; }
void Camera::Render() { DrawCamera(*this); }

Rect Camera::PixelRect() const {
  const Vector2 size = target_ ? target_->Size() : Window::Size();
  const float left = std::round(viewport.x * size.x), bottom = std::round(viewport.y * size.y);
  return {left, bottom, std::round((viewport.x + viewport.width) * size.x) - left,
          std::round((viewport.y + viewport.height) * size.y) - bottom};
}

float Camera::Aspect() const {
  if (aspect_ > 0) return aspect_;
  const Rect pixels = PixelRect();
  return pixels.height > 0 ? pixels.width / pixels.height : 1;
}

Matrix4 Camera::WorldToCamera() const {
  if (worldToCamera_) return *worldToCamera_;
  const Transform& transform = GetTransform();
  Matrix4 matrix = Matrix4::Place(transform.Position(), transform.Rotation(), {1, 1, 1}).Inverse();
  for (int column = 0; column < 4; ++column) matrix.m[column * 4 + 2] *= -1;
  return matrix;
}

Matrix4 Camera::Projection() const {
  if (projection_) return *projection_;
  return orthographic ? Parallel(orthographicSize, Aspect(), nearClipPlane, farClipPlane)
                      : Perspective(fieldOfView, Aspect(), nearClipPlane, farClipPlane);
}

void Camera::SetWorldToCamera(const Matrix4& matrix) { worldToCamera_ = matrix; }
void Camera::SetProjection(const Matrix4& matrix) { projection_ = matrix; }
void Camera::ResetMatrices() {
  worldToCamera_.reset();
  projection_.reset();
}

Vector3 Camera::WorldToViewport(const Vector3& point) const {
  const Vector3 seen = WorldToCamera().Point(point);
  const Vector4 place = Projection() * Vector4{seen.x, seen.y, seen.z, 1};
  const float w = place.w != 0 ? place.w : 1;
  return {place.x / w / 2 + 0.5f, place.y / w / 2 + 0.5f, -seen.z};
}

Vector3 Camera::ViewportToWorld(const Vector3& point) const {
  const Matrix4 projection = Projection();
  const Vector4 deep = projection * Vector4{0, 0, -point.z, 1};
  const float w = deep.w != 0 ? deep.w : 1;
  const Vector4 seen = projection.Inverse() * Vector4{(point.x * 2 - 1) * w, (point.y * 2 - 1) * w, deep.z, w};
  return WorldToCamera().Inverse().Point(Vector3(seen.x, seen.y, seen.z) / (seen.w != 0 ? seen.w : 1));
}

Vector3 Camera::ScreenToViewport(const Vector3& point) const {
  const Rect pixels = PixelRect();
  return {(point.x - pixels.x) / pixels.width, (point.y - pixels.y) / pixels.height, point.z};
}
Vector3 Camera::ViewportToScreen(const Vector3& point) const {
  const Rect pixels = PixelRect();
  return {pixels.x + point.x * pixels.width, pixels.y + point.y * pixels.height, point.z};
}
Vector3 Camera::WorldToScreen(const Vector3& point) const { return ViewportToScreen(WorldToViewport(point)); }
Vector3 Camera::ScreenToWorld(const Vector3& point) const { return ViewportToWorld(ScreenToViewport(point)); }

Ray Camera::ViewportToRay(Vector2 point) const {
  const Vector3 from = ViewportToWorld({point.x, point.y, nearClipPlane});
  const Vector3 to = ViewportToWorld({point.x, point.y, nearClipPlane + 1});
  return {from, (to - from).Normalized()};
}
Ray Camera::ScreenToRay(Vector2 pixel) const { return ViewportToRay(ScreenToViewport(pixel)); }

void Camera::CopyFrom(const Camera& other) {
  clearFlags = other.clearFlags;
  backgroundColor = other.backgroundColor;
  orthographic = other.orthographic;
  orthographicSize = other.orthographicSize;
  fieldOfView = other.fieldOfView;
  nearClipPlane = other.nearClipPlane;
  farClipPlane = other.farClipPlane;
  depth = other.depth;
  cullingMask = other.cullingMask;
  viewport = other.viewport;
  invertCulling = other.invertCulling;
  target_ = other.target_;
  aspect_ = other.aspect_;
  worldToCamera_ = other.worldToCamera_;
  projection_ = other.projection_;
}

void Camera::Fields(Archive& fields) {
  Component::Fields(fields);
  auto mask = static_cast<std::int64_t>(cullingMask);
  fields("clearFlags", clearFlags)("backgroundColor", backgroundColor)("orthographic", orthographic);
  fields("orthographicSize", orthographicSize)("fieldOfView", fieldOfView);
  fields("nearClipPlane", nearClipPlane)("farClipPlane", farClipPlane)("depth", depth);
  fields("cullingMask", mask)("viewport", viewport);
  cullingMask = static_cast<std::uint32_t>(mask);
}

}  // namespace Engine
