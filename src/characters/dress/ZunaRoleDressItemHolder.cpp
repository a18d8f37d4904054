/*
 * Reads and prints the price and lock of one offer; the catalogue link stays out, since the shop
 * sets it when it is linked.
 */
#include "characters/dress/ZunaRoleDressItemHolder.h"

#include "engine/values/Format.h"

namespace Brisel {

void ZunaRoleDressItemHolder::Fields(Engine::Archive& fields) {
  ZunaHolderBase::Fields(fields);
  fields("price", price)("lockType", lockType);
}

std::string ZunaRoleDressItemHolder::PrintContent(const std::string& indentations) const {
  return Engine::Format("{0}, price={1}, lockType={2}", ZunaHolderBase::PrintContent(indentations), price, lockType);
}

}  // namespace Brisel
