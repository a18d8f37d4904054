#include "engine/canvas/ScrollView.h"

#include <algorithm>
#include <cmath>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Mask.h"
#include "engine/canvas/ScrollBar.h"
#include "engine/world/World.h"

namespace Engine {
namespace {

constexpr float LeastSpeed = 1;

// The further it is pulled over its end, the less it follows.
float Stretch(float beyond, float room) {
  return (1 - 1 / (std::abs(beyond) * 0.55f / std::max(room, 1.f) + 1)) * room * (beyond < 0 ? -1.f : 1.f);
}

// A spring without swing that takes about `time` to its target.
float Spring(float from, float to, float& speed, float time, float passed) {
  const float stiffness = 2 / std::max(time, 0.0001f), x = stiffness * passed;
  const float fade = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
  const float way = from - to, push = (speed + stiffness * way) * passed;
  speed = (speed - stiffness * push) * fade;
  const float next = to + (way + push) * fade;
  if ((to - from > 0) == (next > to)) return speed = 0, to;
  return next;
}

float Back(float low, float high, float roomLow, float roomHigh, bool highFirst) {
  const float atLow = roomLow - low, atHigh = roomHigh - high;
  if (highFirst) return atHigh > 0.001f ? atHigh : std::min(atLow, 0.f);
  return atLow < -0.001f ? atLow : std::max(atHigh, 0.f);
}

Vector2 PlaceIn(const RectTransform& frame, const PointerEvent& event) {
  const Ref<Canvas> canvas = frame.Object().GetAbove<Canvas>();
  return canvas ? frame.FromWorld(canvas->ToWorld(event.position)) : Vector3(event.position);
}

}  // namespace

RectTransform& ScrollView::Viewport() const {
  Transform* parent = content_ ? content_->Parent() : nullptr;
  return dynamic_cast<RectTransform&>(parent ? *parent : GetTransform());
}

void ScrollView::SetContent(const Ref<RectTransform>& content) {
  content_ = content;
  velocity_ = {};
  if (content_) Settle();
}

void ScrollView::WhenCreated() {
  if (!content_ && GetTransform().ChildCount() > 0) content_ = GetTransform().Child(0).As<RectTransform>();
  if (content_) Settle();
}

void ScrollView::Settle() {
  GameObject& frame = Viewport().Object();
  if (!frame.Get<Mask>()) frame.Add<Mask>();
  lastPosition_ = content_->AnchoredPosition();
  if (horizontalBar_) horizontalBar_->SetView(this);
  if (verticalBar_) verticalBar_->SetView(this);
}

void ScrollView::WhenDisabled() {
  OnEndDrag(nullptr);
  velocity_ = {};
}

Rect ScrollView::ContentBounds() const {
  const Rect own = content_->GetRect();
  const Vector2 scale = content_->LocalScale(), place = content_->LocalPosition();
  Rect bounds = {place.x + own.x * scale.x, place.y + own.y * scale.y, own.width * scale.x, own.height * scale.y};
  // Short content keeps to the side of its pivot.
  const Vector2 missing = Viewport().Size() - bounds.Size(), pivot = content_->Pivot();
  if (missing.x > 0) bounds = {bounds.x - missing.x * pivot.x, bounds.y, bounds.width + missing.x, bounds.height};
  if (missing.y > 0) bounds = {bounds.x, bounds.y - missing.y * pivot.y, bounds.width, bounds.height + missing.y};
  return bounds;
}

Vector2 ScrollView::Overshoot(Vector2 moved) const {
  if (movement == Movement::Unrestricted) return {};
  const Rect room = Viewport().GetRect(), now = ContentBounds();
  const Vector2 low = now.Min() + moved, high = now.Max() + moved;
  return {horizontal ? Back(low.x, high.x, room.x, room.Max().x, false) : 0,
          vertical ? Back(low.y, high.y, room.y, room.Max().y, true) : 0};
}

void ScrollView::MoveTo(Vector2 position) {
  const Vector2 now = content_->AnchoredPosition();
  content_->SetAnchoredPosition({horizontal ? position.x : now.x, vertical ? position.y : now.y});
}

Vector2 ScrollView::NormalizedPosition() const {
  if (!content_) return {};
  const Rect room = Viewport().GetRect(), bounds = ContentBounds();
  const auto part = [](float hidden, float before) {
    if (hidden <= 0.001f) return before > 0.001f ? 1.f : 0.f;
    return before / hidden;
  };
  return {part(bounds.width - room.width, room.x - bounds.x), part(bounds.height - room.height, room.y - bounds.y)};
}

void ScrollView::SetNormalizedPosition(Vector2 position) {
  if (!content_) return;
  const Rect room = Viewport().GetRect(), bounds = ContentBounds();
  const Vector2 hidden = bounds.Size() - room.Size();
  const Vector2 corner = room.Min() - position * hidden;
  MoveTo(content_->AnchoredPosition() + corner - bounds.Min());
  velocity_ = {};
}

void ScrollView::OnPotentialDrag(PointerData) { velocity_ = {}; }

// A drag across the only way this one scrolls goes to a scroll view around it.
Ref<ScrollView> ScrollView::OtherFor(const PointerEvent& event) const {
  const Vector2 way = event.position - event.pressPosition;
  const bool across = std::abs(way.x) > std::abs(way.y);
  if (way == Vector2() || (across ? horizontal : vertical)) return nullptr;
  const GameObject* parent = Object().Parent();
  const Ref<ScrollView> other = parent ? parent->GetAbove<ScrollView>() : nullptr;
  return other && (across ? other->horizontal : other->vertical) ? other : nullptr;
}

void ScrollView::OnBeginDrag(PointerData event) {
  if (!event || !content_ || !IsActiveAndEnabled() || (finger_ != 0 && finger_ != event->finger)) return;
  finger_ = event->finger;
  velocity_ = {};
  if ((other_ = OtherFor(*event))) return other_->OnBeginDrag(event);
  dragStart_ = PlaceIn(Viewport(), *event);
  contentStart_ = content_->AnchoredPosition();
}

void ScrollView::OnDrag(PointerData event) {
  if (!event || event->finger != finger_ || !content_) return;
  if (other_) return other_->OnDrag(event);
  Vector2 position = contentStart_ + PlaceIn(Viewport(), *event) - dragStart_;
  const Vector2 back = Overshoot(position - content_->AnchoredPosition());
  position += back;
  if (movement == Movement::Elastic) {
    const Vector2 room = Viewport().Size();
    position -= {back.x != 0 ? Stretch(back.x, room.x) : 0, back.y != 0 ? Stretch(back.y, room.y) : 0};
  }
  MoveTo(position);
}

void ScrollView::OnEndDrag(PointerData event) {
  if (event && event->finger != finger_) return;
  finger_ = 0;
  if (const Ref<ScrollView> other = std::exchange(other_, nullptr)) other->OnEndDrag(event);
}

void ScrollView::OnWheel(float steps) {
  constexpr float Push = 300;  // canvas units a second; it glides on for about half of them
  velocity_ += vertical ? Vector2(0, -steps * Push) : Vector2(steps * Push, 0);
}

Vector2 ScrollView::Glide(Vector2 position, float time) {
  const Vector2 back = Overshoot({});
  const auto glide = [&](float& place, float& speed, float beyond) {
    if (movement == Movement::Elastic && beyond != 0) {
      place = Spring(place, place + beyond, speed, elasticity, time);
    } else {
      speed = inertia ? speed * std::pow(deceleration, time) : 0;
      place += speed * time;
    }
    if (std::abs(speed) < LeastSpeed) speed = 0;
  };
  glide(position.x, velocity_.x, back.x);
  glide(position.y, velocity_.y, back.y);
  return movement == Movement::Clamped ? position + Overshoot(position - content_->AnchoredPosition()) : position;
}

void ScrollView::LateEachFrame() {
  const float time = TheWorld().UnscaledFrameTime();
  if (!content_ || time <= 0) return;
  if (finger_ != 0 && !other_) {
    const Vector2 speed = (content_->AnchoredPosition() - lastPosition_) / time;
    velocity_ = Lerp(velocity_, inertia ? speed : Vector2(), std::min(1.f, time * 10));
  } else if (velocity_ != Vector2() || Overshoot({}) != Vector2()) {
    MoveTo(Glide(content_->AnchoredPosition(), time));
  }
  const Rect bounds = ContentBounds();
  if (content_->AnchoredPosition() == lastPosition_ && bounds == lastBounds_) return;
  lastPosition_ = content_->AnchoredPosition();
  lastBounds_ = bounds;
  ShowBars();
  onValueChanged.Raise(NormalizedPosition());
}

void ScrollView::ShowBars() {
  const Vector2 room = Viewport().Size(), size = ContentBounds().Size(), position = NormalizedPosition();
  if (horizontalBar_) horizontalBar_->Show(position.x, room.x / size.x);
  if (verticalBar_) verticalBar_->Show(position.y, room.y / size.y);
}

void ScrollView::Fields(Archive& fields) {
  fields("content", content_)("horizontal", horizontal)("vertical", vertical)("movement", movement);
  fields("elasticity", elasticity)("inertia", inertia)("deceleration", deceleration);
  fields("horizontalBar", horizontalBar_)("verticalBar", verticalBar_);
}

}  // namespace Engine
