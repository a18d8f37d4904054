#pragma once

// The game server: what is sent and what comes back, and how two devices of a player agree.

namespace Quillo {

class BaseContext;

void RegisterSync();
void BindSync(BaseContext& context);

}  // namespace Quillo
