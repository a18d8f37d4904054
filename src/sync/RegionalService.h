#pragma once

#include <string>

#include "engine/wiring/Promise.h"

namespace Engine {
class ILogger;
}

namespace Quillo {

class ConnectionHandler;
class IRoutineRunner;

// Where the player is, as the game server sees it.
class RegionalService : public Engine::Shared {
 public:
  using TextPromise = Engine::Ref<Engine::Promise<std::string>>;

  TextPromise GetCountryCode();  // asks the server once a run
  TextPromise RefreshCountryCode();
  TextPromise GetCountryName(bool limitedLength);  // the code itself for a country that is not known

  void Wire(Engine::Injector& from) override;

 private:
  std::string _countryCode;
  Engine::Ref<ConnectionHandler> connectionHandler;
  Engine::Ref<IRoutineRunner> routineRunner;
  Engine::Ref<Engine::ILogger> logger;
};

}  // namespace Quillo
