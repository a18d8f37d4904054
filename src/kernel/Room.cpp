#include "kernel/Room.h"

#include "engine/values/Types.h"
#include "kernel/app/GameApplication.h"
#include "kernel/app/GameInitializer.h"
#include "kernel/app/SplashScreen.h"
#include "kernel/logging/ServerLoggerProvider.h"
#include "kernel/nulls/NullRealtimeService.h"
#include "kernel/wiring/WiringRoot.h"
#include "services/IAnalyticsService.h"
#include "services/IAppInfo.h"
#include "services/IBannerAds.h"
#include "services/ICrashTools.h"
#include "services/ILocationManager.h"
#include "services/INexaCoreInitializer.h"
#include "services/INexaCoreServices.h"
#include "services/INotificationService.h"
#include "services/IRateUsService.h"
#include "services/IRewardedAds.h"
#include "services/IShareService.h"
#include "services/ISocialNetworkService.h"
#include "services/ISocialService.h"
#include "sync/GameConnector.h"
#include "sync/GameDbInitializer.h"

namespace Quillo {

void RegisterKernel() {
  Engine::Types& types = Engine::AllTypes();
  types.Add<GameApplication>("Quillo.GameApplication");
  types.Add<GameInitializer>("Quillo.GameInitializer");
  types.Add<SplashScreen>("Quillo.SplashScreen");
  types.Add<TaskQueue>("Quillo.TaskQueue");
  types.Add<NullRealtimeService>("Quillo.NullRealtimeService");
  types.Add<ServerLoggerProvider>("Quillo.ServerLoggerProvider");
  types.Add<WiringRoot>("Quillo.WiringRoot");
  types.Add<GameDbInitializer>("Quillo.GameDbInitializer");
  types.Add<GameConnector>("Quillo.GameConnector");

  // What the configuration may bind.
  types.Add<IAnalyticsService>("Quillo.IAnalyticsService");
  types.Add<IAppInfo>("Quillo.IAppInfo");
  types.Add<IBannerAds>("Quillo.IBannerAds");
  types.Add<ICrashTools>("Quillo.ICrashTools");
  types.Add<ILocationManager>("Quillo.ILocationManager");
  types.Add<INexaCoreInitializer>("Quillo.INexaCoreInitializer");
  types.Add<INexaCoreServices>("Quillo.INexaCoreServices");
  types.Add<INotificationService>("Quillo.INotificationService");
  types.Add<IRateUsService>("Quillo.IRateUsService");
  types.Add<IRewardedAds>("Quillo.IRewardedAds");
  types.Add<IShareService>("Quillo.IShareService");
  types.Add<ISocialNetworkService>("Quillo.ISocialNetworkService");
  types.Add<ISocialService>("Quillo.ISocialService");
}

}  // namespace Quillo
