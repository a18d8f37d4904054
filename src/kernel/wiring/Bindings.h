#pragma once

// What each room binds, in one function that stands in the room. A new room adds its function here, and to the list in
// MainContext.cpp or GameContext.cpp.

namespace Quillo {

class BaseContext;

// For the whole application.
void BindKernel(BaseContext& context);
void BindData(BaseContext& context);
void BindUi(BaseContext& context);
void BindSync(BaseContext& context);
void BindServices(BaseContext& context);
void BindDebug(BaseContext& context);

// For the views of the game.
void BindGameServices(BaseContext& context);

// For the context of the game alone.
void BindGameFramework(BaseContext& context);

}  // namespace Quillo
