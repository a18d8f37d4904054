/*
 * Declares the reports that can be sent about revives, finished levels, cinema episodes and custom
 * events, and leaves the sending to the classes that implement it.
 */
#pragma once

#include <cstdint>
#include <string>

namespace Quillo {

// Reports to the game server.
class IVelaAnalyticsProvider {
 public:
  // Virtual, so that an implementation can be destroyed through this interface.
  virtual ~IVelaAnalyticsProvider() = default;
  virtual void ReviveReport(const std::string& levelConfigId, bool rvAvailable, bool lifeAvailable, bool videoUsed,
                            bool lifeUsed, std::int32_t reviveCounter, std::int32_t popupType) = 0;
  virtual void LevelReport(const std::string& levelConfigId, bool won, bool firstTime, bool firstWin,
                           std::int32_t score) = 0;
  virtual void CinemaReport(const std::string& seriesId, const std::string& episodeId, const std::string& actionType,
                            std::int32_t duration, const std::string& completedStatus) = 0;
  // The caller chooses both the end point and the data.
  virtual void CustomReport(const std::string& endPoint, const std::string& data) = 0;
};

}  // namespace Quillo
