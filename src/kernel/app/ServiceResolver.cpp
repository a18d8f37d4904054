/*
 * Matches service interfaces with providers and initialises a provider when a service is first
 * requested. Get asks FetchService for one that is already active; failing that,
 * ActivateServiceProvider works through the Candidates until one initialises. Settle then records
 * the result, and is the place where a provider leaves the dormant list. The blocking and the
 * frame-by-frame forms share these steps and differ in how they wait for the initializer.
 */
#include "kernel/app/ServiceResolver.h"

#include <algorithm>

#include "engine/device/Console.h"
#include "kernel/logging/CoreLogger.h"
#include "kernel/tasks/ITask.h"
#include "kernel/tasks/ITaskFactory.h"

namespace Quillo {
namespace {

std::string NameOf(const ServiceType& type) { return Engine::ShortClassName(*type.type); }
std::string NameOf(const IServiceResolver::Provider& provider) {
  const IService& object = *provider;
  return Engine::ShortClassName(typeid(object));
}

template <class Range, class Value>
bool Holds(const Range& range, const Value& value) {
  return std::ranges::find(range, value) != std::ranges::end(range);
}

}  // namespace

// Each new type is stored before the next is checked, so a repeat within the list counts once: {A,
// A, B} answers 2 when neither was known.
int ServiceResolver::AddServices(const std::vector<ServiceType>& types) {
  int added = 0;
  for (const ServiceType& type : types) {
    if (IsServiceKnown(type)) continue;
    _unprovidedServices.push_back(type);
    ++added;
  }
  return added;
}

void ServiceResolver::AddService(const ServiceType& type) {
  if (AddServices({type}) == 0)
    CoreLogger::LogDebug(_loggerModule, "service {0} already handled by this container", NameOf(type));
}

// A type without a provider waits in _unprovidedServices, and Settle moves it to
// _serviceProviders. Both have to be searched, or a provided service could be added again.
bool ServiceResolver::IsServiceKnown(const ServiceType& type) const {
  return _serviceProviders.contains(*type.type) || Holds(_unprovidedServices, type);
}

void ServiceResolver::AddProvider(const Provider& provider, int priority) {
  if (IsProviderKnown(provider))
    CoreLogger::LogDebug(_loggerModule, "provider {0} already handled by this container", NameOf(provider));
  else
    _dormantProviders.push_back({provider, priority});
}

// Providers added this way get priority 0. The growth of the list is the answer, so known
// providers and repeats do not count.
int ServiceResolver::AddProviders(const std::vector<Provider>& providers) {
  const std::size_t before = _dormantProviders.size();
  for (const Provider& provider : providers)
    if (!IsProviderKnown(provider)) _dormantProviders.push_back({provider, 0});
  return static_cast<int>(_dormantProviders.size() - before);
}

// Failed providers count as known, which keeps them from being added again for another try.
bool ServiceResolver::IsProviderKnown(const Provider& provider) const {
  const bool dormant =
      std::ranges::find(_dormantProviders, provider, &ProviderWithPriority::provider) != _dormantProviders.end();
  return dormant || Holds(_failedProviders, provider) || Holds(_activeProviders, provider);
}

// Lists the dormant providers first, then the active ones; failed ones are left out.
std::vector<IServiceResolver::Provider> ServiceResolver::Providers() const {
  std::vector<Provider> all;
  for (const ProviderWithPriority& dormant : _dormantProviders) all.push_back(dormant.provider);
  all.insert(all.end(), _activeProviders.begin(), _activeProviders.end());
  return all;
}

IServiceResolver::Provider ServiceResolver::Get(const ServiceType& type) {
  if (const Provider known = FetchService(type)) return known;
  CoreLogger::LogDebug(_loggerModule, "adding service {0}, now looking for provider...", NameOf(type));
  return ActivateServiceProvider(type);
}

// A service that is already provided is answered inside the call. Otherwise the handler is called
// from the routine, which may take several frames.
void ServiceResolver::Get(const ServiceType& type, Handler handler) {
  if (const Provider known = FetchService(type)) return handler(TaskEnding::Done, known);
  CoreLogger::LogDebug(_loggerModule, "adding service {0}, now looking for provider...", NameOf(type));
  // The action holds a reference to the resolver, so that it is not destroyed while the action
  // still needs it.
  const Engine::Ref<ServiceResolver> self = this;
  _taskFactory
      ->FromEnumerableAction(
          [self, type, handler = std::move(handler)] { return self->ActivateServiceProvider(type, handler); })
      ->Start();
}

IServiceResolver::Provider ServiceResolver::FetchService(const ServiceType& type) {
  if (const auto cached = _serviceProviders.find(*type.type); cached != _serviceProviders.end()) return cached->second;
  if (!Holds(_unprovidedServices, type)) {
    CoreLogger::LogNotice(_loggerModule, "requested service {0} is not known to this container!", NameOf(type));
    return nullptr;
  }
  // One object may serve several interfaces. If a provider was activated for A and also serves B,
  // a request for B finds it here and caches it, without initialising it a second time.
  for (const Provider& provider : _activeProviders) {
    if (!type.servedBy(*provider)) continue;
    CoreLogger::LogDebug(_loggerModule, "adding service {0}, provided by {1}", NameOf(type), NameOf(provider));
    return _serviceProviders[*type.type] = provider;
  }
  return nullptr;
}

// Those that wait for it, by priority, then what the factories make when their turn comes.
std::vector<std::function<IServiceResolver::Provider()>> ServiceResolver::Candidates(const ServiceType& type) const {
  // Works on a copy, and callers loop over the finished list, because Settle erases from
  // _dormantProviders between two candidates.
  std::vector<ProviderWithPriority> dormant = _dormantProviders;
  std::erase_if(dormant, [&](const ProviderWithPriority& each) { return !type.servedBy(*each.provider); });
  // Ascending and stable: priorities 5, 0, 0 are tried as the two zeros in the order they were
  // added, then the 5.
  std::ranges::stable_sort(dormant, {}, &ProviderWithPriority::priority);

  std::vector<std::function<Provider()>> candidates;
  for (const ProviderWithPriority& each : dormant)
    candidates.push_back([provider = each.provider] { return provider; });
  for (const auto& [made, factory] : _providerFactories)
    if (Holds(factory.services, type)) candidates.push_back(factory.make);
  return candidates;
}

IServiceResolver::Provider ServiceResolver::ActivateServiceProvider(const ServiceType& type) {
  for (const auto& candidate : Candidates(type)) {
    const Provider provider = candidate();
    // A factory may answer none; the next candidate is then tried.
    if (!provider) continue;
    const bool success = IsOk(provider->GetInitializer(Engine::Ref<ServiceResolver>(this))->Handle());
    Settle(provider, type, success);
    if (success) return provider;
  }
  return nullptr;
}

// The type and handler are taken by value because a coroutine keeps its parameters across frames,
// where references to the caller's objects could dangle.
Engine::Routine ServiceResolver::ActivateServiceProvider(ServiceType type, Handler handler) {
  for (const auto& candidate : Candidates(type)) {
    const Provider provider = candidate();
    if (!provider) continue;
    const Engine::Ref<ITask> initializer = provider->GetInitializer(Engine::Ref<ServiceResolver>(this));
    initializer->Start();
    while (!IsDone(initializer->State())) co_await Engine::NextFrame();
    const bool success = IsOk(initializer->Ending());
    // Settled before the handler is called, so a handler that asks for the same service finds it
    // cached.
    Settle(provider, type, success);
    if (success) co_return handler(TaskEnding::Done, provider);
  }
  // Reached when no candidate succeeded, or when there was none.
  handler(TaskEnding::Cancelled, nullptr);
}

void ServiceResolver::Settle(const Provider& provider, const ServiceType& type, bool success) {
  // The number erased also tells where the provider came from: 1 if it was dormant, 0 if a factory
  // made it.
  const std::size_t waited = std::erase_if(
      _dormantProviders, [&](const ProviderWithPriority& dormant) { return dormant.provider == provider; });
  if (!success) {
    if (!waited)  // what a factory made is dropped: it makes another
      return CoreLogger::LogDebug(_loggerModule, "failed to initalize provider for service {0}", NameOf(type));
    CoreLogger::LogDebug(_loggerModule, "failed to initalize provider {0} for service {1}", NameOf(provider),
                         NameOf(type));
    // Kept so that IsProviderKnown still recognises it, while Candidates no longer offers it.
    _failedProviders.push_back(provider);
    return;
  }
  CoreLogger::LogDebug(_loggerModule, "successfully iniialized provider {0} for service {1}", NameOf(provider),
                       NameOf(type));
  // From here FetchService answers from the cache for this type, and the active list lets the
  // provider serve its other interfaces too.
  _serviceProviders[*type.type] = provider;
  _activeProviders.push_back(provider);
  std::erase(_unprovidedServices, type);
}

void ServiceResolver::StartProviders() {
  CoreLogger::LogDebug(_loggerModule, "resolver starting all providers...");
  // A copy, since Get can reach Settle, which erases from _unprovidedServices and would upset a
  // loop over it.
  const std::vector<ServiceType> unprovided = _unprovidedServices;
  for (const ServiceType& type : unprovided)
    if (const Provider provider = Get(type))
      CoreLogger::LogDebug(_loggerModule, "resolver will now provide for service {0} with {1}", NameOf(type),
                           NameOf(provider));
}

}  // namespace Quillo
