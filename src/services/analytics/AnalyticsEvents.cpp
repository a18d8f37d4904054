/*
 * Sends named events to the analytics service with the minutes played added. The shorter overloads
 * lead to the last one, which puts game_time first, appends the caller's parameters, logs the
 * event untimed and then prints those parameters to the console. A repeated key throws before
 * anything is sent.
 */
#include "services/analytics/AnalyticsEvents.h"

#include <algorithm>
#include <stdexcept>

#include "engine/device/Console.h"
#include "engine/wiring/Injector.h"
#include "engine/world/World.h"
#include "services/AnalyticsTargets.h"

namespace Quillo {
namespace {

constexpr std::int32_t MAX_REPORT_MINUTES = 300;

}  // namespace

void AnalyticsEvents::Wire(Engine::Injector& from) { from.Into(analyticsService); }

// The minutes are capped and then cut to a whole number: 125 seconds give 2, and 20000 seconds
// give 300 rather than 333.
std::int32_t AnalyticsEvents::GamePlayMinutes() {
  return static_cast<std::int32_t>(std::min<double>(Engine::RealTime() / 60, MAX_REPORT_MINUTES));
}

void AnalyticsEvents::ReportGenericEvent(GeneralAnalyticsEvents event) {
  ReportGenericEvent(event == GeneralAnalyticsEvents::AdShow ? Engine::NameOf(event) : "");
}

void AnalyticsEvents::ReportGenericEvent(const std::string& eventName) { ReportGenericEvent(eventName, {}); }

void AnalyticsEvents::ReportGenericEvent(const std::string& eventName, const EventParams& additionalParams) {
  EventParams eventParams = {{"game_time", GamePlayMinutes()}};
  for (const DataPair& pair : additionalParams) {
    // The search covers game_time too, so a caller who passes that key gets the exception as well.
    if (std::ranges::find(eventParams, pair.first, &DataPair::first) != eventParams.end())
      throw std::invalid_argument("the event " + eventName + " has \"" + pair.first + "\" twice");
    eventParams.push_back(pair);
  }
  analyticsService->LogEvent(ANALYTICS_TARGET_FLURRY, eventName, eventParams, false);
  for (const auto& [key, value] : additionalParams)
    Engine::Log("<color=green>" + key + " :: " + value.To<std::string>() + "</color>");
}

}  // namespace Quillo
