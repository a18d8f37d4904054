#include "engine/canvas/Elements.h"

#include <algorithm>
#include <unordered_map>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/Mask.h"
#include "engine/render/Renderer.h"

namespace Engine {
namespace {

enum class Part { Other, Graphic, Group, Mask, Renderer };

// Asked for every component in every frame, so each class is looked at once.
Part PartOf(const Component& component) {
  static std::unordered_map<const Type*, Part> known;
  const auto [place, isNew] = known.try_emplace(&component.GetType(), Part::Other);
  if (!isNew) return place->second;
  if (dynamic_cast<const Graphic*>(&component)) place->second = Part::Graphic;
  if (dynamic_cast<const CanvasGroup*>(&component)) place->second = Part::Group;
  if (dynamic_cast<const Mask*>(&component)) place->second = Part::Mask;
  if (dynamic_cast<const Renderer*>(&component)) place->second = Part::Renderer;
  return place->second;
}

struct Walker {
  const Canvas& canvas;
  FunctionRef<const Element&> visit;

  void Walk(const Transform& transform, ElementPlace place) {
    const GameObject& object = transform.Object();
    if (!object.IsActiveSelf()) return;
    for (Component* component : object.Components()) {  // first: a group also counts for its own object
      if (PartOf(*component) != Part::Group || !component->IsEnabled()) continue;
      const auto& group = static_cast<const CanvasGroup&>(*component);
      place.alpha *= group.alpha;
      place.hits &= group.takesHits;
    }
    for (Component* component : object.Components()) {
      if (component == &transform || !component->IsEnabled()) continue;
      switch (PartOf(*component)) {
        case Part::Mask:
          place.clip = Overlap(place.clip, BoundsOn(canvas, static_cast<const RectTransform&>(transform)));
          break;
        case Part::Graphic:
          visit({static_cast<Graphic*>(component), nullptr, place});
          break;
        case Part::Renderer:
          visit({nullptr, static_cast<Renderer*>(component), place});
          break;
        case Part::Group:
        case Part::Other:
          break;
      }
    }
    if (place.clip.width <= 0 || place.clip.height <= 0) return;
    for (const Transform* child : transform.Children()) Walk(*child, place);
  }
};

}  // namespace

void WalkElements(const Canvas& canvas, FunctionRef<const Element&> visit) {
  const RectTransform& ground = canvas.Rectangle();
  Walker{canvas, visit}.Walk(ground, {1, true, ground.GetRect()});
}

Rect Overlap(const Rect& one, const Rect& other) {
  const float left = std::max(one.x, other.x), bottom = std::max(one.y, other.y);
  return {left, bottom, std::max(0.f, std::min(one.Max().x, other.Max().x) - left),
          std::max(0.f, std::min(one.Max().y, other.Max().y) - bottom)};
}

Rect BoundsOn(const Canvas& canvas, const RectTransform& rectangle) {
  Vector3 corners[4];
  rectangle.WorldCorners(corners);
  const Matrix4 toCanvas = canvas.GetTransform().Matrix().Inverse();
  Vector2 low = toCanvas.Point(corners[0]), high = low;
  for (const Vector3& corner : corners) {
    const Vector2 place = toCanvas.Point(corner);
    low = {std::min(low.x, place.x), std::min(low.y, place.y)};
    high = {std::max(high.x, place.x), std::max(high.y, place.y)};
  }
  return {low.x, low.y, high.x - low.x, high.y - low.y};
}

}  // namespace Engine
