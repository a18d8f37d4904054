#include "engine/canvas/Aim.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Elements.h"
#include "engine/canvas/EventSystem.h"
#include "engine/canvas/Mask.h"
#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"

namespace Engine {
namespace {

bool OnScreen(Vector2 pixel) { return Rect{0, 0, ScreenSize().x, ScreenSize().y}.Contains(pixel); }

std::string Quoted(const GameObject& object) { return '"' + PathOf(object) + '"'; }

// What a finger at that pixel meets instead of the object; none when it meets the object, or what answers for it.
std::string ObstacleAt(const GameObject& object, Vector2 pixel) {
  if (!OnScreen(pixel)) return "lies outside the screen";
  const Ref<GameObject> met = EventSystem::ElementAt(pixel);
  const bool onCanvas = bool(object.GetAbove<Canvas>());
  if (!met) return onCanvas ? "lets fingers through: no element of it takes hits there" : "";
  if (met->GetTransform().IsBelow(object.GetTransform())) return "";
  const Ref<GameObject> answers = EventSystem::ClickedBy(met);
  if (onCanvas && answers && answers == EventSystem::ClickedBy(const_cast<GameObject*>(&object))) return "";
  return "is covered by " + Quoted(*met);
}

// The list, or another frame, that cuts the object off there.
const GameObject* CutOffBy(const GameObject& object, const Canvas& canvas, Vector2 place) {
  for (const GameObject* above = object.Parent(); above && above != &canvas.Object(); above = above->Parent())
    if (above->Get<Mask>() &&
        !BoundsOn(canvas, dynamic_cast<const RectTransform&>(above->GetTransform())).Contains(place))
      return above;
  return nullptr;
}

Aim AimOnCanvas(const GameObject& object, const Canvas& canvas) {
  const Rect place = BoundsOn(canvas, dynamic_cast<const RectTransform&>(object.GetTransform()));
  const Matrix4& matrix = canvas.GetTransform().Matrix();
  Aim middle;
  for (const Vector2 part : {Vector2{0.5f, 0.5f}, {0.25f, 0.5f}, {0.75f, 0.5f}, {0.5f, 0.25f}, {0.5f, 0.75f}}) {
    const Vector2 point = place.Min() + place.Size() * part;
    const Vector2 pixel = canvas.ToPixel(matrix.Point(point));
    const GameObject* frame = CutOffBy(object, canvas, point);
    const std::string obstacle =
        frame ? "is out of sight in " + Quoted(*frame) + "; reveal it first" : ObstacleAt(object, pixel);
    if (obstacle.empty()) return {pixel, ""};
    if (middle.obstacle.empty()) middle = {pixel, obstacle};
  }
  return middle;
}

}  // namespace

std::string PathOf(const GameObject& object) {
  const GameObject* parent = object.Parent();
  return parent ? PathOf(*parent) + "/" + object.Name() : object.Name();
}

Aim AimAt(const GameObject& object) {
  if (!object.IsActive()) return {{}, "is switched off"};
  const Ref<Canvas> canvas = object.GetAbove<Canvas>();
  if (canvas && dynamic_cast<const RectTransform*>(&object.GetTransform())) return AimOnCanvas(object, *canvas);

  const Ref<Camera> camera = Camera::Main();
  if (!camera) return {{}, "stands in the scene, which no camera shows"};
  const Ref<Renderer> body = object.GetBelow<Renderer>();
  const Vector3 seen = camera->WorldToScreen(body ? body->WorldBounds().Center() : object.GetTransform().Position());
  if (seen.z <= 0) return {{}, "stands behind the camera"};
  return {seen, ObstacleAt(object, seen)};
}

}  // namespace Engine
