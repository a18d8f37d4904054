// What the sync room binds for the whole application.

#include "data/db/GameDB.h"
#include "data/server/ServerTime.h"
#include "kernel/app/GameApplication.h"
#include "kernel/app/IModuleContainer.h"
#include "kernel/wiring/BaseContext.h"
#include "sync/ConfigurationService.h"
#include "sync/ConnectionHandler.h"
#include "sync/GameDbInitializer.h"
#include "sync/ModelSyncService.h"
#include "sync/NetworkCheck.h"
#include "sync/Room.h"
#include "sync/SocialSync.h"
#include "sync/SocialSyncSignals.h"
#include "sync/TeamSyncService.h"

namespace Quillo {

void BindSync(BaseContext& context) {
  const auto store = GameApplication::Instance()->GetModuleContainer()->Get<GameDbInitializer>();
  context.Bind<IGameDB>().ToValue(store ? store->GetGameDB() : nullptr).CrossContext();
  context.BindShared<ServerTime, ConfigurationService, NetworkCheck>();
  context.Bind<ConnectionHandler>().NewEachTime().CrossContext();
  context.Bind<ISyncService, ModelSyncService>().To<ModelSyncService>().CrossContext();
  context.BindShared<SocialSyncStartedSignal, SocialSyncCompletedSignal, ConnectionAllowUserToSwitchUserSignal>();
  context.Bind<ConnectionAllowUserToStartNewGameSignal>();
  context.Bind<ISocialSync, SocialSync>().To<SocialSync>().CrossContext();
  context.Bind<ITeamSyncService>().To<TeamSyncService>().CrossContext();
  context.Bind<TeamSyncConnectionHandler>().NewEachTime().CrossContext();
}

}  // namespace Quillo
