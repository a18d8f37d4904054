/*
 * Adds merge rules for the state records, one call for each record type. A record that is not
 * listed gets no rule from here, so a new one that has to be merged needs its own line and header.
 */
#include "data/Room.h"

#include "data/models/CurrencyStateModel.h"
#include "data/models/EventStateModel.h"
#include "data/models/InventoryStateModel.h"
#include "data/models/LevelStateModel.h"
#include "data/models/MatchStateModel.h"
#include "data/models/RateUsStateModel.h"
#include "data/models/RewardStateModel.h"
#include "data/models/TeamStateModel.h"
#include "data/records/ProgressStateData.h"

namespace Quillo {

void RegisterData() {
  MergeRules::Add<CurrencyStateData>();
  MergeRules::Add<EventStateData>();
  MergeRules::Add<InventoryStateData>();
  MergeRules::Add<LevelStateData>();
  MergeRules::Add<MatchStateData>();
  MergeRules::Add<ProgressStateData>();
  MergeRules::Add<RateUsStateData>();
  MergeRules::Add<RewardStateData>();
  MergeRules::Add<TeamStateData>();
}

}  // namespace Quillo
