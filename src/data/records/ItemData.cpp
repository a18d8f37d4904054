/*
 * Formats an inventory entry for display, with its properties joined into one text by ArrayString.
 */
#include "data/records/ItemData.h"

#include "engine/values/Format.h"
#include "kernel/util/ArrayString.h"

namespace Quillo {

std::string ItemData::ToString() const {
  return Engine::Format("[ItemData: ItemConfigId={0}, Quantity={1}, Catergory={2}, InUse={3}, Properties={4}]",
                        itemConfigId, quantity, category, inUse, ArrayString(properties));
}

}  // namespace Quillo
