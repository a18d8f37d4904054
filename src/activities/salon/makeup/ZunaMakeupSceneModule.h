#pragma once

#include "framework/modules/ZunaSceneModuleBase.h"

namespace Brisel {

// The signals of the makeup tools, as long as a makeup scene is on. The scene's own module adds what it offers.
class ZunaMakeupSceneModule : public ZunaSceneModuleBase {
 public:
  void InitSignals() override;
  void CleanSignals() override;
};

}  // namespace Brisel
