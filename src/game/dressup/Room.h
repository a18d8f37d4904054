#pragma once

// The five dress-up shops.

namespace Game {

void RegisterDressup();

}  // namespace Game
