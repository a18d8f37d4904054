#include "services/kit/QOPAnalytics.h"

#include "engine/device/Console.h"
#include "kernel/tree/DataObject.h"
#include "services/kit/KitService.h"

namespace Quillo {
namespace {

constexpr KitService service("getAnalytics", "QOPAnalytics::AndroidImpl: failed to get analytics native instance.",
                             &IncludedServices::analytics);

std::string Json(const EventParams& eventParams) { return DataObject(eventParams).ToString(); }

}  // namespace

void QOPAnalytics::LogEvent(std::int64_t targets, const std::string& eventName, const EventParams& eventParams,
                            bool timed, bool internal) {
  if (eventName == "ad_impression")
    return Engine::LogWarning(
        "QOPAnalytics::LogEvent: eventName is ad_impression. This is a reserved event name and should not be used. It "
        "will not be sent.");
  const std::string parameters = Json(eventParams);
  if (service.IsLeftOut()) return Engine::Log("QOPAnalytics::LogEvent: " + eventName + " " + parameters);
  service.Call("logEvent", {targets, eventName, parameters, timed, internal});
}

void QOPAnalytics::EndLogEvent(const std::string& eventName, const EventParams& eventParams) {
  const std::string parameters = Json(eventParams);
  if (service.IsLeftOut()) return Engine::Log("QOPAnalytics::EndLogEvent: " + eventName + " " + parameters);
  service.Call("endLogEvent", {eventName, parameters});
}

}  // namespace Quillo
