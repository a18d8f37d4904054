#pragma once

namespace Game {

void RegisterSpa();

}  // namespace Game
