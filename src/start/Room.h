#pragma once

// The way from the first scene to the game: which command follows which, and what is told to whom meanwhile.

namespace Quillo {

class BaseContext;

void RegisterStart();
void BindStart(BaseContext& context);
void BindGameStart(BaseContext& context);  // for the context of the game alone

}  // namespace Quillo
