#include "engine/motion/Tween.h"

#include <algorithm>
#include <memory>
#include <stdexcept>

#include "engine/canvas/RectTransform.h"
#include "engine/device/Console.h"
#include "engine/motion/BezierPath.h"
#include "engine/motion/Room.h"
#include "engine/motion/Tinted.h"
#include "engine/world/RunState.h"
#include "engine/world/World.h"

namespace Engine {
namespace {

enum class Kind { Position, LocalPosition, Anchored, Scale, Angles, LocalAngles, Color, Path, LocalPath, Value };
enum Parts : unsigned { X = 1, Y = 2, Z = 4, W = 8, Whole = 15 };

float& At(Vector4& v, int i) { return i == 0 ? v.x : i == 1 ? v.y : i == 2 ? v.z : v.w; }
Vector4 Four(const Vector3& v) { return {v.x, v.y, v.z, 0}; }

// From one angle to another by the short way; half a turn keeps its direction.
float ShortWay(float from, float to) {
  const float way = std::fmod(to - from, 360.0f);
  return way > 180 ? way - 360 : way < -180 ? way + 360 : way;
}

bool SameTurn(const Quaternion& a, const Quaternion& b) {
  return std::abs(a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w) > 0.999999f;
}

struct Running {
  std::int32_t id = 0;  // 0 when it is over
  Kind kind = Kind::Value;
  unsigned parts = Whole;
  Ref<GameObject> object;
  Ref<Tinted> tinted;
  Vector4 from, to, last;
  Span span;
  bool unscaled = false;
  bool begun = false;
  Ease ease = Ease::Linear;
  int runs = 1;  // still to go, with the present one; negative without end
  bool pingPong = false;
  bool back = false;
  bool facePath = false;
  Ticks turnTime = 0;  // until it faces its path
  Quaternion facing;   // as it began
  BezierPath path;
  std::function<void(float)> each;
  std::function<void()> then;

  Ticks Now() const {
    const Clock& clock = TheWorld().GetClock();
    return unscaled ? clock.unscaled : clock.game;
  }
  bool Turns() const { return kind == Kind::Angles || kind == Kind::LocalAngles; }
  Quaternion Rotation() const {
    const Transform& place = object->GetTransform();
    return kind == Kind::Angles || kind == Kind::Path ? place.Rotation() : place.LocalRotation();
  }

  Vector4 Read() const {
    const Transform& place = object->GetTransform();
    switch (kind) {
      case Kind::Position:
        return Four(place.Position());
      case Kind::LocalPosition:
        return Four(place.LocalPosition());
      case Kind::Anchored: {
        const Vector2 anchored = static_cast<const RectTransform&>(place).AnchoredPosition();
        return {anchored.x, anchored.y, place.LocalPosition().z, 0};
      }
      case Kind::Scale:
        return Four(place.LocalScale());
      case Kind::Angles:
        return Four(place.Angles());
      case Kind::LocalAngles:
        return Four(place.LocalAngles());
      case Kind::Color: {
        const Color color = tinted->GetColor();
        return {color.r, color.g, color.b, color.a};
      }
      default:
        return from;
    }
  }

  void Write(const Vector4& v) {
    Transform& place = object->GetTransform();
    switch (kind) {
      case Kind::Position:
        return place.SetPosition(Vector3(v));
      case Kind::LocalPosition:
        return place.SetLocalPosition(Vector3(v));
      case Kind::Anchored: {
        auto& rect = static_cast<RectTransform&>(place);
        if (const Vector3 local = rect.LocalPosition(); local.z != v.z) rect.SetLocalPosition({local.x, local.y, v.z});
        return rect.SetAnchoredPosition({v.x, v.y});
      }
      case Kind::Scale:
        return place.SetLocalScale(Vector3(v));
      case Kind::Angles:
        return place.SetAngles(Vector3(v));
      case Kind::LocalAngles:
        return place.SetLocalAngles(Vector3(v));
      case Kind::Color:
        return tinted->SetColor({v.x, v.y, v.z, v.w});
      default:
        return;
    }
  }

  void Begin() {
    begun = true;
    from = last = Read();
    facing = Rotation();
  }

  // What the parts that this tween leaves alone are now. Angles read back from a rotation may be others than were
  // written, so they are kept as long as nobody else has turned the object.
  Vector4 Rest() const {
    return Turns() && SameTurn(Rotation(), Quaternion::FromAngles(Vector3(last))) ? last : Read();
  }

  void Apply(float part) {
    const float way = Curve(ease, part);
    if (kind == Kind::Value) return each(way == 1 ? to.x : way == 0 ? from.x : Lerp(from.x, to.x, way));
    if (kind == Kind::Path || kind == Kind::LocalPath) return Follow(way);
    Vector4 value = parts == Whole ? from : Rest();
    for (int i = 0; i < 4; ++i) {
      if (!(parts & (1u << i))) continue;
      const float start = At(from, i), end = At(to, i);
      At(value, i) = way == 1 ? end : way == 0 ? start : start + (Turns() ? ShortWay(start, end) : end - start) * way;
    }
    last = value;
    Write(value);
  }

  void Follow(float way) {
    Transform& place = object->GetTransform();
    const bool local = kind == Kind::LocalPath;
    local ? place.SetLocalPosition(path.At(way)) : place.SetPosition(path.At(way));
    if (!facePath) return;
    const Vector3 heading = path.Heading(way);
    if (heading == Vector3()) return;
    Quaternion turn = Quaternion::Look(back ? -heading : heading);
    if (const Span turning{span.start, turnTime}; !turning.Over(Now()))
      turn = Quaternion::Slerp(facing, turn, Curve(Engine::Ease::InOutSine, turning.Part(Now())));
    local ? place.SetLocalRotation(turn) : place.SetRotation(turn);
  }

  // Answers whether it is over.
  bool Advance() {
    if (!begun) Begin();
    const Ticks now = Now();
    while (span.Over(now)) {
      if (runs > 0) --runs;
      if (runs == 0 || span.length == 0) {
        Apply(back ? 0.0f : 1.0f);
        return true;
      }
      span.start += span.length;
      if (pingPong) back = !back;
    }
    const float part = span.Part(now);
    Apply(back ? 1 - part : part);
    return false;
  }
};

// In the order of their start. Those that are over stay until the end of a step, since their own code may be running,
// and serve again: a tween costs no memory while it runs.
struct All {
  std::vector<std::unique_ptr<Running>> running;
  std::vector<std::unique_ptr<Running>> over;
  std::vector<std::unique_ptr<Running>> free;
  std::int32_t lastId = 0;

  Running* Find(std::int32_t id) const {
    if (id <= 0) return nullptr;
    const auto found = std::find_if(running.rbegin(), running.rend(), [=](const auto& each) { return each->id == id; });
    return found == running.rend() ? nullptr : found->get();
  }
};
All all;
const ResetsWithRun resets([] { all = All(); });

Running& Start(GameObject& object, Kind kind, float seconds) {
  if (all.free.empty()) all.free.push_back(std::make_unique<Running>());
  Running& tween = *all.running.emplace_back(std::move(all.free.back()));
  all.free.pop_back();
  tween.id = all.lastId = all.lastId < 0x7ffffff0 ? all.lastId + 1 : 1;
  tween.kind = kind;
  tween.object = &object;
  tween.span = {tween.Now(), ToTicks(seconds)};
  return tween;
}

std::int32_t StartTo(const TweenTarget& what, Kind kind, const Vector4& to, float seconds, unsigned parts = Whole) {
  Running& tween = Start(what.Object(), kind, seconds);
  tween.to = to;
  tween.parts = parts;
  return tween.id;
}

std::int32_t StartColor(const TweenTarget& what, const Vector4& to, float seconds, unsigned parts) {
  const Ref<Tinted> tinted = what.Object().Get<Tinted>();
  if (!tinted) return -1;
  Running& tween = *all.Find(StartTo(what, Kind::Color, to, seconds, parts));
  tween.tinted = tinted;
  return tween.id;
}

std::int32_t StartPath(const TweenTarget& what, Kind kind, std::vector<Vector3> points, float seconds) {
  BezierPath path(std::move(points));
  Running& tween = Start(what.Object(), kind, seconds);
  tween.path = std::move(path);
  return tween.id;
}

void Step(Running& tween) {
  if (!tween.object || tween.tinted.Gone()) return void(tween.id = 0);
  try {
    if (!tween.Advance() || tween.id == 0) return;
    tween.id = 0;
    if (tween.then) tween.then();
  } catch (...) {
    tween.id = 0;
    LogCaught(typeid(Tween));
  }
}

void StepTweens() {
  const std::size_t count = all.running.size();  // those that start meanwhile have their first step in the next frame
  for (std::size_t i = 0; i < count; ++i)
    if (all.running[i]->id) Step(*all.running[i]);

  std::size_t kept = 0;
  for (std::size_t i = 0; i < all.running.size(); ++i)
    if (all.running[i]->id) std::swap(all.running[kept++], all.running[i]);
  for (std::size_t i = kept; i < all.running.size(); ++i) all.over.push_back(std::move(all.running[i]));
  all.running.resize(kept);
  for (auto& tween : all.over) {
    *tween = Running();  // what its code held goes here, and may start others
    all.free.push_back(std::move(tween));
  }
  all.over.clear();
}

}  // namespace

void RegisterTweens() { OnStep(Step::Tweens, StepTweens); }

Tween Tween::Move(const TweenTarget& what, const Vector3& to, float seconds) {
  return Tween(StartTo(what, Kind::Position, Four(to), seconds));
}
Tween Tween::MoveX(const TweenTarget& what, float to, float seconds) {
  return Tween(StartTo(what, Kind::Position, {to, 0, 0, 0}, seconds, X));
}
Tween Tween::MoveY(const TweenTarget& what, float to, float seconds) {
  return Tween(StartTo(what, Kind::Position, {0, to, 0, 0}, seconds, Y));
}
Tween Tween::MoveZ(const TweenTarget& what, float to, float seconds) {
  return Tween(StartTo(what, Kind::Position, {0, 0, to, 0}, seconds, Z));
}

Tween Tween::MoveLocal(const TweenTarget& what, const Vector3& to, float seconds) {
  return Tween(StartTo(what, Kind::LocalPosition, Four(to), seconds));
}
Tween Tween::MoveLocalX(const TweenTarget& what, float to, float seconds) {
  return Tween(StartTo(what, Kind::LocalPosition, {to, 0, 0, 0}, seconds, X));
}
Tween Tween::MoveLocalY(const TweenTarget& what, float to, float seconds) {
  return Tween(StartTo(what, Kind::LocalPosition, {0, to, 0, 0}, seconds, Y));
}
Tween Tween::MoveLocalZ(const TweenTarget& what, float to, float seconds) {
  return Tween(StartTo(what, Kind::LocalPosition, {0, 0, to, 0}, seconds, Z));
}

Tween Tween::MoveAnchored(const TweenTarget& what, const Vector3& to, float seconds) {
  if (!dynamic_cast<RectTransform*>(&what.Object().GetTransform())) return Tween();
  return Tween(StartTo(what, Kind::Anchored, Four(to), seconds));
}

Tween Tween::MoveAlong(const TweenTarget& what, std::vector<Vector3> points, float seconds) {
  return Tween(StartPath(what, Kind::Path, std::move(points), seconds));
}
Tween Tween::MoveLocalAlong(const TweenTarget& what, std::vector<Vector3> points, float seconds) {
  return Tween(StartPath(what, Kind::LocalPath, std::move(points), seconds));
}

Tween Tween::Scale(const TweenTarget& what, const Vector3& to, float seconds) {
  return Tween(StartTo(what, Kind::Scale, Four(to), seconds));
}

Tween Tween::Rotate(const TweenTarget& what, const Vector3& to, float seconds) {
  return Tween(StartTo(what, Kind::Angles, Four(to), seconds));
}
Tween Tween::RotateX(const TweenTarget& what, float to, float seconds) {
  return Tween(StartTo(what, Kind::Angles, {to, 0, 0, 0}, seconds, X));
}
Tween Tween::RotateY(const TweenTarget& what, float to, float seconds) {
  return Tween(StartTo(what, Kind::Angles, {0, to, 0, 0}, seconds, Y));
}
Tween Tween::RotateZ(const TweenTarget& what, float to, float seconds) {
  return Tween(StartTo(what, Kind::Angles, {0, 0, to, 0}, seconds, Z));
}
Tween Tween::RotateLocal(const TweenTarget& what, const Vector3& to, float seconds) {
  return Tween(StartTo(what, Kind::LocalAngles, Four(to), seconds));
}

Tween Tween::Color(const TweenTarget& what, const Engine::Color& to, float seconds) {
  return Tween(StartColor(what, {to.r, to.g, to.b, to.a}, seconds, Whole));
}
Tween Tween::Alpha(const TweenTarget& what, float to, float seconds) {
  return Tween(StartColor(what, {0, 0, 0, to}, seconds, W));
}

Tween Tween::Value(const TweenTarget& owner, float from, float to, float seconds, std::function<void(float)> each) {
  Running& tween = Start(owner.Object(), Kind::Value, seconds);
  tween.from.x = from;
  tween.to.x = to;
  tween.each = std::move(each);
  return Tween(tween.id);
}

Tween& Tween::Ease(Engine::Ease ease) {
  if (Running* tween = all.Find(id_)) tween->ease = ease;
  return *this;
}

Tween& Tween::Loop(int times) {
  if (Running* tween = all.Find(id_)) {
    tween->runs = times;
    tween->pingPong = false;
  }
  return *this;
}

Tween& Tween::PingPong(int rounds) {
  if (Running* tween = all.Find(id_)) {
    tween->runs = rounds < 0 ? -1 : rounds * 2;
    tween->pingPong = true;
  }
  return *this;
}

Tween& Tween::Unscaled(bool unscaled) {
  if (Running* tween = all.Find(id_)) {
    const Ticks passed = tween->Now() - tween->span.start;
    tween->unscaled = unscaled;
    tween->span.start = tween->Now() - passed;
  }
  return *this;
}

Tween& Tween::FacePath(float turnTime) {
  if (Running* tween = all.Find(id_)) {
    tween->facePath = true;
    tween->turnTime = ToTicks(turnTime);
  }
  return *this;
}

Tween& Tween::Then(std::function<void()> completion) {
  if (Running* tween = all.Find(id_)) tween->then = std::move(completion);
  return *this;
}

bool Tween::IsRunning() const { return all.Find(id_) != nullptr; }

void Tween::Cancel() {
  if (Running* tween = all.Find(id_)) tween->id = 0;
}

void Tween::Cancel(const TweenTarget& what) {
  for (const auto& tween : all.running)
    if (tween->object.Get() == &what.Object()) tween->id = 0;
}

void Tween::Cancel(const TweenTarget& what, std::int32_t id) {
  Running* tween = all.Find(id);
  if (tween && tween->object.Get() == &what.Object()) tween->id = 0;
}

bool Tween::IsRunning(const TweenTarget& what) {
  return std::ranges::any_of(all.running,
                             [&](const auto& tween) { return tween->id && tween->object.Get() == &what.Object(); });
}

}  // namespace Engine
