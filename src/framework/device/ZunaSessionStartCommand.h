#pragma once

#include "services/ads/ShowSessionStartCommand.h"

namespace Brisel {

// The publisher's greeting waits until the player has left the title.
class ZunaSessionStartCommand : public Quillo::ShowSessionStartCommand {
 public:
  void Execute();
};

}  // namespace Brisel
