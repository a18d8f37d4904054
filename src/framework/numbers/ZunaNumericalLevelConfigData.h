#pragma once

// Which level a count stands for, and how far it is through that level. The count may rise or fall on the way, and the
// levels count up or down. Fixed once made, so any number of counts may share one.

#include <vector>

#include "kernel/util/Pair.h"

namespace Brisel {

class ZunaNumericalLevelConfigData {
 public:
  using LevelData = Quillo::Pair<int, int>;  // where a level begins, and how wide it is

  ZunaNumericalLevelConfigData(int startValue, bool valueRising, int startLevel, int fullLevel)
      : StartValue(startValue), ValueIsRising(valueRising), StartLevel(startLevel), FullLevel(fullLevel) {}
  virtual ~ZunaNumericalLevelConfigData() = default;

  LevelData GetLevelData(int level) const;
  int GetLevelByValue(int val) const;
  float GetLevelProgress(int val, int& level) const;  // 0 to 1
  bool LevelIsFull(int val) const;                    // at the far end of the last level
  bool LevelIsEmpty(int val) const;                   // before the first one

 protected:
  // By how many levels it lies after the first one.
  virtual LevelData GetLevelDataByIndex(int levelIndex) const = 0;
  virtual int GetLevelIndexByValue(int val) const = 0;

  // How far a value lies from another one, in the direction in which it goes.
  int Way(int from, int to) const { return ValueIsRising ? to - from : from - to; }
  int Onwards(int from, int way) const { return ValueIsRising ? from + way : from - way; }

  const int StartValue;
  const bool ValueIsRising;
  const int StartLevel;
  const int FullLevel;

 private:
  bool LevelIsAscending() const { return StartLevel < FullLevel; }
};

class ZunaNumericalLevelFixedIntervalConfigData : public ZunaNumericalLevelConfigData {
 public:
  ZunaNumericalLevelFixedIntervalConfigData(int interval, int startValue, bool valueRising, int startLevel,
                                            int fullLevel)
      : ZunaNumericalLevelConfigData(startValue, valueRising, startLevel, fullLevel), Interval(interval) {}

 protected:
  LevelData GetLevelDataByIndex(int levelIndex) const override;
  int GetLevelIndexByValue(int val) const override;

  const int Interval;
};

// A width for each level. Those beyond the list are as wide as its last one.
class ZunaNumericalLevelNonFixedIntervalConfigData : public ZunaNumericalLevelConfigData {
 public:
  ZunaNumericalLevelNonFixedIntervalConfigData(std::vector<int> intervals, int startValue, bool valueRising,
                                               int startLevel, int fullLevel);

 protected:
  LevelData GetLevelDataByIndex(int levelIndex) const override;
  int GetLevelIndexByValue(int val) const override;

  const std::vector<int> LevelIntervals;
  std::vector<int> LevelStartValues;

 private:
  int Count() const { return static_cast<int>(LevelIntervals.size()); }
  int End() const { return Onwards(LevelStartValues.back(), LevelIntervals.back()); }  // of the last one in the list
};

}  // namespace Brisel
