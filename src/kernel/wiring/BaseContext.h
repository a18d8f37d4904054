#pragma once

#include <vector>

#include "engine/wiring/Commands.h"
#include "engine/world/GameObject.h"

namespace Quillo {

// A context with commands, on a view: the scene object for whose views it is there.
class BaseContext : public Engine::Context {
 public:
  explicit BaseContext(Engine::GameObject& view);

  void SendStartSignal();
  void SendOnDestroySignal();

  // One instance of each for all contexts.
  template <class... Keys>
  void BindShared() {
    (Bind<Keys>().CrossContext(), ...);
  }

  // One T for all contexts, under its own name and under that of what it serves, whoever served that before.
  template <class Key, class T>
  void Wire() {
    Rebind<Key, T>().template To<T>().CrossContext();
  }

  Engine::CommandBinder& Commands() { return *_commandBinder; }

 private:
  Engine::Ref<Engine::CommandBinder> _commandBinder;
};

// What each room adds to a context, in the order in which they may build on each other. The program knows the rooms.
using RoomBindings = std::vector<void (*)(BaseContext& context)>;

// The key under which a context's view is injected.
constexpr const char* ContextView = "CONTEXT_VIEW";

}  // namespace Quillo
