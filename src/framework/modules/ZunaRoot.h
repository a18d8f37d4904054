#pragma once

#include "engine/wiring/Commands.h"

namespace Brisel {

// The door to the game's context for code that is not injected, and for the modules, which bind in it.
//
//   ZunaRoot::GetInstance<GameGlobalData>()->...
class ZunaRoot {
 public:
  // None before the game has its root.
  static Engine::Ref<Engine::Context> Context();

  template <class T>
  static Engine::Ref<T> GetInstance(const Engine::Name& name = Engine::Unnamed) {
    return Context()->GetInstance<T>(name);
  }

  // One instance each.
  template <class T>
  static Engine::BindingOf<T> Bind(const Engine::Name& name = Engine::Unnamed) {
    return Context()->Bind<T>(name);
  }
  template <class T, class TType>
  static Engine::BindingOf<T> BindType(const Engine::Name& name = Engine::Unnamed) {
    return Context()->Bind<T>(name).template To<TType>();
  }
  template <class T>
  static Engine::BindingOf<T> BindType(const Engine::Type& type, const Engine::Name& name = Engine::Unnamed) {
    return Context()->Bind<T>(name).To(type);
  }
  template <class T>
  static Engine::BindingOf<T> BindValue(const Engine::Ref<T>& value, const Engine::Name& name = Engine::Unnamed) {
    return Context()->Bind<T>(name).ToValue(value);
  }
  template <class T>
  static void Unbind(const Engine::Name& name = Engine::Unnamed) {
    Context()->Unbind<T>(name);
  }

  // Runs the command whenever the signal is sent.
  template <class T, class TCommand>
  static void BindCommand() {
    Commands().Bind<T, TCommand>();
  }

  // Defaults: they bind only what nobody has bound yet.
  template <class T>
  static void StuffBind(const Engine::Name& name = Engine::Unnamed) {
    if (!Context()->Binds<T>(name)) Bind<T>(name);
  }
  template <class T, class TType>
  static void StuffBindType(const Engine::Name& name = Engine::Unnamed) {
    if (!Context()->Binds<T>(name)) BindType<T, TType>(name);
  }
  template <class T>
  static void StuffBindType(const Engine::Type& type, const Engine::Name& name = Engine::Unnamed) {
    if (!Context()->Binds<T>(name)) BindType<T>(type, name);
  }
  template <class T>
  static void StuffBindValue(const Engine::Ref<T>& value, const Engine::Name& name = Engine::Unnamed) {
    if (!Context()->Binds<T>(name)) BindValue<T>(value, name);
  }

 private:
  static Engine::CommandBinder& Commands();
};

}  // namespace Brisel
