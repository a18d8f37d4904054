#pragma once

#include "framework/modules/ZunaSceneModuleBase.h"

namespace Game {

// Brings the hair salon's signals.
class HairsalonSceneModule : public Brisel::ZunaSceneModuleBase {
 public:
  void InitSignals() override;
  void CleanSignals() override;
};

}  // namespace Game
