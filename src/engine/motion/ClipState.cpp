#include "engine/motion/ClipState.h"

#include <algorithm>
#include <cmath>

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/RectTransform.h"
#include "engine/device/Console.h"

namespace Engine {
namespace {

using Change = AnimationClip::Change;

// The moment of an event in a given round; every second one runs backwards when it goes to and fro.
double Moment(double time, std::int64_t round, double length, bool toAndFro) {
  return static_cast<double>(round) * length + (toAndFro && round % 2 ? length - time : time);
}

}  // namespace

ClipState::ClipState(std::string name, Ref<AnimationClip> clip) : name_(std::move(name)), clip_(std::move(clip)) {}

void ClipState::SetTime(float seconds) {
  time_ = before_ = seconds;
  atStart_ = timeSet_ = true;
}

void ClipState::Begin() {
  if (!timeSet_) SetTime(speed < 0 ? Length() : 0);
}

WrapMode ClipState::Wrap() const {
  const WrapMode wrap = wrapMode != WrapMode::Default ? wrapMode : clip_ ? clip_->wrapMode : WrapMode::Once;
  return Length() > 0 ? wrap : WrapMode::Once;
}

void ClipState::Advance(float seconds) { time_ += seconds * static_cast<double>(speed); }

bool ClipState::Ended() const { return Wrap() == WrapMode::Once && (speed < 0 ? time_ <= 0 : time_ >= Length()); }

float ClipState::ClipTime() const {
  const double length = Length();
  const WrapMode wrap = Wrap();
  if (wrap != WrapMode::Loop && wrap != WrapMode::PingPong) return static_cast<float>(std::clamp(time_, 0.0, length));
  const double round = std::floor(time_ / length);
  const double inside = time_ - round * length;
  const bool back = wrap == WrapMode::PingPong && std::fmod(round, 2) != 0;
  return static_cast<float>(back ? length - inside : inside);
}

void ClipState::Bind(GameObject& top) {
  top_ = &top;
  targets_.assign(clip_->tracks.size(), {});
  for (std::size_t i = 0; i < targets_.size(); ++i) {
    const AnimationClip::Track& track = clip_->tracks[i];
    Target& target = targets_[i];
    if (i && clip_->tracks[i - 1].object == track.object) {
      target.place = targets_[i - 1].place;
    } else {
      Ref<GameObject> object = track.object.empty() ? Ref<GameObject>(&top) : top.Child(track.object);
      if (!object) object = top.FindBelow(track.object);
      if (object) target.place = &object->GetTransform();
    }
    if (!target.place) continue;
    if (track.change == Change::Color || track.change == Change::Alpha) target.tint = target.place->Get<Tinted>();
    if (track.change == Change::Fade) target.group = target.place->Get<CanvasGroup>();
  }
}

void ClipState::Apply(GameObject& top, float weight) {
  if (!clip_) return;
  const auto gone = [](const Target& each) { return each.place.Gone() || each.tint.Gone() || each.group.Gone(); };
  if (top_ != &top || std::ranges::any_of(targets_, gone)) Bind(top);
  const float time = ClipTime();
  for (std::size_t i = 0; i < targets_.size(); ++i)
    if (targets_[i].place) Write(clip_->tracks[i], targets_[i], clip_->tracks[i].At(time, targets_[i].near), weight);
}

void ClipState::Write(const AnimationClip::Track& track, Target& target, const Vector4& value, float weight) {
  Transform& place = *target.place;
  const auto mixed = [=](const auto& old, const auto& next) { return weight >= 1 ? next : Lerp(old, next, weight); };
  const auto turned = [&](const Quaternion& next) {
    return weight >= 1 ? next : Quaternion::Slerp(place.LocalRotation(), next, weight);
  };
  switch (track.change) {
    case Change::Position:
      return place.SetLocalPosition(mixed(place.LocalPosition(), Vector3(value)));
    case Change::Rotation:
      return place.SetLocalRotation(turned({value.x, value.y, value.z, value.w}));
    case Change::Angles:
      return place.SetLocalRotation(turned(Quaternion::FromAngles(Vector3(value))));
    case Change::Scale:
      return place.SetLocalScale(mixed(place.LocalScale(), Vector3(value)));
    case Change::Anchored:
    case Change::Size: {
      auto* rect = dynamic_cast<RectTransform*>(&place);
      if (!rect) return;
      const Vector2 next = {value.x, value.y};
      if (track.change == Change::Size) return rect->SetSizeDelta(mixed(rect->SizeDelta(), next));
      return rect->SetAnchoredPosition(mixed(rect->AnchoredPosition(), next));
    }
    case Change::Color:
      if (target.tint) target.tint->SetColor(mixed(target.tint->GetColor(), Color{value.x, value.y, value.z, value.w}));
      return;
    case Change::Alpha:
      if (target.tint)
        target.tint->SetColor(target.tint->GetColor().WithAlpha(mixed(target.tint->GetColor().a, value.x)));
      return;
    case Change::Fade:
      if (target.group) target.group->alpha = mixed(target.group->alpha, value.x);
      return;
  }
}

ClipState::Events ClipState::PassedEvents(double from, double to, bool withFrom) const {
  const double length = Length();
  const bool toAndFro = Wrap() == WrapMode::PingPong;
  const bool rounds = toAndFro || Wrap() == WrapMode::Loop;
  const double low = std::min(from, to), high = std::max(from, to);
  const auto first = rounds ? static_cast<std::int64_t>(std::floor(low / length)) : 0;
  const auto last = rounds ? static_cast<std::int64_t>(std::floor(high / length)) : 0;
  Events passed;
  for (std::int64_t round = first; round <= last; ++round)
    for (const AnimationClip::Event& event : clip_->events) {
      const double moment = Moment(event.time, round, length, toAndFro);
      const bool between = to >= from ? moment > from && moment <= to : moment >= to && moment < from;
      if (between || (withFrom && moment == from)) passed.emplace_back(to >= from ? moment : -moment, &event);
    }
  std::ranges::stable_sort(passed, {}, [](const auto& each) { return each.first; });
  return passed;
}

void ClipState::CallEvents(GameObject& top) {
  const double from = std::exchange(before_, time_);
  const bool withFrom = std::exchange(atStart_, false);
  if (!clip_ || clip_->events.empty() || (from == time_ && !withFrom)) return;
  const Ref<AnimationClip> kept = clip_;
  for (const auto& [moment, event] : PassedEvents(from, time_, withFrom)) {
    try {
      top.Call(event->method, event->argument);
    } catch (...) {
      LogCaught(typeid(AnimationClip));
    }
  }
}

}  // namespace Engine
