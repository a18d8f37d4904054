#pragma once

namespace Game {

void RegisterHairSalon();

}  // namespace Game
