/*
 * Turns each call into one log line, made of a fixed prefix, the kind of call and the names or ids
 * that tell it apart. An event called Start gives "NullAnalyticsProvider - LogEvent : Start".
 */
#include "services/NullAnalyticsProvider.h"

#include "engine/device/Console.h"

namespace Quillo {
namespace {

void Say(const std::string& what) { Engine::Log("NullAnalyticsProvider - " + what); }

}  // namespace

void NullAnalyticsProvider::LogEvent(const std::string& eventName, const EventParams&, bool) {
  Say("LogEvent : " + eventName);
}
// The targets are left out, so the line is the same as that of the overload without them.
void NullAnalyticsProvider::LogEvent(std::int64_t, const std::string& eventName, const EventParams&, bool) {
  Say("LogEvent : " + eventName);
}
void NullAnalyticsProvider::EndLogEvent(const std::string& eventName, const EventParams&) {
  Say("EndLogEvent : " + eventName);
}
void NullAnalyticsProvider::ReviveReport(const std::string& levelConfigId, bool, bool, bool, bool, std::int32_t,
                                         std::int32_t) {
  Say("ReviveReport : " + levelConfigId);
}
void NullAnalyticsProvider::LevelReport(const std::string& levelConfigId, bool, bool, bool, std::int32_t) {
  Say("LevelReport : " + levelConfigId);
}
void NullAnalyticsProvider::CinemaReport(const std::string& seriesId, const std::string& episodeId, const std::string&,
                                         std::int32_t, const std::string&) {
  // The ids are joined by a bare comma, as in "s1,e2"; the action, duration and status are
  // dropped.
  Say("CinemaReport : " + seriesId + "," + episodeId);
}
void NullAnalyticsProvider::CustomReport(const std::string& endPoint, const std::string& data) {
  Say("CustomReport : " + endPoint + "," + data);
}

}  // namespace Quillo
