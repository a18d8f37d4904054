/*
 * Changes the player's progress record and saves it, sending signals when the level or rank goes
 * up and, if asked, when the top score does. The record holds two kinds of values: built-in
 * fields, and a list of keyed elements that the SetProgress, IncreaseProgress and ResetProgress
 * methods edit. An xp gain leads on to the rank check, which asks the rank table what has been
 * reached. Restrictions are checked against both kinds.
 */
#include "data/models/ProgressStateModel.h"

#include "data/models/RankConfigModel.h"
#include "data/records/Sums.h"
#include "data/signals/GameSignals.h"
#include "data/signals/ProgressSignals.h"
#include "kernel/signals/SocialSignals.h"

namespace Quillo {

namespace List = GameElementListExtensions;

std::span<const Engine::EnumName> NamesOf(ProgressType) { return Engine::ReadNames<ProgressType>(); }

// Ties each restriction key to a field through a pointer to member. These keys are tried before
// the keyed list, so a list element that is also called "xp" has no say in VerifyRestriction.
constexpr std::pair<std::string_view, std::int32_t ProgressStateData::*> BuiltIn[] = {
    {"maxLevel", &ProgressStateData::maxLevel},
    {"rank", &ProgressStateData::rankIndex},
    {"xp", &ProgressStateData::xp},
    {"topScore", &ProgressStateData::topScore}};

void ProgressStateModel::Wire(Engine::Injector& from) {
  StateModel::Wire(from);
  from.Into(rankConfigModel, rankUpSignal, topScoreSignal, firstWinInLevelSignal, socialProgressUpdatedSignal);
}

bool ProgressStateModel::ReportLevel(std::int32_t level) {
  if (_data->maxLevel >= level) return false;
  _data->maxLevel = level;
  // The field is already set when the signal goes out, so a listener that reads the model gets the
  // new level.
  firstWinInLevelSignal->Dispatch(level);
  return Save();
}

bool ProgressStateModel::ResetRank() {
  if (const auto rank = rankConfigModel->GetRankForXp(0)) _data->rankIndex = rank->index;
  return Save();
}

bool ProgressStateModel::UpdateRank() {
  const Engine::Ref<RankConfigData> rank = rankConfigModel->GetRankForXp(_data->xp);
  // Ranks are compared by index, not by xp. With rankIndex 3, a rank of index 3 or lower changes
  // nothing, sends no signal and saves nothing.
  if (!rank || _data->rankIndex >= rank->index) return false;
  _data->rankIndex = rank->index;
  rankUpSignal->Dispatch(rank->index);
  return Save();
}

bool ProgressStateModel::IncreaseXp(std::int32_t delta) {
  _data->xp = Sum(_data->xp, delta);
  // UpdateRank saves only when the rank rises, so the Save below is what keeps the new xp in all
  // other cases.
  UpdateRank();
  return Save();
}

bool ProgressStateModel::ReportScore(std::int32_t score, bool notifyOnTopScore) {
  // An equal score is no new best: 500 against a top score of 500 gives false.
  if (_data->topScore >= score) return false;
  _data->topScore = score;
  Save();
  if (notifyOnTopScore) topScoreSignal->Dispatch(score);
  return true;
}

Engine::Ref<GameElementData> ProgressStateModel::GetProgress(const std::string& key) const {
  const GameElementData* element = List::Find(_data->progress, key);
  return element ? Engine::Make<GameElementData>(*element) : nullptr;
}

std::int32_t ProgressStateModel::GetProgressValue(const std::string& key) const {
  const GameElementData* element = List::Find(_data->progress, key);
  return element ? element->value : 0;
}

bool ProgressStateModel::IncreaseProgress(const GameElementData& element) {
  List::Increase(_data->progress, element);
  return Save();
}

bool ProgressStateModel::IncreaseProgress(const std::string& key, std::int32_t value) {
  return IncreaseProgress(GameElementData::CreateState(key, value));
}

// The type is used only when the key is new. An element that is already there keeps its own type
// and gets just the value.
void ProgressStateModel::SetProgress(const std::string& key, std::int32_t value, GameElementType type) {
  const int index = List::GetIndex(_data->progress, key);
  if (index < 0)
    _data->progress.push_back({type, key, value});
  else
    _data->progress[index].value = value;
  Save();
}

// Unlike the overload above, this replaces the whole element, type included.
void ProgressStateModel::SetProgress(const GameElementData& element) {
  const int index = List::GetIndex(_data->progress, element);
  if (index < 0)
    _data->progress.push_back(element);
  else
    _data->progress[index] = element;
  Save();
}

// Resets only what is there: an unknown key gives false, and nothing is added or saved.
bool ProgressStateModel::ResetProgress(const std::string& key, std::int32_t value) {
  const int index = List::GetIndex(_data->progress, key);
  if (index < 0) return false;
  _data->progress[index] = GameElementData::CreateState(key, value);
  return Save();
}

// Reaching the amount is enough: "xp" with value 100 is met at 100 xp. A key found in neither
// place is not met, even when the value asked for is 0.
bool ProgressStateModel::VerifyRestriction(const GameElementData& restriction) const {
  if (restriction.type != GameElementType::State) return false;
  for (const auto& [key, amount] : BuiltIn)
    if (restriction.key == key) return *_data.*amount >= restriction.value;
  const GameElementData* element = List::Find(_data->progress, restriction.key);
  return element && element->value >= restriction.value;
}

void ProgressStateModel::PerformAfterSync() { socialProgressUpdatedSignal->Dispatch(); }

// The field has to be a member of _data, since that is the record Save is there for.
bool ProgressStateModel::Reset(std::int32_t& field) {
  field = 0;
  return Save();
}

}  // namespace Quillo
