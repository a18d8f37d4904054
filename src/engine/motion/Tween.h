#pragma once

// Moves, turns, scales or colours an object from its present value to another over a time:
//
//   Tween::Move(coin, target, 0.5f).Ease(Ease::OutQuad).Then([this] { Count(); });
//
// Nothing moves inside the start call; it starts from the value that is there at its first step. The end value is
// exact; then the completion runs, which may start, cancel and destroy. It goes on while its object is inactive and
// ends silently with it. Of two on one value the later started wins.

#include <functional>
#include <vector>

#include "engine/motion/Ease.h"
#include "engine/values/Vector.h"
#include "engine/world/GameObject.h"

namespace Engine {

// An object, given by itself or by any of its components.
class TweenTarget {
 public:
  TweenTarget(GameObject& object) : object_(&object) {}
  TweenTarget(const Component& component) : object_(&component.Object()) {}
  TweenTarget(const Ref<GameObject>& object) : object_(&*object) {}
  template <std::derived_from<Component> T>
  TweenTarget(const Ref<T>& component) : object_(&component->Object()) {}

  GameObject& Object() const { return *object_; }

 private:
  GameObject* object_;
};

// A handle to one that runs. It may be kept; once the tween is over its calls do nothing.
class Tween {
 public:
  // In the world. Those of one coordinate leave the others alone.
  static Tween Move(const TweenTarget& what, const Vector3& to, float seconds);
  static Tween MoveX(const TweenTarget& what, float to, float seconds);
  static Tween MoveY(const TweenTarget& what, float to, float seconds);
  static Tween MoveZ(const TweenTarget& what, float to, float seconds);

  // Against the parent.
  static Tween MoveLocal(const TweenTarget& what, const Vector3& to, float seconds);
  static Tween MoveLocalX(const TweenTarget& what, float to, float seconds);
  static Tween MoveLocalY(const TweenTarget& what, float to, float seconds);
  static Tween MoveLocalZ(const TweenTarget& what, float to, float seconds);

  // A rectangle against its anchors; z is that of its local position.
  static Tween MoveAnchored(const TweenTarget& what, const Vector3& to, float seconds);

  // Along Bézier curves, four points each: start, control point of the end, control point of the start, end.
  static Tween MoveAlong(const TweenTarget& what, std::vector<Vector3> points, float seconds);
  static Tween MoveLocalAlong(const TweenTarget& what, std::vector<Vector3> points, float seconds);

  static Tween Scale(const TweenTarget& what, const Vector3& to, float seconds);

  // Angles in degrees. Each goes the short way.
  static Tween Rotate(const TweenTarget& what, const Vector3& to, float seconds);
  static Tween RotateX(const TweenTarget& what, float to, float seconds);
  static Tween RotateY(const TweenTarget& what, float to, float seconds);
  static Tween RotateZ(const TweenTarget& what, float to, float seconds);
  static Tween RotateLocal(const TweenTarget& what, const Vector3& to, float seconds);

  // Of the object's image, text or material. Without any of them there is no tween: the handle is empty, nothing runs.
  static Tween Color(const TweenTarget& what, const Engine::Color& to, float seconds);
  static Tween Alpha(const TweenTarget& what, float to, float seconds);

  // Any other value: handed over each frame, as long as the owner lives.
  static Tween Value(const TweenTarget& owner, float from, float to, float seconds, std::function<void(float)> each);

  // All at any time after the start.
  Tween& Ease(Engine::Ease ease);
  Tween& Loop(int times = -1);       // starts over; -1 is without end
  Tween& PingPong(int rounds = -1);  // there and back
  Tween& Unscaled(bool unscaled = true);
  Tween& FacePath(float turnTime = 0);  // looks where its path goes, once it has turned there
  Tween& Then(std::function<void()> completion);

  // Unlike any other of the run, above 0 and below the largest int; -1 when it is empty.
  std::int32_t Id() const { return id_; }
  bool IsRunning() const;
  explicit operator bool() const { return id_ != -1; }

  // The completion does not run.
  void Cancel();
  static void Cancel(const TweenTarget& what);
  static void Cancel(const TweenTarget& what, std::int32_t id);
  static bool IsRunning(const TweenTarget& what);

  Tween() = default;

 private:
  explicit Tween(std::int32_t id) : id_(id) {}
  friend class Tweens;

  std::int32_t id_ = -1;
};

}  // namespace Engine
