#include "framework/analytics/ZunaFlurry.h"

#include "engine/device/Console.h"
#include "engine/values/Format.h"
#include "engine/world/World.h"
#include "framework/debug/ZunaDebugSettingsData.h"
#include "framework/modules/ZunaRoot.h"

namespace Brisel {
namespace {

constexpr std::int64_t DeltaDNATargets = 4;

Quillo::IAnalyticsService& Service() { return *ZunaRoot::GetInstance<Quillo::IAnalyticsService>(); }

void EchoTime(const char* format, const std::string& eventName) {
  if (!ZunaDebugSettingsData::Instance().IsFlurryLogEnabled()) return;
  Engine::LogError(Engine::Format(format, Engine::TheWorld().GetClock().frame, eventName));
}

void Echo(const char* operation, const std::string& eventName, const Quillo::EventParams& eventParams) {
  if (!ZunaDebugSettingsData::Instance().IsFlurryLogEnabled()) return;
  std::string line = Engine::Format("ZunaFlurry->{0}: [{1}] event - [{2}]: params: {{", operation,
                                    Engine::TheWorld().GetClock().frame, eventName);
  for (const auto& [key, value] : eventParams) line += " <" + key + " - " + (value ? value->ToString() : "") + ">";
  Engine::LogError(line + " }]");
}

}  // namespace

void ZunaFlurry::LogEvent(const std::string& pEventName, const Quillo::EventParams& eventParams) {
  Echo("LogEvent", pEventName, eventParams);
  Service().LogEvent(pEventName, eventParams, false);
}

void ZunaFlurry::LogEvent(const std::string& pEventName, const std::string& eventKey,
                          const Quillo::DataRef& eventValue) {
  LogEvent(pEventName, {{eventKey, eventValue}});
}

void ZunaFlurry::LogEventDeltaDNA(const std::string& pEventName, const Quillo::EventParams& eventParams) {
  Echo("LogEventDeltaDNA", pEventName, eventParams);
  Service().LogEvent(DeltaDNATargets, pEventName, eventParams, false);
}

void ZunaFlurry::TimeStart(const std::string& pEventName) {
  EchoTime("ZunaFlurry->TimeStart: [{0}] event [{1}]", pEventName);
  Service().LogEvent(pEventName, {}, true);
}

void ZunaFlurry::TimeEnd(const std::string& pEventName) {
  EchoTime("ZunaFlurry->TimeEnd: [{0}] event [{1}]", pEventName);
  Service().EndLogEvent(pEventName, {});
}

}  // namespace Brisel
