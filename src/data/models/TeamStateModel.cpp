/*
 * Changes the team record, saves it and signals when it has been replaced as a whole.
 */
#include "data/models/TeamStateModel.h"

#include "data/signals/GameSignals.h"

namespace Quillo {

void TeamStateData::Fields(Engine::Archive& fields) {
  fields("teamInfo", teamInfo)("id", id)("score", score)("fansCount", fansCount);
  fields("playerName", playerName)("playerImage", playerImage);
  // The getters read teamInfo without a check, so it must not stay null.
  if (!teamInfo) teamInfo = Engine::Make<TeamInfo>();  // a server says null for a player without a team
}

void TeamStateModel::Wire(Engine::Injector& from) {
  StateModel::Wire(from);
  from.Into(teamStateUpdatedSignal);
}

void TeamStateModel::SetScore(std::int32_t score) {
  // With a best of 500, a score of 500 or 499 is dropped without a save, and 501 replaces it.
  if (score <= _data->score) return;
  _data->score = score;
  Save();
}

void TeamStateModel::SetPlayerName(const std::string& name) {
  _data->playerName = name;
  Save();
}

void TeamStateModel::SetState(const Engine::Ref<TeamStateData>& state) {
  _data = state;
  Save();
  PerformAfterSync();
}

void TeamStateModel::PerformAfterSync() { teamStateUpdatedSignal->Dispatch(); }

}  // namespace Quillo
