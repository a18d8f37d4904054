#pragma once

// Who plays: rank list, achievements and what has been earned.

namespace Game {

void RegisterProfile();

}  // namespace Game
