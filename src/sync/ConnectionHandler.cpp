#include "sync/ConnectionHandler.h"

#include "data/tree/DataElement.h"
#include "kernel/app/GameApplication.h"

namespace Quillo {
namespace {

constexpr const char* NoServer = "https://server.invalid/";

std::string TextOr(const DataRef& configuration, const char* key, const char* otherwise) {
  return configuration->ContainsKey(key) ? configuration[key].To<std::string>() : otherwise;
}

}  // namespace

void ConnectionHandler::Init(const Engine::Ref<IGameDB>& store, const Engine::Ref<ICoroutineFactory>& routines) {
  gameDB = store;
  coroutineFactory = routines;
  const DataRef configuration = GameApplication::GetConfiguration("connection");
  baseUrl = TextOr(configuration, "server", NoServer);
  if (!baseUrl.ends_with('/')) baseUrl += '/';
  headers = {{"token", ""},
             {"clientVersion", TextOr(configuration, "clientVersion", "1.0")},
             {"clientConfigVersion", TextOr(configuration, "clientConfigVersion", "1.0")},
             {"Content-Length", "1"}};
}

}  // namespace Quillo
