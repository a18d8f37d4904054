#pragma once

#include "framework/modules/ZunaSceneModuleBase.h"

namespace Game {

// The cover shoot's own signals and poses, as long as it is on.
class ZunaCoverShootModule : public Brisel::ZunaSceneModuleBase {
 public:
  void InitSignals() override;
  void CleanSignals() override;
  void InitDatas() override;
  void CleanDatas() override;
};

}  // namespace Game
