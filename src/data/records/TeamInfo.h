/*
 * Holds a team's description and its assets, and lists them for an archive.
 */
#pragma once

#include "data/records/AssetData.h"
#include "engine/values/Json.h"

namespace Quillo {

// A team as the server describes it.
struct TeamInfo {
  std::string id;
  std::string name;
  std::int32_t fansCount = 0;
  std::string countryId;
  std::vector<AssetData> assets;

  // Gives JSON, unlike the bracketed text of the records that use Format.
  std::string ToString() const { return Engine::ToJson(*this); }
  void Fields(Engine::Archive& fields) {
    fields("id", id)("name", name)("fansCount", fansCount)("countryId", countryId)("assets", assets);
  }
};

}  // namespace Quillo
