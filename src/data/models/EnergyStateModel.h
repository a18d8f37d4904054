#pragma once

#include "data/models/StateModel.h"
#include "engine/values/DateTime.h"

namespace Quillo {

struct EnergyStateData : IStateData {
  std::string lastChargeTime = Engine::DateTime().ToText();

  std::string GetStateName() const override { return "energyState"; }
  std::string ToLogString() const override { return "lastChargeTime:" + lastChargeTime; }
  void Fields(Engine::Archive& fields) { fields("lastChargeTime", lastChargeTime); }
};

// When energy was last charged, as text that ServerTime reads.
class EnergyStateModel : public StateModel<EnergyStateData> {
 public:
  const std::string& LastChargeTime() const { return _data->lastChargeTime; }
  void SetLastChargeTime(const std::string& time) {
    _data->lastChargeTime = time;
    Save();
  }
};

}  // namespace Quillo
