/*
 * Joins two outlets behind one service: plain events go to the kit, while reports on levels,
 * revives, cinema and custom data go to the injected provider. No state is kept between calls, and
 * nothing is returned to the caller. Wire must run before a report is made; the events do not need
 * it.
 */
#include "services/analytics/AnalyticsService.h"

#include "engine/wiring/Injector.h"
#include "services/AnalyticsTargets.h"
#include "services/kit/QOPAnalytics.h"

namespace Quillo {

void AnalyticsService::Wire(Engine::Injector& from) { from.Into(velaAnalytics); }

void AnalyticsService::LogEvent(const std::string& eventName, const EventParams& eventParams, bool timed) {
  QOPAnalytics::LogEvent(QOPlugins::ANALYTICS_TARGET_FIREBASE, eventName, eventParams, timed, false);
}
// The unnamed target is not used, so an event logged through this overload goes where the shorter
// one sends it.
void AnalyticsService::LogEvent(std::int64_t, const std::string& eventName, const EventParams& eventParams,
                                bool timed) {
  LogEvent(eventName, eventParams, timed);
}
void AnalyticsService::EndLogEvent(const std::string& eventName, const EventParams& eventParams) {
  QOPAnalytics::EndLogEvent(eventName, eventParams);
}

// The level id travels as text; VelaAnalyticsProvider turns it into a number and drops the report
// if it cannot.
void AnalyticsService::ReviveReport(const std::string& levelConfigId, bool rvAvailable, bool lifeAvailable,
                                    bool videoUsed, bool lifeUsed, std::int32_t reviveCounter, std::int32_t popupType) {
  velaAnalytics->ReviveReport(levelConfigId, rvAvailable, lifeAvailable, videoUsed, lifeUsed, reviveCounter, popupType);
}
void AnalyticsService::LevelReport(const std::string& levelConfigId, bool won, bool firstTime, bool firstWin,
                                   std::int32_t score) {
  velaAnalytics->LevelReport(levelConfigId, won, firstTime, firstWin, score);
}
void AnalyticsService::CinemaReport(const std::string& seriesId, const std::string& episodeId,
                                    const std::string& actionType, std::int32_t duration,
                                    const std::string& completedStatus) {
  velaAnalytics->CinemaReport(seriesId, episodeId, actionType, duration, completedStatus);
}
// The data goes on unchanged, without the common fields that VelaAnalyticsProvider puts into the
// other reports.
void AnalyticsService::CustomReport(const std::string& endPoint, const std::string& data) {
  velaAnalytics->CustomReport(endPoint, data);
}

}  // namespace Quillo
