#pragma once

#include <string>

#include "engine/values/OrderedMap.h"
#include "engine/world/Ref.h"

namespace Quillo {

class ICoroutineFactory;
class IGameDB;

// The game's client of its server: where the server is, and how the game introduces itself there. Each service that
// talks to the server has one of its own.
class ConnectionHandler : public Engine::Shared {
 public:
  // The store may be missing.
  void Init(const Engine::Ref<IGameDB>& gameDB, const Engine::Ref<ICoroutineFactory>& coroutineFactory);

  const std::string& BaseUrl() const { return baseUrl; }

 protected:
  using HeaderMap = Engine::OrderedMap<std::string, std::string>;

  Engine::Ref<IGameDB> gameDB;
  Engine::Ref<ICoroutineFactory> coroutineFactory;
  std::string baseUrl;  // ends with a slash
  HeaderMap headers;    // sent with every request, in this order
};

}  // namespace Quillo
