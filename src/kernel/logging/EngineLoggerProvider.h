#pragma once

#include "kernel/logging/CoreLogger.h"

namespace Quillo {

// Writes log lines to the console, with the game time.
class EngineLoggerProvider : public Engine::Shared, public CoreLogger::ILoggerProvider {
 public:
  void Write(int severity, const std::string& moduleName, const std::string& message) override;
};

}  // namespace Quillo
