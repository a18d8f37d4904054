#pragma once

// The game's framework: main controller, modules, scenes, buttons and helpers.

namespace Quillo {
class BaseContext;
}

namespace Brisel {

// Makes the room's components known to templates, and tells scripts when a scene plays and takes touches.
void RegisterFramework();
void BindGameFramework(Quillo::BaseContext& context);

}  // namespace Brisel
