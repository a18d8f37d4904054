/*
 * Logs a failed condition on the default module before throwing it as AssertionError.
 */
#include "kernel/logging/Debugger.h"

#include "kernel/logging/CoreLogger.h"

namespace Quillo {

void Debugger::Assert(bool condition, const std::string& message) {
  if (condition) return;
  CoreLogger::LogError(message);
  throw AssertionError(message);
}

}  // namespace Quillo
