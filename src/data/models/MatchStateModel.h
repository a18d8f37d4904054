#pragma once

#include <optional>

#include "data/models/StateModel.h"
#include "data/models/SubtractiveRandom.h"
#include "data/records/PlayerMatchData.h"

namespace Quillo {

class CurrencyStateModel;
class ISyncService;
class IVelaAnalyticsProvider;
class InventoryStateModel;
class LevelStateModel;
class ProgressStateModel;
class SocialStateModel;
struct MatchEndSignal;
struct MatchScoreUpdatedSignal;
struct MatchStartSignal;

struct MatchStateData : IStateData {
  std::vector<Engine::Ref<PlayerMatchData>> playersMatchData;
  Engine::Ref<LevelMatchData> levelMatchData;  // none before the first match

  MatchStateData() = default;
  MatchStateData(const MatchStateData& other);  // shares nothing with the other
  MatchStateData& operator=(const MatchStateData&) = default;

  std::string GetStateName() const override { return "matchState"; }
  std::string ToLogString() const override;
  void Fields(Engine::Archive& fields);
  static void Merging(MergeRules& members) { members.Whole(""); }
};

// Keeps the score of one match and, at its end, carries it over into the player's progress and the level's best result.
// Until then nothing is saved.
class MatchStateModel : public StateModel<MatchStateData> {
 public:
  void Wire(Engine::Injector& from) override;

  bool SyncDataOnMatchEnd() const { return _syncDataOnMatchEnd; }
  void SetSyncDataOnMatchEnd(bool sync) { _syncDataOnMatchEnd = sync; }

  Engine::Ref<PlayerMatchData> Player();  // the local one
  MatchStatus GetMatchStatus() { return Player()->matchStatus; }

  // The progress value by which a level's results are ranked, before the score.
  virtual void SetLeadingProgressType(const KeyName& type) { _leadingProgressType = type; }

  // A seed of -1 stands for a new one.
  virtual void StartMatch() { StartMatchWithSeed(-1); }
  virtual void StartMatchInLevel(std::int32_t level) { StartMatchInLevel(std::to_string(level)); }
  virtual void StartMatchInLevel(const std::string& levelConfigId) { StartMatchInLevelWithSeed(-1, levelConfigId); }
  virtual void StartMatchWithSeed(std::int32_t seed) { StartMatchInLevelWithSeed(seed, "-1"); }
  virtual void StartMatchInLevelWithSeed(std::int32_t seed, const std::string& levelConfigId);
  virtual void EndMatch(MatchStatus status);

  GameElementData GetProgress(const KeyName& key);
  bool IncreaseProgress(const KeyName& key, std::int32_t value);
  bool SetProgress(const KeyName& key, std::int32_t value, bool setOnlyIfHigher);

  std::string GetLevel() const { return _data->levelMatchData ? _data->levelMatchData->levelConfigId : ""; }
  Engine::Ref<LevelMatchData> GetLevelData() const;

  // Copies.
  Engine::Ref<PlayerMatchData> GetPlayer(const std::string& profileId) const;
  std::vector<Engine::Ref<PlayerMatchData>> GetPlayers() const;
  bool SetPlayer(const Engine::Ref<PlayerMatchData>& player);  // takes the place of the one with the same profile

  bool IncreaseScore(std::int32_t delta);
  bool SetScore(std::int32_t score);
  std::int32_t GetScore(const std::string& profileId);  // empty for the local player
  bool IncreaseXp(std::int32_t delta);
  bool IncreaseCurrencyEarned(const KeyName& key, std::int32_t value);

  std::int32_t MatchSeed() const { return _data->levelMatchData ? _data->levelMatchData->seed : 0; }
  float GetRandValue();
  std::int32_t GetRandValue(std::int32_t min, std::int32_t max);
  float GetRandValue(float min, float max);

 private:
  double Draw();
  void ReportLevelSummary();
  void UpdatePlayerProgress();
  void UpdateLevelState();

  Engine::Ref<MatchStartSignal> matchStartSignal;
  Engine::Ref<MatchEndSignal> matchEndSignal;
  Engine::Ref<MatchScoreUpdatedSignal> matchScoreUpdateSignal;
  Engine::Ref<ProgressStateModel> progressStateModel;
  Engine::Ref<CurrencyStateModel> currencyStateModel;
  Engine::Ref<InventoryStateModel> inventoryStateModel;
  Engine::Ref<SocialStateModel> socialStateModel;
  Engine::Ref<LevelStateModel> levelStateModel;
  Engine::Ref<IVelaAnalyticsProvider> analyticsService;
  Engine::Ref<ISyncService> syncService;

  std::optional<SubtractiveRandom> _randGenerator;
  std::optional<KeyName> _leadingProgressType;
  bool _syncDataOnMatchEnd = true;
};

}  // namespace Quillo
