/*
 * Lets a caller ask for a module by its C++ class and get it back as that type. Both templates
 * pass typeid(T) to the matching virtual Get and cast the answer with As, so an implementation
 * deals with plain IModule references.
 */
#pragma once

#include <functional>
#include <typeinfo>

#include "kernel/app/IModule.h"

namespace Quillo {

class IServiceResolver;
class ITaskFactory;
enum class TaskEnding : std::int32_t;

// Hands out the kernel's modules by their class, and initialises those that are asked for early.
class IModuleContainer {
 public:
  using Found = Engine::Ref<IModule>;
  using Handler = std::function<void(TaskEnding, Found)>;

  virtual ~IModuleContainer() = default;

  // ModuleContainer files modules under their exact class, so T has to be that class: a base or
  // interface finds nothing.
  template <class T>
  Engine::Ref<T> Get() {
    return Get(typeid(T)).template As<T>();
  }
  template <class T>
  void Get(std::function<void(TaskEnding, Engine::Ref<T>)> handler) {
    Get(typeid(T), [handler = std::move(handler)](TaskEnding ending, const Found& module) {
      handler(ending, module.template As<T>());
    });
  }

  virtual Found Get(const std::type_info& moduleClass) = 0;
  virtual void Get(const std::type_info& moduleClass, Handler handler) = 0;
  virtual Engine::Ref<IServiceResolver> GetServiceResolver() const = 0;
  virtual Engine::Ref<ITaskFactory> GetTaskFactory() const = 0;
};

}  // namespace Quillo
