#pragma once

#include <string>

#include "framework/locks/ZunaLockType.h"

namespace Brisel {

// How one item is locked. Whoever shows the item writes it.
struct ZunaLockableItemData {
  std::string itemId;  // in the record of what the player owns, and of its video
  std::int32_t price = 0;
  std::int32_t level = 0;  // of the game, that a level lock waits for
  ZunaLockType lockType = ZunaLockType::Non;
  bool tempUnlockAsPurchased = true;  // a video opens it though it has a price
  std::string flurryKey;              // its name in reports; else the id
};

}  // namespace Brisel
