#pragma once

#include "characters/dress/ZunaDressItemHolder.h"
#include "framework/locks/ZunaLockType.h"

namespace Brisel {

// An item as one girl is offered it in one shop.
class ZunaRoleDressItemHolder : public ZunaHolderBase {
 public:
  std::int32_t price = 0;  // in gold; 0 is free
  ZunaLockType lockType = ZunaLockType::Non;

  // None when the catalogue has no such item.
  const Engine::Ref<ZunaDressItemHolder>& LinkedDressItemHolder() const { return m_LinkedDressItemHolder; }
  void SetLinkedDressItemHolder(const Engine::Ref<ZunaDressItemHolder>& item) { m_LinkedDressItemHolder = item; }

  void Fields(Engine::Archive& fields) override;
  std::string PrintContent(const std::string& indentations) const override;

 private:
  Engine::Ref<ZunaDressItemHolder> m_LinkedDressItemHolder;
};

using ZunaRoleDressItemHolders = std::vector<Engine::Ref<ZunaRoleDressItemHolder>>;
using ZunaRoleDressItemDic = Engine::OrderedMap<std::string, ZunaRoleDressItemHolders>;  // by category

}  // namespace Brisel
