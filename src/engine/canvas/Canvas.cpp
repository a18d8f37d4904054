#include "engine/canvas/Canvas.h"

#include <algorithm>
#include <cmath>
#include <tuple>

#include "engine/device/Window.h"
#include "engine/render/Camera.h"

namespace Engine {
namespace {

std::vector<Canvas*> all;  // in the order of their creation

}  // namespace

Vector2 ScreenSize() { return Window::Size(); }
float PixelsPerUnit() { return ScreenSize().y / Canvas::Height; }

std::vector<Canvas*> Canvases() {
  std::vector<Canvas*> shown;
  for (Canvas* canvas : all)
    if (canvas->IsActiveAndEnabled() && !canvas->IsPart() && !canvas->GetCamera().Gone()) shown.push_back(canvas);
  const auto place = [](const Canvas* canvas) {
    const Ref<Camera>& camera = canvas->GetCamera();
    return std::tuple(!camera, camera ? camera->depth : 0, !canvas->IsBehind(), canvas->Order());
  };
  std::ranges::stable_sort(shown, {}, place);
  return shown;
}

void FitCanvases() {
  for (Canvas* canvas : all)
    if (canvas->Object().IsActive()) canvas->Fit();
}

RectTransform& Canvas::Rectangle() const { return dynamic_cast<RectTransform&>(GetTransform()); }

bool Canvas::IsPart() const {
  const Transform* parent = GetTransform().Parent();
  return parent && parent->Object().GetAbove<Canvas>();
}

Vector2 Canvas::Size() const { return Rectangle().Size(); }

void Canvas::SetCamera(const Ref<Camera>& camera) {
  camera_ = camera;
  Fit();
}
void Canvas::SetPlaneDistance(float distance) {
  distance_ = distance;
  Fit();
}

void Canvas::Fit() {
  if (IsPart()) return;
  RectTransform& place = Rectangle();
  if (!camera_) {
    const Vector2 screen = ScreenSize();
    place.SetFixedSize({Height * screen.x / screen.y, Height});
    if (place.Position() != Vector3()) place.SetPosition({});
    return;
  }
  const Transform& eye = camera_->GetTransform();
  const float height = camera_->orthographic ? 2 * camera_->orthographicSize
                                             : 2 * distance_ * std::tan(camera_->fieldOfView * Radians / 2);
  const float scale = height / Height;
  place.SetFixedSize({Height * camera_->Aspect(), Height});

  // Sums of floats never end quite where they were: what has not moved must not count as moved.
  const Vector3 position = eye.Position() + eye.Forward() * distance_;
  if (Distance(place.Position(), position) > scale / 100) place.SetPosition(position);
  const Quaternion turn = eye.Rotation(), now = place.Rotation();
  if (std::abs(turn.x * now.x + turn.y * now.y + turn.z * now.z + turn.w * now.w) < 0.9999999f) place.SetRotation(turn);
  const float above = place.Parent() ? place.Parent()->Scale().y : 1;
  const float mine = scale / (above == 0 ? 1 : above);
  if (std::abs(place.LocalScale().y - mine) > mine * 1e-5f) place.SetLocalScale({mine, mine, mine});
}

Vector3 Canvas::ToWorld(Vector2 pixel) const {
  if (!camera_) return (pixel - ScreenSize() / 2) / PixelsPerUnit();
  return camera_->ScreenToWorld({pixel.x, pixel.y, distance_});
}

Vector2 Canvas::ToPixel(const Vector3& world) const {
  if (!camera_) return Vector2(world) * PixelsPerUnit() + ScreenSize() / 2;
  return camera_->WorldToScreen(world);
}

void Canvas::WhenCreated() {
  all.push_back(this);
  Fit();
}

void Canvas::WhenDestroyed() { std::erase(all, this); }

void Canvas::Fields(Archive& fields) {
  fields("camera", camera_)("distance", distance_)("order", order_)("behind", behind_);
}

}  // namespace Engine
