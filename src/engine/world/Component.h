#pragma once

// A component gives a scene object one ability. The world calls its hooks; design of their order: World.h.

#include <string>
#include <vector>

#include "engine/routine/Routine.h"
#include "engine/values/Archive.h"
#include "engine/values/Types.h"

namespace Engine {

class GameObject;
class StartedRoutine;
class Transform;

enum class Include { Active, Inactive };  // whether a search sees objects that are switched off

class Component : public Shared {
 public:
  GameObject& Object() const { return *object_; }
  Transform& GetTransform() const;
  const std::string& ObjectName() const;

  // Only classes that override a hook pay for it. Overrides are public and call the base's version first.
  virtual void WhenCreated() {}  // once, when the whole tree around it exists with its fields filled
  virtual void WhenEnabled() {}
  virtual void WhenStarted() {}  // once, before its first frame, never inside the call that created it
  virtual void EachFrame() {}
  virtual void LateEachFrame() {}  // after tweens and routines, before anything is drawn
  virtual void WhenDisabled() {}
  virtual void WhenDestroyed() {}
  virtual void WhenFocused(bool) {}
  virtual void WhenPaused(bool) {}
  virtual void WhenQuitting() {}  // before anything is destroyed

  // What templates fill and copies take along.
  virtual void Fields(Archive&) {}

  // Switches this component alone. Its routines go on.
  bool IsEnabled() const { return enabled_; }
  void SetEnabled(bool enabled);
  bool IsActiveAndEnabled() const;

  // Works, hears signals and is found until the frame's end.
  void Destroy();
  bool IsDestroyed() const { return destroyed_; }

  // The first step runs inside the call. The routine ends with the deactivation or destruction of the object.
  Ref<StartedRoutine> StartRoutine(Routine routine);
  void StopRoutine(const Ref<StartedRoutine>& routine);
  void StopAllRoutines();

  // Short ways to the object's other components.
  template <class T>
  Ref<T> Get() const;
  template <class T>
  Ref<T> GetBelow(Include include = Include::Active) const;
  template <class T>
  std::vector<Ref<T>> GetAllBelow(Include include = Include::Active) const;
  template <class T>
  Ref<T> GetAbove() const;

  const Type& GetType() const { return *type_; }

 private:
  friend class GameObject;
  friend class Cloner;
  friend class TemplateBuilder;
  friend class World;

  GameObject* object_ = nullptr;
  const Type* type_ = nullptr;
  bool enabled_ = true;
  bool created_ = false;
  bool running_ = false;  // created, enabled and on an active object
  bool started_ = false;
  bool destroyed_ = false;
  bool removed_ = false;  // its last hooks run, its memory goes next
};

namespace Hook {
constexpr unsigned Frame = 1, LateFrame = 2, Focus = 4, Pause = 8, Quit = 16;
}

template <class T>
unsigned HooksOf() {
  unsigned hooks = 0;
  const auto add = [&]<class Method, class Base>(Method, Base, unsigned hook) {
    if (!std::is_same_v<Method, Base>) hooks |= hook;
  };
  add(&T::EachFrame, &Component::EachFrame, Hook::Frame);
  add(&T::LateEachFrame, &Component::LateEachFrame, Hook::LateFrame);
  add(&T::WhenFocused, &Component::WhenFocused, Hook::Focus);
  add(&T::WhenPaused, &Component::WhenPaused, Hook::Pause);
  add(&T::WhenQuitting, &Component::WhenQuitting, Hook::Quit);
  return hooks;
}

}  // namespace Engine

#include "engine/world/GameObject.h"  // the short ways need it whole
