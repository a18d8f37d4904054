#pragma once

#include "framework/locks/ZunaLockableItemData.h"

namespace Game {

// What a thing of the salons or the photo editor costs, by its row in content/resources/tables/prices.yaml. It is free
// without one, with a line in the log.
Brisel::ZunaLockableItemData LockOf(const std::string& itemId);

}  // namespace Game
