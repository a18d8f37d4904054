#include "engine/device/Console.h"

#include <cxxabi.h>

#include <cstdio>
#include <cstdlib>
#include <exception>
#include <utility>

#include "engine/values/Format.h"
#include "engine/world/RunState.h"

namespace Engine {
namespace {

void WriteToTerminal(const std::string& line) { std::fprintf(stderr, "%s\n", line.c_str()); }

LogWriter writer = WriteToTerminal;
LogKind least = LogKind::Information;

const char* Prefix(LogKind kind) {
  switch (kind) {
    case LogKind::Information:
      return "";
    case LogKind::Warning:
      return "warning: ";
    default:
      return "error: ";
  }
}

class Terminal : public LogHandler {
 public:
  void HandleLog(LogKind kind, const Ref<Shared>&, const std::string& format,
                 std::span<const FormatValue> values) override {
    writer(Prefix(kind) + FormatAll(format, values));
  }
};

Ref<LogHandler>& Handler() {
  static Ref<LogHandler> handler = Make<Terminal>();
  return handler;
}

const ResetsWithRun resets([] {
  SetLogHandler(nullptr);
  least = LogKind::Information;
});

void LogText(LogKind kind, const std::string& text) {
  const FormatValue value = text;
  LogLine(kind, nullptr, "{0}", {&value, 1});
}

void LogException(const std::string& owner, const std::string& error) {
  GetLogHandler()->HandleException(owner + ": " + error, nullptr);
}

}  // namespace

void Log(const std::string& text) { LogText(LogKind::Information, text); }
void LogWarning(const std::string& text) { LogText(LogKind::Warning, text); }
void LogError(const std::string& text) { LogText(LogKind::Error, text); }

void LogLine(LogKind kind, const Ref<Shared>& context, const std::string& format, std::span<const FormatValue> values) {
  if (kind > least && kind != LogKind::Exception) return;
  GetLogHandler()->HandleLog(kind, context, format, values);
}

std::string CaughtText() {
  try {
    throw;
  } catch (const std::exception& error) {
    return error.what();
  } catch (...) {
    return "something that is no std::exception";
  }
}

void LogCaught(const std::type_info& type) { LogException(ClassName(type), CaughtText()); }
void LogCaught(const Shared* owner) { LogCaught(owner ? typeid(*owner) : typeid(Shared)); }

void SetLeastLogKind(LogKind kind) { least = kind; }

void LogHandler::HandleException(const std::string& error, const Ref<Shared>& context) {
  const FormatValue value = error;
  HandleLog(LogKind::Exception, context, "{0}", {&value, 1});
}

Ref<LogHandler> GetLogHandler() { return Handler(); }
void SetLogHandler(const Ref<LogHandler>& handler) { Handler() = handler ? handler : Make<Terminal>(); }

LogWriter SetLogWriter(LogWriter next) { return std::exchange(writer, next); }

std::string ClassName(const std::type_info& type) {
  char* readable = abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr);
  std::string name = readable ? readable : type.name();
  std::free(readable);
  return name;
}

std::string ShortClassName(const std::type_info& type) {
  const std::string name = ClassName(type);
  return name.substr(name.rfind(':') + 1);  // all of it, when there is no namespace
}

}  // namespace Engine
