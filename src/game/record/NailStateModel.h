#pragma once

#include "framework/locks/ZunaLockableStateModel.h"

namespace Game {

// What the player owns in the nail salon.
struct NailStateData : Brisel::Cloned<NailStateData, Brisel::ZunaLockableStateData> {
  std::string GetStateName() const override { return "nailStateData"; }
};

class NailStateModel : public Brisel::ZunaLockableStateModel<NailStateData> {};

}  // namespace Game
