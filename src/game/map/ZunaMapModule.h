#pragma once

#include "framework/modules/ZunaSceneModuleBase.h"

namespace Game {

// Brings the signals of the daily gifts to the town.
class ZunaMapModule : public Brisel::ZunaSceneModuleBase {
 public:
  void InitSignals() override;
  void CleanSignals() override;
};

}  // namespace Game
