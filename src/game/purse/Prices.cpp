#include "game/purse/Prices.h"

#include "engine/device/LogFile.h"
#include "engine/world/Table.h"

namespace Game {
namespace {

struct Price {
  std::int32_t price = 0;
  Brisel::ZunaLockType lock = Brisel::ZunaLockType::Non;

  void Fields(Engine::Archive& fields) { fields("price", price)("lock", lock); }
};

}  // namespace

Brisel::ZunaLockableItemData LockOf(const std::string& itemId) {
  static const auto prices = Engine::ReadTable<Price>("tables/prices");
  const auto row = prices.find(itemId);
  if (row != prices.end()) return {.itemId = itemId, .price = row->second.price, .lockType = row->second.lock};
  Engine::LogMistake("tables/prices has no row for " + itemId);
  return {.itemId = itemId};
}

}  // namespace Game
