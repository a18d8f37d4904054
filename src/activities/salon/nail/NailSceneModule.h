#pragma once

#include "framework/modules/ZunaSceneModuleBase.h"

namespace Brisel {

// Brings the nail salon's signal.
class NailSceneModule : public ZunaSceneModuleBase {
 public:
  void InitSignals() override;
  void CleanSignals() override;
};

}  // namespace Brisel
