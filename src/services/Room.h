#pragma once

namespace Quillo {

class BaseContext;

// The classes that the game's tables, templates and the native kit name.
void RegisterServices();
void BindServices(BaseContext& context);
void BindGameServices(BaseContext& context);  // for the views of the game

}  // namespace Quillo
