#include "engine/canvas/EventSystem.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Elements.h"
#include "engine/canvas/EventTrigger.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/PointerInput.h"
#include "engine/device/Console.h"
#include "engine/render/Camera.h"
#include "engine/world/RunState.h"

namespace Engine {
namespace {

EventSystem events;
const ResetsWithRun resets([] { events = {}; });

template <class Handler>
constexpr PointerKind KindOf = PointerKind::Count;
template <>
constexpr PointerKind KindOf<PointerDownHandler> = PointerKind::Down;
template <>
constexpr PointerKind KindOf<PointerUpHandler> = PointerKind::Up;
template <>
constexpr PointerKind KindOf<PointerClickHandler> = PointerKind::Click;
template <>
constexpr PointerKind KindOf<PointerEnterHandler> = PointerKind::Enter;
template <>
constexpr PointerKind KindOf<PointerExitHandler> = PointerKind::Exit;
template <>
constexpr PointerKind KindOf<BeginDragHandler> = PointerKind::BeginDrag;
template <>
constexpr PointerKind KindOf<DragHandler> = PointerKind::Drag;
template <>
constexpr PointerKind KindOf<EndDragHandler> = PointerKind::EndDrag;
template <>
constexpr PointerKind KindOf<DropHandler> = PointerKind::Drop;
template <>
constexpr PointerKind KindOf<SelectHandler> = PointerKind::Select;
template <>
constexpr PointerKind KindOf<DeselectHandler> = PointerKind::Deselect;
template <>
constexpr PointerKind KindOf<UpdateSelectedHandler> = PointerKind::UpdateSelected;

// Whether that component wants such events now.
template <class Handler>
Handler* Listening(Component& component) {
  auto* handler = dynamic_cast<Handler*>(&component);
  if (!handler || !component.IsActiveAndEnabled()) return nullptr;
  const auto* trigger = dynamic_cast<const EventTrigger*>(&component);
  return !trigger || trigger->Takes(KindOf<Handler>) ? handler : nullptr;
}

// The nearest object from there upwards that has a handler.
template <class Handler>
Ref<GameObject> HandlerAbove(const Ref<GameObject>& from) {
  for (GameObject* object = from.Get(); object; object = object->Parent())
    for (Component* component : object->Components())
      if (Listening<Handler>(*component)) return object;
  return nullptr;
}

// An error ends one handler. Handlers may add components to their object, and switch it off.
template <class Handler, class Call>
void Tell(const Ref<GameObject>& object, Call call) {
  if (!object) return;
  const std::vector<Component*> components = object->Components();
  for (Component* component : components) {
    Handler* handler = Listening<Handler>(*component);
    if (!handler) continue;
    try {
      call(*handler);
    } catch (...) {
      LogCaught(component);
    }
  }
}

// What has no area is not hit: an element scaled to nothing, or a turned one that shows its edge.
bool IsHit(const Graphic& graphic, const Ray& ray) {
  Vector3 corners[4];
  graphic.Rectangle().WorldCorners(corners);
  const Vector3 up = corners[1] - corners[0], right = corners[3] - corners[0];
  const Vector3 normal = Vector3::Cross(right, up);
  const float facing = Vector3::Dot(normal, ray.direction), square = Vector3::Dot(normal, normal);
  if (square == 0 || std::abs(facing) < 1e-6f * std::sqrt(square) * ray.direction.Length()) return false;
  const float distance = Vector3::Dot(normal, corners[0] - ray.origin) / facing;
  const Vector3 place = ray.origin + ray.direction * distance - corners[0];
  const auto isWithin = [&](const Vector3& part) {
    const float share = Vector3::Dot(part, normal) / square;
    return share >= 0 && share < 1;
  };
  return isWithin(Vector3::Cross(place, up)) && isWithin(Vector3::Cross(right, place));
}

}  // namespace

EventSystem& TheEventSystem() { return events; }

Ref<Camera> PointerEvent::GetCamera() const {
  const Ref<GameObject>& from = pressed ? pressed : dragged ? dragged : over;
  const Ref<Canvas> canvas = from ? from->GetAbove<Canvas>() : nullptr;
  return canvas ? canvas->GetCamera() : nullptr;
}

Ref<GameObject> EventSystem::ElementAt(Vector2 pixel) {
  const std::vector<Canvas*> canvases = Canvases();
  for (auto canvas = canvases.rbegin(); canvas != canvases.rend(); ++canvas) {
    const Ref<Camera>& camera = (*canvas)->GetCamera();
    if (camera && (!camera->IsActiveAndEnabled() || camera->TargetTexture())) continue;
    const Vector3 world = (*canvas)->ToWorld(pixel);
    const Ray ray = camera ? camera->ScreenToRay(pixel) : Ray{world + Vector3(0, 0, -1), {0, 0, 1}};
    const Vector2 place = (*canvas)->GetTransform().FromWorld(world);
    GameObject* topmost = nullptr;
    WalkElements(**canvas, [&](const Element& element) {
      if (element.graphic && element.place.hits && element.graphic->TakesHits() && element.place.clip.Contains(place) &&
          IsHit(*element.graphic, ray))
        topmost = &element.graphic->Object();
    });
    if (topmost) return topmost;
  }
  return nullptr;
}

Ref<GameObject> EventSystem::ClickedBy(const Ref<GameObject>& element) {
  return HandlerAbove<PointerClickHandler>(element);
}

void EventSystem::SetEnabled(bool enabled) {
  if (enabled_ == enabled) return;
  if (!enabled) {
    for (const auto& [number, event] : std::map(events_)) {
      event->cancelled = true;
      if (event != releasing_) Release(event);
    }
    events_.clear();
    Select(nullptr);
  }
  enabled_ = enabled;
}

bool EventSystem::IsOverInterface(int finger) const {
  const auto known = events_.find(finger);
  return known != events_.end() && known->second->over;
}

void EventSystem::Select(const Ref<GameObject>& object) {
  if (selected_ == object) return;
  const Ref<GameObject> before = std::exchange(selected_, object);
  Tell<DeselectHandler>(before, [](DeselectHandler& handler) { handler.OnDeselect(); });
  Tell<SelectHandler>(object, [](SelectHandler& handler) { handler.OnSelect(); });
}

void EventSystem::Step() {
  if (!enabled_) return;
  const std::vector<Finger> fingers = ThePointers().Fingers();
  ForgetLifted(fingers);
  for (const Finger& finger : fingers) {
    Follow(finger);
    if (!enabled_) return;  // by one of the handlers
  }
  if (!ThePointers().IsDown()) {
    Ref<PointerEvent>& mouse = events_[1];
    if (!mouse) mouse = Make<PointerEvent>();
    Hover(mouse, ThePointers().Position());
    if (const float steps = ThePointers().WheelSteps(); steps != 0)
      Tell<WheelHandler>(HandlerAbove<WheelHandler>(mouse->over),
                         [&](WheelHandler& handler) { handler.OnWheel(steps); });
  }
  Tell<UpdateSelectedHandler>(selected_, [](UpdateSelectedHandler& handler) { handler.OnUpdateSelected(); });
}

void EventSystem::Follow(const Finger& finger) {
  if (finger.down) {
    const auto event = Make<PointerEvent>();
    event->finger = finger.number;
    event->position = event->pressPosition = finger.start;
    if (const Ref<PointerEvent> hover = events_[finger.number]) event->over = hover->over;
    events_[finger.number] = event;
    Hover(event, finger.start);
    Press(event);
  }
  const auto known = events_.find(finger.number);
  if (known == events_.end()) return;  // it was down before the event system was switched on
  const Ref<PointerEvent> event = known->second;
  event->delta = finger.position - event->position;
  const bool moved = event->delta != Vector2();
  Hover(event, finger.position);
  if (moved) Drag(event);
  if (!finger.up) return;
  if (moved) Hover(event, finger.position);  // what is dragged has come along
  event->cancelled = finger.cancelled;
  Release(event);
}

// A finger is over the interface until the frame after it left; the mouse stays.
void EventSystem::ForgetLifted(const std::vector<Finger>& fingers) {
  for (const auto& [number, event] : std::map(events_)) {
    if (number == 1 || std::ranges::find(fingers, number, &Finger::number) != fingers.end()) continue;
    Hover(event, {-1, -1});
    events_.erase(number);
  }
}

// Who lies under the finger, and who hears that it came or left: the element and all it lies in.
void EventSystem::Hover(const Ref<PointerEvent>& event, Vector2 position) {
  event->position = position;
  const Ref<GameObject> before = event->over;
  const Ref<GameObject> over = ElementAt(position);
  if (before == over) return;
  event->over = over;
  const auto isAround = [](const GameObject& outer, const Ref<GameObject>& inner) {
    return inner && inner->GetTransform().IsBelow(outer.GetTransform());
  };
  for (GameObject* object = before.Get(); object && !isAround(*object, over); object = object->Parent())
    Tell<PointerExitHandler>(object, [&](PointerExitHandler& handler) { handler.OnPointerExit(event); });
  for (GameObject* object = over.Get(); object && !isAround(*object, before); object = object->Parent())
    Tell<PointerEnterHandler>(object, [&](PointerEnterHandler& handler) { handler.OnPointerEnter(event); });
}

bool EventSystem::IsDragged(const Ref<GameObject>& object) const {
  return std::ranges::any_of(events_,
                             [&](const auto& each) { return each.second->dragging && each.second->dragged == object; });
}

void EventSystem::Press(const Ref<PointerEvent>& event) {
  Select(HandlerAbove<SelectHandler>(event->over));
  event->clicked = ClickedBy(event->over);
  event->dragged = HandlerAbove<DragHandler>(event->over);
  event->pressed = HandlerAbove<PointerDownHandler>(event->over);
  if (!event->pressed) event->pressed = event->clicked;
  Tell<PointerDownHandler>(event->pressed, [&](PointerDownHandler& handler) { handler.OnPointerDown(event); });
  Tell<PotentialDragHandler>(event->dragged, [&](PotentialDragHandler& handler) { handler.OnPotentialDrag(event); });
}

void EventSystem::Drag(const Ref<PointerEvent>& event) {
  if (!event->dragged) return;
  if (!event->dragging) {
    if (Distance(event->position, event->pressPosition) < static_cast<float>(dragThreshold_)) return;
    if (IsDragged(event->dragged)) return void(event->clicked = nullptr);  // it follows one finger at a time
    event->dragging = true;
    Tell<BeginDragHandler>(event->dragged, [&](BeginDragHandler& handler) { handler.OnBeginDrag(event); });
    if (event->clicked != event->dragged) event->clicked = nullptr;
    if (event->pressed != event->dragged) {
      const Ref<GameObject> pressed = std::exchange(event->pressed, nullptr);
      Tell<PointerUpHandler>(pressed, [&](PointerUpHandler& handler) { handler.OnPointerUp(event); });
    }
  }
  Tell<DragHandler>(event->dragged, [&](DragHandler& handler) { handler.OnDrag(event); });
}

// Two fingers on one button are one tap: that of the first one that leaves.
void EventSystem::Click(const Ref<PointerEvent>& event) {
  const Ref<GameObject> clicked = event->clicked;
  for (const auto& [number, each] : events_)
    if (each->clicked == clicked) each->clicked = nullptr;
  Tell<PointerClickHandler>(clicked, [&](PointerClickHandler& handler) { handler.OnPointerClick(event); });
}

// List items refuse a click while they are dragged, so the click comes before the end of the drag.
void EventSystem::Release(const Ref<PointerEvent>& event) {
  releasing_ = event;  // a click that switches the events off must not release it again
  Tell<PointerUpHandler>(event->pressed, [&](PointerUpHandler& handler) { handler.OnPointerUp(event); });
  if (!event->cancelled) {
    if (event->clicked && ClickedBy(event->over) == event->clicked) Click(event);
    const bool isOut =
        event->over && event->dragged && !event->over->GetTransform().IsBelow(event->dragged->GetTransform());
    if (event->dragging && isOut)
      Tell<DropHandler>(HandlerAbove<DropHandler>(event->over), [&](DropHandler& handler) { handler.OnDrop(event); });
  }
  if (event->dragging) Tell<EndDragHandler>(event->dragged, [&](EndDragHandler& handler) { handler.OnEndDrag(event); });
  event->pressed = event->clicked = event->dragged = nullptr;
  event->dragging = false;
  releasing_ = nullptr;
}

}  // namespace Engine
