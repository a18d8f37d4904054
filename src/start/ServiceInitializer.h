#pragma once

#include <vector>

#include "engine/wiring/Event.h"

namespace Quillo {

class IApplicationPreInit;

// Starts a group of components and reports once, when each of them has: whether all were content.
class ServiceInitializer : public Engine::Shared {
 public:
  Engine::Event<bool> Done;

  void Run(const std::vector<Engine::Ref<IApplicationPreInit>>& components);

 private:
  void OnServiceDone(bool success);

  bool _currentResult = true;
  std::size_t _numServices = 0;
  std::size_t _servicesDone = 0;
};

}  // namespace Quillo
