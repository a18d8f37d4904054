/*
 * Holds the saved record behind the rating prompt: points, an opt-out flag, the time of the last
 * display and a version. The setters all go through one helper that assigns the field and saves at
 * once, and the getters read the same record.
 */
#pragma once

#include "data/models/StateModel.h"
#include "engine/values/DateTime.h"

namespace Quillo {

struct RateUsStateData : IStateData {
  std::int32_t satisfactionPoints = 0;
  bool neverShow = false;
  Engine::DateTime lastDisplayed;
  std::string lastUpdateVersion;

  std::string GetStateName() const override { return "rateUsState"; }
  std::string ToLogString() const override { return "RateUsState: " + Engine::ToJson(*this); }
  void Fields(Engine::Archive& fields) {
    fields("satisfactionPoints", satisfactionPoints)("neverShow", neverShow);
    fields("lastDisplayed", lastDisplayed)("lastUpdateVersion", lastUpdateVersion);
  }
  static void Merging(MergeRules& members) { members.Sum("satisfactionPoints"); }
};

// What decides when the player is asked to rate the game. Every change is saved.
class RateUsStateModel : public StateModel<RateUsStateData> {
 public:
  std::int32_t SatisfactionPoints() const { return _data->satisfactionPoints; }
  void SetSatisfactionPoints(std::int32_t points) { Change(_data->satisfactionPoints, points); }
  void ResetSatisfactionPoints() { SetSatisfactionPoints(0); }
  bool NeverShow() const { return _data->neverShow; }
  void SetNeverShow(bool never) { Change(_data->neverShow, never); }
  Engine::DateTime LastDisplayed() const { return _data->lastDisplayed; }
  void SetLastDisplayed(Engine::DateTime time) { Change(_data->lastDisplayed, time); }
  // A reference into the record, not a copy: it follows later changes and must not outlive the
  // record.
  const std::string& LastUpdateVersion() const { return _data->lastUpdateVersion; }
  void SetLastUpdateVersion(const std::string& version) { Change(_data->lastUpdateVersion, version); }

 private:
  // Saves even when the value stays the same, and once for each field set. Field and value share
  // one template type, so a 64-bit number for a 32-bit field does not compile.
  template <class Value>
  void Change(Value& field, const Value& value) {
    field = value;
    Save();
  }
};

}  // namespace Quillo
