#include "framework/numbers/ZunaNumericalLevelConfigData.h"

#include <algorithm>

namespace Brisel {

using LevelData = ZunaNumericalLevelConfigData::LevelData;

LevelData ZunaNumericalLevelConfigData::GetLevelData(int level) const {
  level = std::clamp(level, std::min(StartLevel, FullLevel), std::max(StartLevel, FullLevel));
  return GetLevelDataByIndex(std::abs(level - StartLevel));
}

int ZunaNumericalLevelConfigData::GetLevelByValue(int val) const {
  const int index = std::clamp(GetLevelIndexByValue(val), 0, std::abs(FullLevel - StartLevel));
  return LevelIsAscending() ? StartLevel + index : StartLevel - index;
}

float ZunaNumericalLevelConfigData::GetLevelProgress(int val, int& level) const {
  level = GetLevelByValue(val);
  const LevelData data = GetLevelData(level);
  return std::clamp(static_cast<float>(Way(data.First, val)) / static_cast<float>(data.Second), 0.f, 1.f);
}

bool ZunaNumericalLevelConfigData::LevelIsFull(int val) const {
  const LevelData data = GetLevelData(FullLevel);
  return Way(data.First, val) >= data.Second;
}

bool ZunaNumericalLevelConfigData::LevelIsEmpty(int val) const { return Way(GetLevelData(StartLevel).First, val) < 0; }

LevelData ZunaNumericalLevelFixedIntervalConfigData::GetLevelDataByIndex(int levelIndex) const {
  return {Onwards(StartValue, levelIndex * Interval), Interval};
}
int ZunaNumericalLevelFixedIntervalConfigData::GetLevelIndexByValue(int val) const {
  return Interval == 0 ? 0 : Way(StartValue, val) / Interval;
}

ZunaNumericalLevelNonFixedIntervalConfigData::ZunaNumericalLevelNonFixedIntervalConfigData(
    std::vector<int> intervals, int startValue, bool valueRising, int startLevel, int fullLevel)
    : ZunaNumericalLevelConfigData(startValue, valueRising, startLevel, fullLevel),
      LevelIntervals(std::move(intervals)) {
  int start = StartValue;
  for (const int interval : LevelIntervals) {
    LevelStartValues.push_back(start);
    start = Onwards(start, interval);
  }
}

LevelData ZunaNumericalLevelNonFixedIntervalConfigData::GetLevelDataByIndex(int levelIndex) const {
  if (Count() == 0) return {0, 0};
  const auto index = static_cast<std::size_t>(levelIndex);
  if (levelIndex < Count()) return {LevelStartValues[index], LevelIntervals[index]};
  const int last = LevelIntervals.back();
  return {Onwards(End(), (levelIndex - Count()) * last), last};
}

int ZunaNumericalLevelNonFixedIntervalConfigData::GetLevelIndexByValue(int val) const {
  if (Count() == 0) return 0;
  const int way = Way(StartValue, val), first = LevelIntervals.front();
  if (way < 0) return (way - first + 1) / first;
  for (int i = 0; i < Count(); ++i) {
    const auto index = static_cast<std::size_t>(i);
    if (Way(LevelStartValues[index], val) < LevelIntervals[index]) return i;
  }
  return Count() + Way(End(), val) / LevelIntervals.back();
}

}  // namespace Brisel
