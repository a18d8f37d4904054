#pragma once

#include "framework/modules/ZunaSceneModuleBase.h"

namespace Game {

// The contest's own signals and records, as long as it is on.
class GameContestSceneModule : public Brisel::ZunaSceneModuleBase {
 public:
  void InitSignals() override;
  void CleanSignals() override;
  void InitDatas() override;
  void CleanDatas() override;
};

}  // namespace Game
