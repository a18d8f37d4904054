#pragma once

#include "engine/values/OrderedMap.h"
#include "framework/locks/ZunaLockableStateData.h"

namespace Brisel {

// What each girl wears, by her record key ("zuna|Zuna"), and what the player owns.
struct ZunaDressStateData : Cloned<ZunaDressStateData, ZunaLockableStateData> {
  Engine::OrderedMap<std::string, std::vector<std::string>> roleDressItemIds;

  // When she put it on, in seconds since 1970. What she came with has no time.
  Engine::OrderedMap<std::string, std::int64_t> wornSince;

  void UpdateRoleDressItems(const std::string& roleId, const std::vector<std::string>& dressItemIds);
  std::vector<std::string> GetRoleDressItems(const std::string& roleId) const;  // empty when nothing was saved

  void CloneContent(const ZunaLockableStateData& source) override;
  std::string GetStateName() const override { return "zunaDressState"; }
  std::string ToLogString() const override;
  void Fields(Engine::Archive& fields) override;
  static void Merging(Quillo::MergeRules& members);
};

}  // namespace Brisel
