#pragma once

namespace Game {

// Makes the components of the makeup rooms known to templates.
void RegisterMakeup();

}  // namespace Game
