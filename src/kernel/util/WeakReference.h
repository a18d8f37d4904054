#pragma once

// References that do not keep their objects alive, and an event whose listeners end when nobody holds them any more.

#include <functional>
#include <vector>

#include "engine/world/Ref.h"

namespace Quillo {

template <class T>
class WeakReference {
 public:
  WeakReference() = default;
  WeakReference(const Engine::Ref<T>& target) { SetTarget(target); }

  bool IsAlive() const { return _target.Get() != nullptr; }
  Engine::Ref<T> Target() const { return Engine::Ref(_target.Get()).template As<T>(); }  // none once it is gone
  void SetTarget(const Engine::Ref<T>& target) {
    const auto object = target.template As<Engine::Shared>();
    _target = object ? Engine::Watch(*object) : Engine::Watch();
  }

 private:
  Engine::Watch _target;
};

// Of functions only: WeakDelegateEvent<void(int)>. Whoever listens keeps the delegate for as long as it wants to hear.
template <class Function>
class WeakDelegateEvent;

template <class... Values>
class WeakDelegateEvent<void(Values...)> {
 public:
  using Delegate = Engine::Boxed<std::function<void(Values...)>>;

  void Add(const Engine::Ref<Delegate>& callback) { _callbacks.push_back(callback); }
  void Remove(const Engine::Ref<Delegate>& callback) {
    std::erase_if(_callbacks, [&](const Callback& each) { return each.Target() == callback; });
  }
  void Invoke(Values... values) {
    std::erase_if(_callbacks, [](const Callback& callback) { return !callback.IsAlive(); });
    const std::vector<Callback> present = _callbacks;  // they may add and remove others
    for (const Callback& callback : present)
      if (const Engine::Ref<Delegate> delegate = callback.Target()) delegate->value(values...);
  }

 private:
  using Callback = WeakReference<Delegate>;
  std::vector<Callback> _callbacks;
};

}  // namespace Quillo
