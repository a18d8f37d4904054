#pragma once

#include <optional>

#include "engine/device/TcpClient.h"
#include "engine/world/Component.h"
#include "kernel/logging/CoreLogger.h"
#include "kernel/util/ServerAddress.h"

namespace Quillo {

// Sends every log line to a developer's log server, besides the console. It sends them in clear, so it stays silent in
// what players get.
class ServerLoggerProvider : public Engine::Component, public CoreLogger::ILoggerProvider {
 public:
  bool passthrough = true;          // lines also go on to the provider before this one
  std::int32_t sendTimeout = 1000;  // milliseconds

  void Connect();
  void SetServerAddress(const std::string& ip, std::int32_t port);  // counts from the next Connect on
  bool IsConnected() const { return _socket && _socket->IsConnected(); }

  void Write(int severity, const std::string& moduleName, const std::string& message) override;

  void WhenCreated() override;
  void WhenQuitting() override;
  void WhenDestroyed() override;
  void Fields(Engine::Archive& fields) override;

 private:
  static ServerAddress Address();
  bool Open();
  void RegisterModules();

  Engine::Ref<CoreLogger::ILoggerProvider> _oldProvider;
  std::optional<Engine::TcpClient> _socket;
};

}  // namespace Quillo
