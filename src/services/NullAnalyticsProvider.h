/*
 * Implements the event interface and the report interface in one object, which can be given
 * wherever either is wanted. No call changes any state, so they can come in any order, and
 * EndLogEvent needs no LogEvent before it.
 */
#pragma once

#include "data/server/IVelaAnalyticsProvider.h"
#include "services/IAnalyticsService.h"

namespace Quillo {

// Logs events and reports, and sends none.
class NullAnalyticsProvider : public Engine::Shared, public IAnalyticsService, public IVelaAnalyticsProvider {
 public:
  void LogEvent(const std::string& eventName, const EventParams& eventParams, bool timed) override;
  // Neither overload reads the inherited Targets field.
  void LogEvent(std::int64_t targets, const std::string& eventName, const EventParams& eventParams,
                bool timed) override;
  void EndLogEvent(const std::string& eventName, const EventParams& eventParams) override;

  // Of the reports' arguments, only the ids, the end point and the data reach the log; the flags
  // and counts do not.
  void ReviveReport(const std::string& levelConfigId, bool rvAvailable, bool lifeAvailable, bool videoUsed,
                    bool lifeUsed, std::int32_t reviveCounter, std::int32_t popupType) override;
  void LevelReport(const std::string& levelConfigId, bool won, bool firstTime, bool firstWin,
                   std::int32_t score) override;
  void CinemaReport(const std::string& seriesId, const std::string& episodeId, const std::string& actionType,
                    std::int32_t duration, const std::string& completedStatus) override;
  void CustomReport(const std::string& endPoint, const std::string& data) override;
};

}  // namespace Quillo
