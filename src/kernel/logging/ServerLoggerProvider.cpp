/*
 * Sits between CoreLogger and the provider that was set before it. In a debug build WhenCreated
 * takes that provider's place and connects; from then on Write sends each line over TCP and also
 * passes it on while passthrough is set. Without a connected socket, passing on is all that Write
 * does. WhenDestroyed gives the place back.
 */
#include "kernel/logging/ServerLoggerProvider.h"

#include <cctype>

#include "engine/device/Console.h"
#include "engine/device/Device.h"
#include "engine/device/Preferences.h"
#include "engine/world/World.h"
#include "kernel/app/GameApplication.h"
#include "kernel/tree/DataElement.h"
#include "kernel/util/StringExtensions.h"

namespace Quillo {
namespace {

constexpr const char* IP_KEY = "ServerLoggerProvider_IP_KEY";
constexpr const char* PORT_KEY = "ServerLoggerProvider_PORT_KEY";
constexpr const char* Log = "ServerLoggerProvider";
const ServerAddress defaultServer = {"127.0.0.1", 28777};

std::string LevelWord(int severity) {
  std::string word = CoreLogger::Severity::Name(severity);
  word[0] = static_cast<char>(std::tolower(word[0]));
  return word;
}

}  // namespace

void ServerLoggerProvider::Fields(Engine::Archive& fields) {
  fields("passthrough", passthrough)("sendTimeout", sendTimeout);
}

void ServerLoggerProvider::WhenCreated() {
  if (!Engine::TheDevice().debugBuild) return;
  Object().KeepAcrossScenes();
  // Taken before the swap: afterwards GetProvider would answer this object, and Write would pass
  // lines to itself without end.
  _oldProvider = CoreLogger::GetProvider();
  CoreLogger::SetProvider(Engine::Ref<ServerLoggerProvider>(this));
  Connect();
}

void ServerLoggerProvider::WhenQuitting() { _socket.reset(); }

void ServerLoggerProvider::WhenDestroyed() {
  if (_oldProvider) CoreLogger::SetProvider(_oldProvider);  // others still have something to say
}

void ServerLoggerProvider::SetServerAddress(const std::string& ip, std::int32_t port) {
  Engine::Preferences::SetText(IP_KEY, ip);
  Engine::Preferences::SetInt(PORT_KEY, port);
}

// A saved address counts only when both halves are set, so an ip with port 0 is passed over for
// the configuration, and failing that for defaultServer.
ServerAddress ServerLoggerProvider::Address() {
  const ServerAddress chosen = {Engine::Preferences::GetText(IP_KEY), Engine::Preferences::GetInt(PORT_KEY)};
  if (!chosen.ip.empty() && chosen.port != 0) return chosen;
  const DataRef configured = GameApplication::GetConfiguration("serverLogger");
  if (configured->IsNull()) return defaultServer;
  return {configured["ip"].To<std::string>(), configured["port"].To<std::int32_t>()};
}

void ServerLoggerProvider::Connect() {
  _socket.reset();
  if (!Open()) return;
  RegisterModules();
  // Calls Write directly, so this line is sent whatever the module's threshold and Enabled say.
  Write(CoreLogger::Severity::Debug, Log, "provider set");
}

bool ServerLoggerProvider::Open() {
  CoreLogger::LogDebug(Log, "creating socket...");
  try {
    _socket.emplace(sendTimeout);
    CoreLogger::LogInfo(Log, "socket created");
  } catch (const Engine::SocketError& error) {
    CoreLogger::LogWarning(Log, "failed to create socket: {0} - reverting to previous logger", error.what());
    return false;
  }
  const ServerAddress server = Address();
  CoreLogger::LogInfo(Log, "server is in {0}", server.ToString());
  try {
    _socket->Connect(server.ip, server.port);
    return true;
  } catch (const Engine::SocketError& error) {
    // Dropped before the warning is logged, because that line comes back through Write while this
    // provider is set.
    _socket.reset();
    CoreLogger::LogWarning(Log, "failed to connect to socket: {0}", error.what());
    return false;
  }
}

void ServerLoggerProvider::RegisterModules() {
  for (const std::string& module : CoreLogger::Modules()) {
    try {
      _socket->Send(StringExtensions::ToByteArray("+node|" + module + "|QuilloLog\r\n"));
    } catch (const Engine::SocketError&) {
      // Goes straight to the old provider, as CoreLogger would lead back to the socket that just
      // failed.
      _oldProvider->Write(CoreLogger::Severity::Warning, Log, "failed to send registraion of module " + module);
    }
  }
}

void ServerLoggerProvider::Write(int severity, const std::string& moduleName, const std::string& message) {
  if (IsConnected()) {
    const std::string line = Engine::Format("+log|QuilloLog|{0}|{1}|{2}:{3}\r\n", moduleName, LevelWord(severity),
                                            Engine::TheWorld().Time(), message);
    try {
      _socket->Send(StringExtensions::ToByteArray(line));
    } catch (const Engine::SocketError& error) {
      // Reported to the console directly: a line through CoreLogger would call Write again, and
      // its Send could fail the same way without end. The 1 or 2 tells whether passthrough was on.
      Engine::Log(std::string("ServerLoggerProvider: socket.Send fail ") + (passthrough ? "1 " : "2 ") + error.what());
    }
  }
  if (passthrough) _oldProvider->Write(severity, moduleName, message);
}

}  // namespace Quillo
