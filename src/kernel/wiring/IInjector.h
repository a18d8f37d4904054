#pragma once

#include "engine/wiring/Context.h"

namespace Quillo {

// For those who are injected and have to make others: the application's context, without keeping it alive.
class IInjector : public Engine::Shared {
 public:
  explicit IInjector(Engine::Context& context) : _context(context) {}

  template <class T>
  Engine::Ref<T> Make() {
    return _context.Make<T>();
  }
  template <class Key>
  Engine::Ref<Key> GetInstance() {
    return _context.GetInstance<Key>();
  }

 private:
  Engine::Context& _context;
};

}  // namespace Quillo
