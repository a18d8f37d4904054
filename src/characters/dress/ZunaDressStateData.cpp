/*
 * Holds the saved outfits by record key, along with the second at which each was last changed, and
 * copies, prints, archives and merges them.
 */
#include "characters/dress/ZunaDressStateData.h"

#include "engine/values/DateTime.h"
#include "engine/values/Format.h"
#include "framework/util/ZunaData.h"

namespace Brisel {

void ZunaDressStateData::UpdateRoleDressItems(const std::string& roleId, const std::vector<std::string>& dressItemIds) {
  // A time is set only when an earlier outfit is replaced by a different one, so the first save
  // leaves none. Order counts in the comparison: [b, a] over [a, b] is a change.
  const auto worn = roleDressItemIds.find(roleId);
  if (worn != roleDressItemIds.end() && worn->second != dressItemIds)
    wornSince[roleId] = Engine::DateTime::UtcNow().ToUnixSeconds();
  roleDressItemIds[roleId] = dressItemIds;
}

std::vector<std::string> ZunaDressStateData::GetRoleDressItems(const std::string& roleId) const {
  return ZunaDataExtensions::GetValue(roleDressItemIds, roleId);
}

void ZunaDressStateData::CloneContent(const ZunaLockableStateData& source) {
  ZunaLockableStateData::CloneContent(source);
  // The cast to a reference throws std::bad_cast when the source is another kind of state.
  const auto& dressed = dynamic_cast<const ZunaDressStateData&>(source);
  roleDressItemIds = dressed.roleDressItemIds;
  wornSince = dressed.wornSince;
}

std::string ZunaDressStateData::ToLogString() const {
  return Engine::Format("{0}, roleDressItemIds [{1}]", ZunaLockableStateData::ToLogString(), roleDressItemIds.size());
}

void ZunaDressStateData::Fields(Engine::Archive& fields) {
  ZunaLockableStateData::Fields(fields);
  fields("roleDressItemIds", roleDressItemIds)("wornSince", wornSince);
}

void ZunaDressStateData::Merging(Quillo::MergeRules& members) {
  ZunaLockableStateData::Merging(members);
  members.Whole("roleDressItemIds/*", "wornSince/*").Most("wornSince/*");
}

}  // namespace Brisel
