#pragma once

#include "framework/modules/ZunaSceneModuleBase.h"

namespace Game {

// Brings the signals between the steps and their tools.
class ZunaSpaSceneModule : public Brisel::ZunaSceneModuleBase {
 public:
  void InitSignals() override;
  void CleanSignals() override;
};

}  // namespace Game
