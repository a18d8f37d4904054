#pragma once

// Views, popups, scenes, assets and sound: what the framework shows and plays.

namespace Quillo {

class BaseContext;

// Makes the room's components known to templates.
void RegisterUi();
void BindUi(BaseContext& context);

}  // namespace Quillo
