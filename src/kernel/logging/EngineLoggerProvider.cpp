/*
 * Puts time, severity name and module before the message and picks the console call by severity:
 * 600 and up is an error, 500 to 599 a warning, the rest plain. Without a world the time is 0.
 */
#include "kernel/logging/EngineLoggerProvider.h"

#include "engine/device/Console.h"
#include "engine/world/World.h"

namespace Quillo {

void EngineLoggerProvider::Write(int severity, const std::string& moduleName, const std::string& message) {
  const float now = Engine::HasWorld() ? Engine::TheWorld().Time() : 0;
  const std::string line = Engine::Format("{0}:{1}:                  {2}:{3}", now,
                                          CoreLogger::Severity::Name(severity), moduleName, message);
  if (severity >= CoreLogger::Severity::Error)
    Engine::LogError(line);
  else if (severity >= CoreLogger::Severity::Warning)
    Engine::LogWarning(line);
  else
    Engine::Log(line);
}

}  // namespace Quillo
