#pragma once

// Finds who provides a service, and brings it into service when it is first asked for:
//
//   const Ref<IGeneralDialogService> dialogs = resolver.Get<IGeneralDialogService>();

#include <functional>
#include <typeinfo>
#include <vector>

#include "kernel/app/IService.h"

namespace Quillo {

class ITaskFactory;
enum class TaskEnding : std::int32_t;

// A service interface as a value.
struct ServiceType {
  const std::type_info* type;
  bool (*servedBy)(const IService& provider);

  template <class T>
  static ServiceType Of() {
    static_assert(std::derived_from<T, IService> && std::is_abstract_v<T>);
    return {&typeid(T), [](const IService& provider) { return dynamic_cast<const T*>(&provider) != nullptr; }};
  }
  bool operator==(const ServiceType& other) const { return *type == *other.type; }
};

class IServiceResolver {
 public:
  using Provider = Engine::Ref<IService>;
  using Handler = std::function<void(TaskEnding, Provider)>;

  virtual ~IServiceResolver() = default;

  // None when nobody provides it.
  template <class T>
  Engine::Ref<T> Get() {
    return Get(ServiceType::Of<T>()).template As<T>();
  }

  // The same over frames. The handler receives `Done` with the provider, or `Cancelled` with none.
  template <class T>
  void Get(std::function<void(TaskEnding, Engine::Ref<T>)> handler) {
    Get(ServiceType::Of<T>(), [handler = std::move(handler)](TaskEnding ending, const Provider& provider) {
      handler(ending, provider.template As<T>());
    });
  }

  virtual Provider Get(const ServiceType& type) = 0;
  virtual void Get(const ServiceType& type, Handler handler) = 0;
  virtual const std::vector<Provider>& ActiveProviders() const = 0;
  virtual std::vector<Provider> Providers() const = 0;
  virtual Engine::Ref<ITaskFactory> GetTaskFactory() const = 0;
};

}  // namespace Quillo
