// What the sync room binds for the whole application.

#include "data/db/GameDB.h"
#include "kernel/app/GameApplication.h"
#include "kernel/app/IModuleContainer.h"
#include "kernel/wiring/BaseContext.h"
#include "kernel/wiring/Bindings.h"
#include "sync/ConfigurationService.h"
#include "sync/ConnectionHandler.h"
#include "sync/GameDbInitializer.h"
#include "sync/ModelSyncService.h"
#include "sync/RequestsManager.h"
#include "sync/ServerTime.h"
#include "sync/SocialSync.h"
#include "sync/SocialSyncSignals.h"
#include "sync/TeamSyncService.h"

namespace Quillo {

void BindSync(BaseContext& context) {
  const auto store = GameApplication::Instance()->GetModuleContainer()->Get<GameDbInitializer>();
  context.Bind<IGameDB>().ToValue(store ? store->GetGameDB() : nullptr).CrossContext();
  context.BindShared<ServerTime, ConfigurationService>();
  context.Bind<ConnectionHandler>().NewEachTime().CrossContext();
  context.Bind<ISyncService, ModelSyncService>().To<ModelSyncService>().CrossContext();
  context.BindShared<SocialSyncStartedSignal, SocialSyncCompletedSignal, ConnectionAllowUserToSwitchUserSignal>();
  context.Bind<ConnectionAllowUserToStartNewGameSignal>();
  context.Bind<ISocialSync, SocialSync>().To<SocialSync>().CrossContext();
  context.BindShared<RequestsManager>();
  context.Bind<ITeamSyncService>().To<TeamSyncService>().CrossContext();
  context.Bind<TeamSyncConnectionHandler>().NewEachTime().CrossContext();
}

}  // namespace Quillo
