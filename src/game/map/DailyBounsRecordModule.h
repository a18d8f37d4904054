#pragma once

#include "framework/modules/ZunaModuleBase.h"

namespace Game {

// Notes when the player was last seen. The daily gifts go by it.
class DailyBounsRecordModule : public Brisel::ZunaModuleBase {
 public:
  void WhenPaused(bool paused) override;
  void WhenQuitting() override;
};

}  // namespace Game
