#pragma once

namespace Game {

// Lines for scripts that play the game:
//
//   enter Spa       goes straight into a scene, as a house's door does
//   guide over      a player who knows the way; or a step of the first-time guide
//   gold 45         so much in the purse
//   fans 98         so many of them
//   tap item hat_001                                a thing in a list
//   expect worn hat_001, expect not worn hat_001    by the girl with whom the scene is busy
void RegisterPlayLines();

}  // namespace Game
