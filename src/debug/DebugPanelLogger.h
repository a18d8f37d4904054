#pragma once

#include "engine/device/Console.h"
#include "engine/values/Format.h"
#include "engine/wiring/Event.h"

namespace Quillo {

// Lets the debug panel read along in the log. It stands in front of the handler that was there, and stays.
class DebugPanelLogger : public Engine::LogHandler {
 public:
  Engine::Event<Engine::LogKind, std::string> OnLogEvent;  // with the values filled in

  DebugPanelLogger() : m_DefaultLogHandler(Engine::GetLogHandler()) {}

  void HandleLog(Engine::LogKind kind, const Engine::Ref<Engine::Shared>& context, const std::string& format,
                 std::span<const Engine::FormatValue> values) override {
    m_DefaultLogHandler->HandleLog(kind, context, format, values);
    OnLogEvent.Raise(kind, Engine::FormatAll(format, values));
  }
  void HandleException(const std::string& error, const Engine::Ref<Engine::Shared>& context) override {
    m_DefaultLogHandler->HandleException(error, context);
  }

 private:
  Engine::Ref<Engine::LogHandler> m_DefaultLogHandler;
};

}  // namespace Quillo
