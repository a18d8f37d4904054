#pragma once

// The shell of the game: its scene table, its data and what lies between the activities.

#include <string>

#include "engine/world/Ref.h"

namespace Brisel {
class ZunaRoleEntity;
}

namespace Game {

void RegisterShell();

// For script lines. A name that no girl has ends the script.
Engine::Ref<Brisel::ZunaRoleEntity> GirlNamed(const std::string& name);

}  // namespace Game
