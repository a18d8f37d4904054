#pragma once

#include "data/models/StateModel.h"
#include "data/records/ProgressStateData.h"

namespace Quillo {

class RankConfigModel;
struct FirstWinInLevelSignal;
struct RankUpSignal;
struct SocialProgressUpdatedSignal;
struct TopScoreSignal;

// The names are the keys of the built-in progress values.
enum class ProgressType : std::int32_t { maxLevel, rank, xp, topScore };
std::span<const Engine::EnumName> NamesOf(ProgressType);

// Keeps how far the player has come. Every change is saved.
class ProgressStateModel : public StateModel<ProgressStateData> {
 public:
  void Wire(Engine::Injector& from) override;

  std::int32_t GetMaxLevel() const { return _data->maxLevel; }
  bool ReportLevel(std::int32_t level);  // counts only when it is higher
  bool ResetMaxLevel() { return Reset(_data->maxLevel); }

  std::int32_t GetRank() const { return _data->rankIndex; }
  bool ResetRank();
  bool UpdateRank();  // never down

  std::int32_t GetXp() const { return _data->xp; }
  bool IncreaseXp(std::int32_t delta);
  bool ResetXp() { return Reset(_data->xp); }

  std::int32_t GetTopScore() const { return _data->topScore; }
  bool ReportScore(std::int32_t score, bool notifyOnTopScore);  // whether it is a new best
  bool ResetTopScore() { return Reset(_data->topScore); }

  // Values of the game's own.
  Engine::Ref<GameElementData> GetProgress(const std::string& key) const;  // a copy, or none
  std::int32_t GetProgressValue(const std::string& key) const;
  bool IncreaseProgress(const GameElementData& element);
  bool IncreaseProgress(const std::string& key, std::int32_t value);
  void SetProgress(const std::string& key, std::int32_t value, GameElementType type);
  void SetProgress(const GameElementData& element);
  bool ResetProgress(const std::string& key, std::int32_t value);

  bool VerifyRestriction(const GameElementData& restriction) const;

 protected:
  void PerformAfterSync() override;

 private:
  bool Reset(std::int32_t& field);

  Engine::Ref<RankConfigModel> rankConfigModel;
  Engine::Ref<RankUpSignal> rankUpSignal;
  Engine::Ref<TopScoreSignal> topScoreSignal;
  Engine::Ref<FirstWinInLevelSignal> firstWinInLevelSignal;
  Engine::Ref<SocialProgressUpdatedSignal> socialProgressUpdatedSignal;
};

}  // namespace Quillo
