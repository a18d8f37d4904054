#include "start/ServiceInitializer.h"

#include "engine/device/Console.h"
#include "kernel/app/IApplicationPreInit.h"
#include "ui/scenes/SceneManager.h"

namespace Quillo {

void ServiceInitializer::Run(const std::vector<Engine::Ref<IApplicationPreInit>>& components) {
  _numServices = components.size();  // before the first one starts, since it may report inside its start
  if (components.empty()) return Done.Raise(_currentResult);
  for (const Engine::Ref<IApplicationPreInit>& component : components) {
    SceneManager::LogTestEvent("8");
    component->Done.Add(
        this, [this](bool success) { OnServiceDone(success); }, Engine::Turn::Once);
    try {
      component->Init();
    } catch (...) {
      Engine::LogCaught(typeid(ServiceInitializer));
      component->Done.Raise(false);
    }
  }
}

void ServiceInitializer::OnServiceDone(bool success) {
  _currentResult = _currentResult && success;
  if (++_servicesDone < _numServices) return;
  SceneManager::LogTestEvent("9");
  Done.Raise(_currentResult);
}

}  // namespace Quillo
