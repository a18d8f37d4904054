#pragma once

// Settings and the question for the age.

namespace Game {

void RegisterSettings();

}  // namespace Game
