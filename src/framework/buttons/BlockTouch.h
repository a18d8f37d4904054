#pragma once

// Keeps the player's fingers off for as long as the answer lives, in a routine also when that is stopped:
//
//   const auto block = BlockTouch();

#include "engine/routine/Finally.h"
#include "framework/ZunaMainController.h"

namespace Brisel {

// By default touch stays blocked afterwards when it was before.
inline auto BlockTouch(bool opensAfterwards = ZunaMainController::TouchEnable()) {
  ZunaMainController::SetTouchEnable(false);
  return Engine::Finally([opensAfterwards] {
    if (opensAfterwards && ZunaMainController::Instance) ZunaMainController::SetTouchEnable(true);
  });
}

}  // namespace Brisel
