#pragma once

#include "sync/ITeamSyncService.h"
#include "sync/TeamSyncConnectionHandler.h"

namespace Engine {
class ILogger;
}

namespace Quillo {

class GeneralParameterConfigModel;
class IRoutineRunner;
class RegionalService;
class ServerTime;
struct TeamScoreUpdatedSignal;

// Whatever goes wrong, a promise tells by its error, with the server's words.
class TeamSyncService : public Engine::Shared, public ITeamSyncService {
 public:
  static constexpr const char* ScoreKey = "TeamScore";  // the last one that the server told, as a preference

  Promised<std::vector<TeamData>> GetTeamsByName(const std::string& namePrefix) override;
  Promised<std::vector<TeamData>> GetTopTeams(bool calcRankChanges) override;
  Promised<std::vector<TeamStateData>> GetTeamTopPlayers() override;
  Promised<RankChange> CheckRankChanges() override;
  Promised<TopData> RefreshTopIds() override;
  Promised<TeamStateData> JoinTeam(const std::string& teamId) override;
  Promised<TeamData> GetTeamData(const std::string& teamId) override;
  Promised<std::int32_t> UpdateTeamScore(std::int32_t scoreToAdd) override;
  Engine::TimeSpan TimeUntilNextTeamScoreReset() override;

  void Wire(Engine::Injector& from) override;
  void SetUp() override;

 private:
  using Type = TeamSyncConnectionHandler::TeamRequestType;
  struct Question {
    Type type;
    std::int32_t score = 0;
    TeamData team = {};
    std::string name = "";
    bool flag = false;
  };

  // Reads the answer as a T and hands it to `take`, or the server's words to `fail`.
  template <class T>
  void Ask(const Engine::Ref<TeamSyncConnectionHandler>& handler, const char* name, Question question,
           std::function<void(const T&)> take, std::function<void(const std::string&)> fail);
  template <class T>
  void AskInCountry(const Engine::Ref<TeamSyncConnectionHandler>& handler, const char* name, Question question,
                    const Promised<T>& promise);
  TeamData CreateTeamData() const;  // the player's own team
  void NotifyTeamScoreIsUpdated(std::int32_t score);

  Engine::Ref<TeamStateModel> teamStateModel;
  Engine::Ref<TeamSyncConnectionHandler> connectionHandler;
  Engine::Ref<TeamSyncConnectionHandler> notificationConnectionHandler;
  Engine::Ref<TeamSyncConnectionHandler> topTeamsConnectionHandler;
  Engine::Ref<IRoutineRunner> routineRunner;
  Engine::Ref<RegionalService> regionalService;
  Engine::Ref<ServerTime> serverTime;
  Engine::Ref<GeneralParameterConfigModel> generalParameterConfigModel;
  Engine::Ref<Engine::ILogger> logger;
  Engine::Ref<TeamScoreUpdatedSignal> teamScoreUpdatedSignal;
  Engine::TimeSpan resetTime_;  // of the day
};

}  // namespace Quillo
