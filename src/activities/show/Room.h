#pragma once

namespace Game {

void RegisterShow();

}  // namespace Game
