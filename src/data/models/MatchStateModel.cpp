/*
 * Runs one match from start to end: it keeps the score, xp, progress and random numbers and hands
 * the outcome to the player's lasting records. A start replaces the players and the level data,
 * the setters then write to the record that Player returns, and EndMatch passes that record to
 * analytics, the player's progress and the level's best result, in that order. Currencies are an
 * exception, as IncreaseCurrencyEarned credits them at once. Wire has to come first, since both
 * start and end call the injected models.
 */
#include "data/models/MatchStateModel.h"

#include <cmath>

#include "data/models/CurrencyStateModel.h"
#include "data/models/InventoryStateModel.h"
#include "data/models/LevelStateModel.h"
#include "data/models/ProgressStateModel.h"
#include "data/models/SocialStateModel.h"
#include "data/records/Sums.h"
#include "data/server/ISyncService.h"
#include "data/server/IVelaAnalyticsProvider.h"
#include "data/signals/MatchSignals.h"
#include "engine/values/Numbers.h"
#include "engine/values/Random.h"
#include "kernel/util/ArrayString.h"

namespace Quillo {

namespace List = GameElementListExtensions;
using Engine::LogError;

// Copying the Refs alone would leave both states pointing at the same records, so the level data
// and each player are duplicated. GetPlayers relies on this.
MatchStateData::MatchStateData(const MatchStateData& other)
    : IStateData(other),
      levelMatchData(other.levelMatchData ? Engine::Make<LevelMatchData>(*other.levelMatchData) : nullptr) {
  for (const auto& player : other.playersMatchData) playersMatchData.push_back(player->Clone());
}

std::string MatchStateData::ToLogString() const {
  return "MatchStateData: LevelData:" + (levelMatchData ? levelMatchData->ToString() : "") +
         ", Players:" + ArrayString(playersMatchData);
}

void MatchStateData::Fields(Engine::Archive& fields) {
  fields("playersMatchData", playersMatchData)("levelMatchData", levelMatchData);
  // Null entries are dropped after loading because the other methods dereference the players
  // without a test.
  std::erase(playersMatchData, nullptr);
}

void MatchStateModel::Wire(Engine::Injector& from) {
  StateModel::Wire(from);
  from.Into(matchStartSignal, matchEndSignal, matchScoreUpdateSignal, progressStateModel, currencyStateModel,
            inventoryStateModel, socialStateModel, levelStateModel, analyticsService, syncService);
}

// Makes a player when the list is empty, so the status and score can be asked for before any
// match. If there are players but none is local, the result is null.
Engine::Ref<PlayerMatchData> MatchStateModel::Player() {
  auto& players = _data->playersMatchData;
  if (players.empty()) players.push_back(Engine::Make<PlayerMatchData>());
  const auto local =
      std::ranges::find_if(players, [](const auto& player) { return player->playerType == PlayerType::Local; });
  return local == players.end() ? nullptr : *local;
}

void MatchStateModel::StartMatchInLevelWithSeed(std::int32_t seed, const std::string& levelConfigId) {
  // Clearing the top bit keeps a drawn seed between 0 and 2147483647, so it can't come out as the
  // -1 that asks for a new one.
  if (seed == -1) seed = static_cast<std::int32_t>(Engine::Random::NewSeed() & 0x7FFFFFFF);
  // This is only logged: the new match starts all the same, and the unfinished one is dropped
  // without reaching the player's progress.
  if (GetMatchStatus() == MatchStatus::Playing)
    LogError(
        "MatchStateModel: Starting a match when the current match status is Playing, StartMatch was called multiple "
        "times without calling EndMatch");

  const auto player = Engine::Make<PlayerMatchData>();
  player->itemsInUse = inventoryStateModel->GetItemsInUse();
  player->playerProfile = socialStateModel->GetState();
  player->matchStatus = MatchStatus::Playing;
  _data->playersMatchData = {player};
  _data->levelMatchData = Engine::Make<LevelMatchData>();
  // StartMatchWithSeed passes "-1" for a match without a level; the id then keeps its default.
  if (levelConfigId != "-1") _data->levelMatchData->levelConfigId = levelConfigId;
  _data->levelMatchData->seed = seed;
  _randGenerator.emplace(seed);
  // Comes last so that handlers find the player, level, seed and generator of the new match in
  // place.
  matchStartSignal->Dispatch(GetState());
}

// Accepts only a match that is playing or paused. Once a match has ended as Won, a second call is
// refused, so its xp and progress aren't added twice.
void MatchStateModel::EndMatch(MatchStatus status) {
  const MatchStatus current = GetMatchStatus();
  if (current != MatchStatus::Playing && current != MatchStatus::Pause)
    return LogError("Tried to end a match when status isnt Playing or Paused, make sure a match has been started.");
  // Set first, because the three steps below read the outcome from the player's record.
  Player()->matchStatus = status;
  // Has to run before the two updates, since it compares the match with the level score and
  // highest level stored before it.
  ReportLevelSummary();
  UpdatePlayerProgress();
  UpdateLevelState();
  matchEndSignal->Dispatch();
  if (_syncDataOnMatchEnd) syncService->SyncData();
  Save();
}

void MatchStateModel::ReportLevelSummary() {
  const std::string id = GetLevel();
  const bool won = GetMatchStatus() == MatchStatus::Won;
  const bool firstTime = levelStateModel->GetLevel(id)->score == 0;
  // With a highest level of 4, winning "5" is a first win and winning "3" is not. An id that isn't
  // a number is taken as 0.
  const bool firstWin = won && progressStateModel->GetMaxLevel() < Engine::ParseInt(id).value_or(0);
  analyticsService->LevelReport(id, won, firstTime, firstWin, Player()->score);
}

// A level id that isn't a number skips only the level report. Score, xp and progress are carried
// over after a lost match too.
void MatchStateModel::UpdatePlayerProgress() {
  const Engine::Ref<PlayerMatchData> player = Player();
  const std::optional<std::int32_t> level = Engine::ParseInt(GetLevel());
  if (level && player->matchStatus == MatchStatus::Won) progressStateModel->ReportLevel(*level);
  progressStateModel->ReportScore(player->score, true);
  progressStateModel->IncreaseXp(player->xpGained);
  for (const GameElementData& element : player->progress) progressStateModel->IncreaseProgress(element);
}

// The level keeps its best result. Of two equal ones the later stays.
void MatchStateModel::UpdateLevelState() {
  const std::string id = GetLevel();
  if (id.empty()) return;
  const Engine::Ref<PlayerMatchData> player = Player();
  // This is a copy or a new record, so nothing is stored until SetLevel at the end.
  const Engine::Ref<LevelStateData> row = levelStateModel->GetLevel(id);
  // With a leading type, its progress decides and the score only breaks ties. Against a stored
  // progress of 3 with score 1000, a result of 4 with score 100 replaces it, while 3 with score
  // 900 is dropped.
  if (_leadingProgressType) {
    const std::int32_t reached = GetProgress(*_leadingProgressType).value;
    const std::int32_t best = levelStateModel->GetLevelProgress(id, *_leadingProgressType).value;
    if (reached < best || (reached == best && player->score < row->score)) return;
  } else if (player->score < row->score) {
    return;
  }
  row->id = id;
  row->score = player->score;
  row->xpGained = player->xpGained;
  row->itemsInUse = player->itemsInUse;
  row->status = player->matchStatus;
  row->progress = player->progress;
  row->properties = player->properties;
  row->currenciesEarned = player->currenciesEarned;
  levelStateModel->SetLevel(*row);
}

GameElementData MatchStateModel::GetProgress(const KeyName& key) {
  const Engine::Ref<PlayerMatchData> player = Player();
  const GameElementData* element = List::Find(player->progress, key);
  return element ? *element : GameElementData::CreateState(key, 0);
}

// Passes false for setOnlyIfHigher so that a negative value can lower the progress.
bool MatchStateModel::IncreaseProgress(const KeyName& key, std::int32_t value) {
  return SetProgress(key, Sum(value, GetProgress(key).value), false);
}

// A missing key is added whatever the flag says. With setOnlyIfHigher, only a lower value is
// refused: over a stored 5, a 4 gives false, while 5 and 6 are written and give true.
bool MatchStateModel::SetProgress(const KeyName& key, std::int32_t value, bool setOnlyIfHigher) {
  std::vector<GameElementData>& progress = Player()->progress;
  const int index = List::GetIndex(progress, static_cast<const std::string&>(key));
  if (index < 0) {
    progress.push_back(GameElementData::CreateState(key, value));
    return true;
  }
  if (setOnlyIfHigher && value < progress[index].value) return false;
  progress[index] = GameElementData::CreateState(key, value);
  return true;
}

Engine::Ref<LevelMatchData> MatchStateModel::GetLevelData() const {
  return _data->levelMatchData ? Engine::Make<LevelMatchData>(*_data->levelMatchData) : nullptr;
}

Engine::Ref<PlayerMatchData> MatchStateModel::GetPlayer(const std::string& profileId) const {
  for (const auto& player : _data->playersMatchData)
    if (player->playerProfile->playerId == profileId) return player->Clone();
  return nullptr;
}

std::vector<Engine::Ref<PlayerMatchData>> MatchStateModel::GetPlayers() const {
  // The copy constructor does the cloning, so changes to the returned players don't reach the
  // running match.
  return MatchStateData(*_data).playersMatchData;
}

bool MatchStateModel::SetPlayer(const Engine::Ref<PlayerMatchData>& player) {
  for (auto& stored : _data->playersMatchData) {
    if (stored->playerProfile != player->playerProfile) continue;
    stored = player;
    return true;
  }
  return false;
}

bool MatchStateModel::IncreaseScore(std::int32_t delta) { return SetScore(Sum(Player()->score, delta)); }

bool MatchStateModel::SetScore(std::int32_t score) {
  const std::int32_t before = Player()->score;
  if (score != before) matchScoreUpdateSignal->Dispatch(before);
  Player()->score = score;
  return true;
}

std::int32_t MatchStateModel::GetScore(const std::string& profileId) {
  const Engine::Ref<PlayerMatchData> player = profileId.empty() ? Player() : GetPlayer(profileId);
  return player ? player->score : 0;
}

bool MatchStateModel::IncreaseXp(std::int32_t delta) {
  const Engine::Ref<PlayerMatchData> player = Player();
  player->xpGained = Sum(player->xpGained, delta);
  return true;
}

// Credits the currency at once and also notes it on the player's record, from where it goes into
// the level's result. The end of the match must therefore not credit it again.
bool MatchStateModel::IncreaseCurrencyEarned(const KeyName& key, std::int32_t value) {
  const GameElementData amount = GameElementData::CreateCurrency(key, value);
  currencyStateModel->IncreaseCurrency(amount);
  List::Increase(Player()->currenciesEarned, amount);
  return true;
}

// Before the first match the chances are anybody's.
double MatchStateModel::Draw() {
  if (!_randGenerator) _randGenerator.emplace(static_cast<std::int32_t>(Engine::Random::NewSeed() & 0x7FFFFFFF));
  return _randGenerator->Next();
}

// Each overload takes exactly one draw, so an added call shifts the values that later calls get
// from the same seed.
float MatchStateModel::GetRandValue() { return static_cast<float>(Draw()); }

std::int32_t MatchStateModel::GetRandValue(std::int32_t min, std::int32_t max) {
  // Widened to double before subtracting, since max - min can overflow 32 bits.
  const double range = static_cast<double>(max) - min;
  // With min 1 and max 7, a draw of 0.5 gives 4. Rounding down matters below zero: min -3, max 0
  // and a draw of 0.5 give -1.5 and so -2, where a plain cast would give -1.
  return Clamped(static_cast<std::int64_t>(std::floor(static_cast<float>(Draw() * range + min))));
}

float MatchStateModel::GetRandValue(float min, float max) {
  return static_cast<float>(Draw() * static_cast<double>(max - min) + static_cast<double>(min));
}

}  // namespace Quillo
