#pragma once

#include "data/models/ConfigModel.h"
#include "data/records/AssetData.h"
#include "data/records/GameElementData.h"
#include "data/records/GenericPropertyData.h"

namespace Quillo {

struct CategoryConfigData : IConfigData {
  std::string id;
  std::string name;
  std::vector<GameElementData> restrictions;
  std::vector<AssetData> assets;
  std::vector<GenericPropertyData> properties;
  std::int32_t index = 0;

  std::string GetTableName() const override { return "category_config"; }
  std::string GetId() const override { return id; }
  std::string ToLogString() const override;
  void Fields(Engine::Archive& fields) {
    fields("id", id)("name", name)("restrictions", restrictions)("assets", assets);
    fields("properties", properties)("index", index);
  }
};

class CategoryConfigModel : public ConfigModel<CategoryConfigData> {
 public:
  std::string GetName(const std::string& id) const { return Row(id)->name; }
  std::int32_t GetIndex(const std::string& id) const { return Row(id)->index; }
  std::vector<GameElementData> GetRestrictions(const std::string& id) const { return Row(id)->restrictions; }
  std::vector<AssetData> GetAssets(const std::string& id) const { return Row(id)->assets; }
  Rows GetAllCategories() const { return SortedByIndex(_configs); }
};

}  // namespace Quillo
