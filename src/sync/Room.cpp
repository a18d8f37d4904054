#include "sync/Room.h"

#include "engine/values/Types.h"
#include "sync/GameConnector.h"
#include "sync/GameDbInitializer.h"

namespace Quillo {

void RegisterSync() {
  Engine::Types& types = Engine::AllTypes();
  types.Add<GameDbInitializer>("Quillo.GameDbInitializer");
  types.Add<GameConnector>("Quillo.GameConnector");
}

}  // namespace Quillo
