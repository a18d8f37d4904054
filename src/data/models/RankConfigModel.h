#pragma once

#include "data/models/ConfigModel.h"
#include "data/records/GameElementData.h"
#include "data/records/GenericPropertyData.h"

namespace Quillo {

struct RankConfigData : IConfigData {
  std::string id;
  std::int32_t index = 0;  // the rank's place in the order of ranks
  std::string name;
  std::int32_t xp = 0;  // reached with more than this
  std::string rankUpTextId;
  std::vector<GameElementData> restrictions;
  std::vector<GenericPropertyData> properties;

  std::string GetTableName() const override { return "rank_config"; }
  std::string GetId() const override { return id; }
  std::string ToLogString() const override;
  void Fields(Engine::Archive& fields) {
    fields("id", id)("index", index)("name", name)("xp", xp)("rankUpTextId", rankUpTextId);
    fields("restrictions", restrictions)("properties", properties);
  }
};

class RankConfigModel : public ConfigModel<RankConfigData> {
 public:
  Engine::Ref<RankConfigData> GetRank(const std::string& id) const { return CopyOf(Find(id)); }

  // The highest rank whose threshold lies below; of equal ones the last in the table; none for a beginner.
  Engine::Ref<RankConfigData> GetRankForXp(std::int32_t xp) const;

  std::string GetName(const std::string& id) const { return GetConfig(id)->name; }
  std::int32_t GetXp(const std::string& id) const { return GetConfig(id)->xp; }
  std::string GetRankUpTextId(const std::string& id) const { return GetConfig(id)->rankUpTextId; }
  std::int32_t GetIndex(const std::string& id) const { return GetConfig(id)->index; }
  std::vector<GameElementData> GetRestrictions(const std::string& id) const { return GetConfig(id)->restrictions; }
  Rows GetRanks() const { return SortedByIndex(_configs); }
};

}  // namespace Quillo
