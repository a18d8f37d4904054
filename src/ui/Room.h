#pragma once

// Views, popups, scenes, assets and sound: what the framework shows and plays.

namespace Quillo {

// Makes the room's components known to templates.
void RegisterUi();

}  // namespace Quillo
