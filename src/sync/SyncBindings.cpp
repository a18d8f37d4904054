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
#include "sync/ServerTime.h"
#include "sync/SocialSync.h"
#include "sync/SocialSyncSignals.h"

namespace Quillo {

void BindSync(BaseContext& context) {
  const auto store = GameApplication::Instance()->GetModuleContainer()->Get<GameDbInitializer>();
  context.Bind<IGameDB>().ToValue(store ? store->GetGameDB() : nullptr).CrossContext();
  context.BindShared<ServerTime, ConfigurationService>();
  context.Bind<ConnectionHandler>().NewEachTime().CrossContext();
  context.Bind<ISyncService, ModelSyncService>().To<ModelSyncService>().CrossContext();
  context.BindShared<SocialSyncStartedSignal, SocialSyncCompletedSignal, SocialSync>();
}

}  // namespace Quillo
