#pragma once

// The console as a service that is injected. Its users give their name as the tag of each line.

#include <string>

#include "engine/world/Ref.h"

namespace Engine {

class ILogger : public Shared {
 public:
  virtual void Log(const std::string& tag, const std::string& message) = 0;
  virtual void LogWarning(const std::string& tag, const std::string& message) = 0;
  virtual void LogError(const std::string& tag, const std::string& message) = 0;
};

// Writes "tag: message" to the console.
Ref<ILogger> ConsoleLogger();

}  // namespace Engine
