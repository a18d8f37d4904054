/*
 * Keeps the player's team, best score and name in one saved record. The team getters read through
 * teamInfo, which therefore has to be there even for a player without a team. A sync and SetState
 * both end in the signal for an updated team, while SetScore and SetPlayerName only save.
 */
#pragma once

#include "data/models/StateModel.h"
#include "data/records/TeamInfo.h"

namespace Quillo {

struct TeamStateUpdatedSignal;

struct TeamStateData : IStateData {
  Engine::Ref<TeamInfo> teamInfo = Engine::Make<TeamInfo>();  // shared by the copies
  std::int64_t id = 0;
  std::int32_t score = 0;  // the player's best
  std::int32_t fansCount = 0;
  std::string playerName;
  std::string playerImage;

  std::string GetStateName() const override { return "teamState"; }
  std::string ToLogString() const override { return Engine::ToJson(*this); }
  void Fields(Engine::Archive& fields);
  static void Merging(MergeRules& members) { members.Whole("teamInfo").Most("score"); }
};

// Keeps the team that the player has joined, if any.
class TeamStateModel : public StateModel<TeamStateData> {
 public:
  void Wire(Engine::Injector& from) override;

  // No team shows as an empty id, not as a missing teamInfo.
  bool PlayerHasATeam() const { return !GetTeamId().empty(); }
  const std::string& GetTeamId() const { return _data->teamInfo->id; }
  const std::string& GetTeamName() const { return _data->teamInfo->name; }
  const std::string& GetTeamCountry() const { return _data->teamInfo->countryId; }
  std::int32_t GetScore() const { return _data->score; }
  void SetScore(std::int32_t score);  // counts only when it is better
  const std::string& GetPlayerName() const { return _data->playerName; }
  void SetPlayerName(const std::string& name);

  // Hides the method of the base, which is not virtual and returns a copy; a call through the base
  // type still gets that copy.
  Engine::Ref<TeamStateData> GetState() const { return _data; }  // the record itself
  // Takes over the object itself, so it must not be null, and later changes to it by the caller
  // change the record.
  void SetState(const Engine::Ref<TeamStateData>& state);

 protected:
  void PerformAfterSync() override;

 private:
  Engine::Ref<TeamStateUpdatedSignal> teamStateUpdatedSignal;
};

}  // namespace Quillo
