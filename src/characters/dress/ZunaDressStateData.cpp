#include "characters/dress/ZunaDressStateData.h"

#include "engine/values/Format.h"
#include "framework/util/ZunaData.h"

namespace Brisel {

std::vector<std::string> ZunaDressStateData::GetRoleDressItems(const std::string& roleId) const {
  return ZunaDataExtensions::GetValue(roleDressItemIds, roleId);
}

std::string ZunaDressStateData::ToLogString() const {
  return Engine::Format("{0}, roleDressItemIds [{1}]", ZunaLockableStateData::ToLogString(), roleDressItemIds.size());
}

void ZunaDressStateData::Fields(Engine::Archive& fields) {
  ZunaLockableStateData::Fields(fields);
  fields("roleDressItemIds", roleDressItemIds);
}

}  // namespace Brisel
