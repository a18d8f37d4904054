#pragma once

#include "data/models/ConfigModel.h"
#include "data/records/AssetData.h"
#include "data/records/GenericPropertyData.h"

namespace Quillo {

struct CollectibleConfigData : IConfigData {
  std::string id;
  std::string name;
  std::vector<AssetData> assets;
  std::vector<GenericPropertyData> properties;

  std::string GetTableName() const override { return "collectible_config"; }
  std::string GetId() const override { return id; }
  std::string ToLogString() const override;
  void Fields(Engine::Archive& fields) { fields("id", id)("name", name)("assets", assets)("properties", properties); }
};

class CollectibleConfigModel : public ConfigModel<CollectibleConfigData> {
 public:
  std::string GetName(const std::string& id) const { return Row(id)->name; }
  std::vector<AssetData> GetAssets(const std::string& id) const { return Row(id)->assets; }
  std::vector<GenericPropertyData> GetProperies(const std::string& id) const { return Row(id)->properties; }
  Rows GetAllCollectible() const;  // by id, as text
};

}  // namespace Quillo
