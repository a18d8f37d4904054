#pragma once

#include "framework/modules/ZunaModuleBase.h"

namespace Brisel {

// Binds the change of language.
class ZunaLocalizationModule : public ZunaModuleBase {
 public:
  void InitSignals() override;
  void CleanSignals() override;
};

}  // namespace Brisel
