#pragma once

namespace Game {

void RegisterNailSalon();

}  // namespace Game
