#pragma once

// Chooses among offered items: by what the player owns, and by chance.

#include "characters/dress/ZunaRoleDressItemHolder.h"

namespace Brisel {

class ZunaAssetConfigHolder;
class ZunaDressStateModel;

// With `containTempOwned` the answer may hold what only a video has opened: the owned ones count it as owned, the
// others as not owned.
ZunaRoleDressItemHolders OwnedOf(const ZunaRoleDressItemHolders& entries, const ZunaDressStateModel& stateModel,
                                 bool containTempOwned);
ZunaRoleDressItemHolders UnOwnedOf(const ZunaRoleDressItemHolders& entries, const ZunaDressStateModel& stateModel,
                                   bool containTempOwned);

// None of an empty list.
Engine::Ref<ZunaRoleDressItemHolder> RandomOf(const ZunaRoleDressItemHolders& entries, bool onlyOwned);

// At most one item of each category, in random order. Worn together, later ones win over earlier ones.
ZunaRoleDressItemHolders RandomSuitOf(const ZunaRoleDressItemDic& categories, const ZunaAssetConfigHolder& catalogue,
                                      bool onlyOwned);

std::vector<std::string> IdsOf(const ZunaRoleDressItemHolders& entries);

}  // namespace Brisel
