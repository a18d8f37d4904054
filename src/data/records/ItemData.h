/*
 * Holds an inventory entry and lists its members for an archive, which carries them under the
 * quoted names.
 */
#pragma once

#include "data/records/GenericPropertyData.h"

namespace Quillo {

// One entry of the player's inventory.
struct ItemData {
  std::string itemConfigId;
  std::int32_t quantity = 0;
  std::string category;
  bool inUse = false;
  std::vector<GenericPropertyData> properties;

  std::string ToString() const;
  // Renaming a quoted name would lose that member in data already stored.
  void Fields(Engine::Archive& fields) {
    fields("itemConfigId", itemConfigId)("quantity", quantity)("category", category);
    fields("inUse", inUse)("properties", properties);
  }
};

}  // namespace Quillo
