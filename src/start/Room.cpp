#include "start/Room.h"

#include "engine/values/Types.h"
#include "start/GameInitializer.h"

namespace Quillo {

void RegisterStart() { Engine::AllTypes().Add<GameInitializer>("Quillo.GameInitializer"); }

}  // namespace Quillo
