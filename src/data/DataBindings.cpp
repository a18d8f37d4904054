// What the data room binds for the whole application: the models, the store and their signals, one of each. The
// database is bound by who opens it.

#include "data/Room.h"
#include "data/models/AchievementsConfigModel.h"
#include "data/models/CategoryConfigModel.h"
#include "data/models/CollectibleConfigModel.h"
#include "data/models/CurrencyStateModel.h"
#include "data/models/EnergyStateModel.h"
#include "data/models/EventConfigModel.h"
#include "data/models/EventStateModel.h"
#include "data/models/GameStateModel.h"
#include "data/models/GeneralParameterConfigModel.h"
#include "data/models/InventoryStateModel.h"
#include "data/models/ItemConfigModel.h"
#include "data/models/ItemGroupConfigModel.h"
#include "data/models/LeaderboardConfigModel.h"
#include "data/models/LevelStateModel.h"
#include "data/models/MatchStateModel.h"
#include "data/models/ProgressStateModel.h"
#include "data/models/RankConfigModel.h"
#include "data/models/RateUsStateModel.h"
#include "data/models/RelationshipScoreStateModel.h"
#include "data/models/RelationshipStateModel.h"
#include "data/models/RewardConfigModel.h"
#include "data/models/RewardItemConfigModel.h"
#include "data/models/RewardStateModel.h"
#include "data/models/SettingsStateModel.h"
#include "data/models/SocialStateModel.h"
#include "data/models/StoreManager.h"
#include "data/models/TeamStateModel.h"
#include "data/models/TextConfigModel.h"
#include "data/models/VELAConfigModel.h"
#include "data/signals/CurrencySignals.h"
#include "data/signals/MatchSignals.h"
#include "data/signals/ProgressSignals.h"
#include "kernel/wiring/BaseContext.h"

namespace Quillo {

// Each type stands in exactly one of the lists below. A new model or signal needs its header above
// and one entry here. Merge rules are a separate matter: RegisterData adds those by record type,
// so a new state model may need a line there as well.
void BindData(BaseContext& context) {
  // The match signals are bound in the same call as the model that holds the match state.
  context.BindShared<MatchEndSignal, MatchRestoreSignal, MatchStartSignal, MatchStateModel>();
  context.BindShared<RewardConfigModel, RewardItemConfigModel, RewardStateModel>();
  context.BindShared<RateUsStateModel>();
  // The store is bound under two keys, its interface and its class, both leading to StoreManager.
  // Code that asks for either one depends on this line, so dropping a key breaks those who use
  // that name.
  context.Bind<IStoreManager, StoreManager>().To<StoreManager>().CrossContext();

  // Signals only; no model is bound in this call.
  context.BindShared<UpdateCurrencySignal, InsufficientCurrencySignal, CurrencyIncreasingSignal,
                     CurrencyDecreasingSignal, RankUpSignal, TopScoreSignal, MatchScoreUpdatedSignal>();

  // Configuration models. An event has its configuration here and its state in the next list, so
  // the two are bound as separate types.
  context.BindShared<GeneralParameterConfigModel, VELAConfigModel, ItemConfigModel, AchievementsConfigModel,
                     LeaderboardConfigModel, CategoryConfigModel, ItemGroupConfigModel, TextConfigModel,
                     RankConfigModel, CollectibleConfigModel, EventConfigModel>();

  // State models, the counterpart to the configuration above. The match, reward and rating states
  // are bound further up, the energy and team states below.
  context.BindShared<GameStateModel, CurrencyStateModel, SettingsStateModel, InventoryStateModel, SocialStateModel,
                     ProgressStateModel, LevelStateModel, RelationshipStateModel, RelationshipScoreStateModel,
                     EventStateModel>();
  context.BindShared<EnergyStateModel, TeamStateModel>();
}

}  // namespace Quillo
