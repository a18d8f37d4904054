#pragma once

namespace Game {

void RegisterCoverShoot();

}  // namespace Game
