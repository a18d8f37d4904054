#pragma once

// The console: where every line about the running game goes. An error ends the callback it came out of, with a line
// here, never the game.

#include <span>
#include <string>
#include <typeinfo>

#include "engine/world/Ref.h"

namespace Engine {

class FormatValue;

enum class LogKind { Error, Warning, Information, Exception };

void Log(const std::string& text);
void LogWarning(const std::string& text);
void LogError(const std::string& text);

// A line whose values are still apart, and the object that it is about.
void LogLine(LogKind kind, const Ref<Shared>& context, const std::string& format, std::span<const FormatValue> values);

// Called in a catch block: writes what was caught, and whose callback it ended.
void LogCaught(const std::type_info& type);
void LogCaught(const Shared* owner);

// What the catch block around the call has caught.
std::string CaughtText();

// Drops lighter lines: with Warning, what is plain information. Exceptions are always written.
void SetLeastLogKind(LogKind kind);

// Receives every line. Plain ones come as the format "{0}" with the text as its value, since texts hold braces.
class LogHandler : public Shared {
 public:
  virtual void HandleLog(LogKind kind, const Ref<Shared>& context, const std::string& format,
                         std::span<const FormatValue> values) = 0;
  virtual void HandleException(const std::string& error, const Ref<Shared>& context);
};

// A new handler usually keeps the one before and hands its lines on.
Ref<LogHandler> GetLogHandler();
void SetLogHandler(const Ref<LogHandler>& handler);

// Who writes the lines of the first handler, as they stand in the terminal. Answers the one before.
using LogWriter = void (*)(const std::string& line);
LogWriter SetLogWriter(LogWriter writer);

std::string ClassName(const std::type_info& type);
std::string ShortClassName(const std::type_info& type);  // without its namespace

}  // namespace Engine
