#include "kernel/Room.h"

#include "engine/values/Types.h"
#include "kernel/app/GameApplication.h"
#include "kernel/app/SplashScreen.h"
#include "kernel/logging/ServerLoggerProvider.h"
#include "kernel/wiring/WiringRoot.h"

namespace Quillo {

void RegisterKernel() {
  Engine::Types& types = Engine::AllTypes();
  types.Add<GameApplication>("Quillo.GameApplication");
  types.Add<SplashScreen>("Quillo.SplashScreen");
  types.Add<TaskQueue>("Quillo.TaskQueue");
  types.Add<ServerLoggerProvider>("Quillo.ServerLoggerProvider");
  types.Add<WiringRoot>("Quillo.WiringRoot");
}

}  // namespace Quillo
