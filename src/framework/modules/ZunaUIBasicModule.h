#pragma once

#include "framework/modules/ZunaModuleBase.h"

namespace Brisel {

// Binds the signals of all buttons, for the whole run.
class ZunaUIBasicModule : public ZunaModuleBase {
 public:
  void InitSignals() override;
  void CleanSignals() override;
};

}  // namespace Brisel
