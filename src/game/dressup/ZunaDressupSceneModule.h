#pragma once

#include "framework/modules/ZunaSceneModuleBase.h"

namespace Game {

// Brings a shop what its parts share, anew for each visit.
class ZunaDressupSceneModule : public Brisel::ZunaSceneModuleBase {
 public:
  void InitSignals() override;
  void CleanSignals() override;
  void InitDatas() override;
  void CleanDatas() override;
};

}  // namespace Game
