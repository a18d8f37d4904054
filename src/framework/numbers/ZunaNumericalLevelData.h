#pragma once

#include <memory>

#include "framework/numbers/ZunaNumericalData.h"
#include "framework/numbers/ZunaNumericalLevelConfigData.h"

namespace Brisel {

// A count that always knows its level. A saved one needs its configuration again when it is back.
class ZunaNumericalLevelData : public Cloned<ZunaNumericalLevelData, ZunaNumericalData> {
 public:
  using Config = std::shared_ptr<const ZunaNumericalLevelConfigData>;

  ZunaNumericalLevelData() = default;
  explicit ZunaNumericalLevelData(std::int32_t amount, Config levelConfig = nullptr)
      : Cloned(amount), m_LevelConfigData(std::move(levelConfig)) {
    UpdateLevel();
  }

  const Config& LevelConfigData() const { return m_LevelConfigData; }
  void SetLevelConfigData(Config config) {
    m_LevelConfigData = std::move(config);
    UpdateLevel();
  }
  std::int32_t CurrLevel() const { return _currLevel; }
  float CurrLevelProgress() const { return _currLevelProgress; }

  void UpdateLevel() {
    if (m_LevelConfigData) _currLevelProgress = m_LevelConfigData->GetLevelProgress(Value(), _currLevel);
  }

  void Init(std::int32_t amount, std::int32_t min, std::int32_t max) override {
    ZunaNumericalData::Init(amount, min, max);
    UpdateLevel();
  }
  void CloneContent(const ZunaNumericalData& source) override {
    ZunaNumericalData::CloneContent(source);
    const auto& counted = dynamic_cast<const ZunaNumericalLevelData&>(source);
    m_LevelConfigData = counted.m_LevelConfigData;
    _currLevel = counted._currLevel;
    _currLevelProgress = counted._currLevelProgress;
  }
  void Fields(Engine::Archive& fields) override {
    ZunaNumericalData::Fields(fields);
    fields("CurrLevel", _currLevel)("CurrLevelProgress", _currLevelProgress);
  }

 protected:
  void OnIncreased(std::int32_t) override { UpdateLevel(); }
  void OnDecreased(std::int32_t) override { UpdateLevel(); }

 private:
  Config m_LevelConfigData;
  std::int32_t _currLevel = 0;
  float _currLevelProgress = 0;
};

}  // namespace Brisel
