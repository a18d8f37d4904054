/*
 * Turns calls from the game into posted reports on levels, revives, cinema and custom data. The
 * first three join common player data to their arguments as JSON; the last passes its text
 * through. They share Send, which needs the handler made in SetUp.
 */
#pragma once

#include "data/server/IVelaAnalyticsProvider.h"
#include "engine/world/Ref.h"

namespace Quillo {

class ConnectionHandler;
class IGameDB;
class IRoutineRunner;
enum class VelaAnalyticsEventType : std::int32_t;

// Posts reports to the game server. Each is sent once, and nobody waits for it.
class VelaAnalyticsProvider : public Engine::Shared, public IVelaAnalyticsProvider {
 public:
  void ReviveReport(const std::string& levelConfigId, bool rvAvailable, bool lifeAvailable, bool videoUsed,
                    bool lifeUsed, std::int32_t reviveCounter, std::int32_t popupType) override;
  // As in ReviveReport, levelConfigId must hold an integer as text, or nothing is sent.
  void LevelReport(const std::string& levelConfigId, bool won, bool firstTime, bool firstWin,
                   std::int32_t score) override;
  void CinemaReport(const std::string& seriesId, const std::string& episodeId, const std::string& actionType,
                    std::int32_t duration, const std::string& completedStatus) override;
  void CustomReport(const std::string& endPoint, const std::string& data) override;

  void Wire(Engine::Injector& from) override;
  void SetUp() override;

 private:
  // The end point keeps its default except for custom reports, which name their own.
  void Send(VelaAnalyticsEventType type, const std::string& data, const std::string& endPoint = "");

  Engine::Ref<IGameDB> gameDB;
  Engine::Ref<IRoutineRunner> routineRunner;
  // Made in SetUp, not injected; until then Send has nothing to call.
  Engine::Ref<ConnectionHandler> connectionHandler;
};

}  // namespace Quillo
