#pragma once

// Plays the native side on a machine that has none: the publisher's kit, the maker's plug-in, permissions, the photo
// album. It answers by the same classes, methods and messages, so the game does not know the difference; a phone build
// leaves this room out.

#include "services/standin/StandInSettings.h"

namespace Quillo {

void RegisterStandIn();

StandInSettings& TheStandIn();  // back to its beginning with every run

// For what changed in the settings: tells the game what is ready now, and what is not. The kit has to be set up.
void TellWhatIsReady();

}  // namespace Quillo
