#pragma once

#include <map>
#include <typeindex>

#include "engine/routine/Routine.h"
#include "engine/values/OrderedMap.h"
#include "kernel/app/IServiceResolver.h"

namespace Quillo {

// Keeps the providers of services: dormant until somebody needs one, then active or failed for good. Where none is
// left, a factory makes one.
class ServiceResolver : public Engine::Shared, public IServiceResolver {
 public:
  ServiceResolver(Engine::Ref<ITaskFactory> taskFactory, int loggerModule)
      : _loggerModule(loggerModule), _taskFactory(std::move(taskFactory)) {}

  using IServiceResolver::Get;
  Provider Get(const ServiceType& type) override;
  void Get(const ServiceType& type, Handler handler) override;
  const std::vector<Provider>& ActiveProviders() const override { return _activeProviders; }
  std::vector<Provider> Providers() const override;
  Engine::Ref<ITaskFactory> GetTaskFactory() const override { return _taskFactory; }

  int AddServices(const std::vector<ServiceType>& types);  // answers how many were new
  void AddService(const ServiceType& type);
  bool IsServiceKnown(const ServiceType& type) const;

  // Those of a lower priority are tried first.
  void AddProvider(const Provider& provider, int priority);
  int AddProviders(const std::vector<Provider>& providers);  // answers how many were new
  bool IsProviderKnown(const Provider& provider) const;

  // Makes a provider when no other is left for one of the services. There is one factory for each class.
  template <class T, class... Services>
  void AddFactory(std::function<Provider()> factory) {
    _providerFactories[&typeid(T)] = {{ServiceType::Of<Services>()...}, std::move(factory)};
  }

  // Brings a provider of every service into service that has none yet.
  void StartProviders();

 private:
  struct ProviderWithPriority {
    Provider provider;
    int priority;
  };
  struct Factory {
    std::vector<ServiceType> services;
    std::function<Provider()> make;
  };

  Provider FetchService(const ServiceType& type);
  std::vector<std::function<Provider()>> Candidates(const ServiceType& type) const;
  Provider ActivateServiceProvider(const ServiceType& type);
  Engine::Routine ActivateServiceProvider(ServiceType type, Handler handler);
  void Settle(const Provider& provider, const ServiceType& type, bool success);

  std::vector<Provider> _activeProviders;
  std::vector<ProviderWithPriority> _dormantProviders;
  Engine::OrderedMap<const std::type_info*, Factory> _providerFactories;
  std::vector<Provider> _failedProviders;
  std::vector<ServiceType> _unprovidedServices;
  std::map<std::type_index, Provider> _serviceProviders;
  int _loggerModule;
  Engine::Ref<ITaskFactory> _taskFactory;
};

}  // namespace Quillo
