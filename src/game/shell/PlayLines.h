#pragma once

#include <string>

#include "engine/world/Ref.h"

namespace Brisel {
class ZunaRoleEntity;
}

namespace Game {

// Lines for scripts that play the game:
//
//   enter Spa       goes straight into a scene, as a house's door does
//   guide over      a player who knows the way; or a step of the first-time guide
//   gold 45         so much in the purse
//   fans 98         so many of them
//   tap item hat_001                                a thing in a list
//   expect worn hat_001, expect not worn hat_001    by the girl with whom the scene is busy
//   expect worn hair_001_002 Zuna                   or by the one of that name
//   expect counted nails 5                          so many for the achievement; or makeup, hair, clothes, bought
//   expect photos 1                                 so many in the album
void RegisterPlayLines();

Engine::Ref<Brisel::ZunaRoleEntity> GirlNamed(const std::string& name);

}  // namespace Game
