#pragma once

namespace Quillo {

// The classes that the game's tables, templates and the native kit name.
void RegisterServices();

}  // namespace Quillo
