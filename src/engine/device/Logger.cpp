#include "engine/device/Logger.h"

#include "engine/device/Console.h"
#include "engine/values/Format.h"

namespace Engine {
namespace {

class Logger : public ILogger {
 public:
  void Log(const std::string& tag, const std::string& message) override { Write(LogKind::Information, tag, message); }
  void LogWarning(const std::string& tag, const std::string& message) override {
    Write(LogKind::Warning, tag, message);
  }
  void LogError(const std::string& tag, const std::string& message) override { Write(LogKind::Error, tag, message); }

 private:
  static void Write(LogKind kind, const std::string& tag, const std::string& message) {
    const FormatValue values[] = {tag, message};
    LogLine(kind, nullptr, "{0}: {1}", values);
  }
};

}  // namespace

Ref<ILogger> ConsoleLogger() { return Make<Logger>(); }

}  // namespace Engine
