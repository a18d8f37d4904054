#pragma once

// Ref<T> is the one handle for everything shared. Behind an interface may stand a component or a plain object, and its
// holder need not know which: a Ref keeps a plain object alive, and reads none once a component is gone.

#include <concepts>
#include <cstddef>
#include <cstdint>
#include <typeinfo>
#include <utility>

namespace Engine {

class Injector;
class Shared;

// What all handles to one object have in common. It outlives the object, so that they can still ask.
struct Life {
  Shared* object;
  bool belongsToRefs = false;  // as Make leaves it; all others belong to the world, a scope or another object
  bool gone = false;
  bool deaf = false;  // no handler of it is called any more
  std::uint32_t refs = 0;
  std::uint32_t holders = 1;  // the object, each Watch, and all Refs together

  void AddRef() {
    if (refs++ == 0) ++holders;
  }
  void DropRef() {
    if (--refs == 0) EndRefs();
  }
  void Drop() {
    if (--holders == 0) delete this;
  }
  // Refs that an object's own parts hold to it must not keep it alive. Called once, when it is complete.
  void CountOnlyOutside(std::uint32_t outside) { refs = outside; }
  void EndRefs();
};

// The base of components, services, signals and commands: of all that hands out Refs to `this` or owns handlers and
// routines. Plain records need no base.
class Shared {
 public:
  Shared() = default;
  Shared(const Shared&) = delete;
  Shared& operator=(const Shared&) = delete;
  virtual ~Shared();

  // Names the injected members, and does nothing else: it runs once more at the end, to empty them.
  virtual void Wire(Injector&) {}

  // Runs once, when the object is complete and wired. Here belongs what a constructor would call on its derived class.
  // Like Wire, it calls the base's version first.
  virtual void SetUp() {}

  // From now on no handler of it is called. The world calls it after the destroy hook.
  void StopListening() { GetLife().deaf = true; }

  // From now on Refs read none, though the memory still stands. The world calls it when the destroy hooks of all that
  // goes together have run; for everything else the destructor does.
  void Retire() { GetLife().gone = true; }

  Life& GetLife() const { return life_ ? *life_ : BeginLife(); }
  Life& BelongToRefs();

 private:
  Life& BeginLife() const;

  mutable Life* life_ = nullptr;  // made for the first handle: most objects never have one
};

[[noreturn]] void ThrowEmptyRef(const std::type_info& type);

template <class T>
class Ref {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}
  Ref(T* object) : Ref(object ? &object->GetLife() : nullptr, object) {}
  Ref(const Ref& other) : Ref(other.life_, other.object_) {}
  Ref(Ref&& other) noexcept : life_(std::exchange(other.life_, nullptr)), object_(other.object_) {}
  template <class U>
  Ref(const Ref<U>& other) requires std::convertible_to<U*, T*> : Ref(other.life_, other.object_) {}
  ~Ref() {
    if (life_) life_->DropRef();
  }
  Ref& operator=(Ref other) noexcept {
    std::swap(life_, other.life_);  // what was held goes with `other`, when this Ref is whole again
    object_ = other.object_;
    return *this;
  }

  T* Get() const { return life_ && !life_->gone ? object_ : nullptr; }
  explicit operator bool() const { return Get() != nullptr; }

  // Using an empty one throws. That ends one callback with a line in the log, never the game.
  T& operator*() const {
    if (T* object = Get()) return *object;
    ThrowEmptyRef(typeid(T));
  }
  T* operator->() const { return &**this; }

  // It had an object, which is gone since. One that was always empty says no.
  bool Gone() const { return life_ && life_->gone; }

  // The same object as another of its classes or interfaces, or none.
  template <class U>
  Ref<U> As() const {
    U* object = dynamic_cast<U*>(Get());
    return Ref<U>(object ? life_ : nullptr, object);
  }

  friend bool operator==(const Ref& one, const Ref& other) { return one.Get() == other.Get(); }

 private:
  template <class U>
  friend class Ref;
  friend class Watch;
  template <class U, class... Arguments>
  friend Ref<U> New(Arguments&&... arguments);

  Ref(Life* life, T* object) : life_(life), object_(object) {
    if (life_) life_->AddRef();
  }

  Life* life_ = nullptr;
  T* object_ = nullptr;
};

// Sees whether an object still lives, without keeping it alive.
class Watch {
 public:
  Watch() = default;
  explicit Watch(const Shared& object) : life_(&object.GetLife()) { ++life_->holders; }
  Watch(const Watch& other) : life_(other.life_) {
    if (life_) ++life_->holders;
  }
  ~Watch() {
    if (life_) life_->Drop();
  }
  Watch& operator=(Watch other) noexcept {
    std::swap(life_, other.life_);
    return *this;
  }

  Shared* Get() const { return life_ && !life_->gone ? life_->object : nullptr; }
  bool Hears() const { return Get() && !life_->deaf; }

  // Keeps a plain object alive during a call into it. The world's objects need none of that: they are removed only
  // between the steps of a frame.
  Ref<Shared> Keep() const { return life_ && life_->belongsToRefs ? Ref<Shared>(life_, life_->object) : nullptr; }

 private:
  Life* life_ = nullptr;
};

// Whether an object is one of that class or interface.
template <class T>
bool Fits(const Shared& object) {
  return dynamic_cast<const T*>(&object) != nullptr;
}

// Carries a plain record, which has no base of its own.
template <class T>
struct Boxed : Shared {
  template <class... Arguments>
  explicit Boxed(Arguments&&... arguments) : value(std::forward<Arguments>(arguments)...) {}
  T value;
};

// A new object that belongs to its Refs and is not set up yet: the injector fills it first.
template <class T, class... Arguments>
Ref<T> New(Arguments&&... arguments) {
  if constexpr (std::derived_from<T, Shared>) {
    T* object = new T(std::forward<Arguments>(arguments)...);
    return Ref<T>(&object->BelongToRefs(), object);
  } else {
    auto* box = new Boxed<T>(std::forward<Arguments>(arguments)...);
    return Ref<T>(&box->BelongToRefs(), &box->value);
  }
}

// How objects are made by hand.
template <class T, class... Arguments>
Ref<T> Make(Arguments&&... arguments) {
  const Ref<T> made = New<T>(std::forward<Arguments>(arguments)...);
  if constexpr (std::derived_from<T, Shared>) made->SetUp();
  return made;
}

}  // namespace Engine
