#pragma once

// Hands, rings and areas that show a new player the way.

namespace Game {

void RegisterGuide();

}  // namespace Game
