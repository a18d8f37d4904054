#include "data/models/CollectibleConfigModel.h"

#include "data/records/ArrayString.h"

namespace Quillo {

std::string CollectibleConfigData::ToLogString() const {
  return "CollectibleConfigData: Id:" + id + ", Name: " + name + ", Assets: " + ArrayString(assets) +
         ", Properties:" + ArrayString(properties);
}

CollectibleConfigModel::Rows CollectibleConfigModel::GetAllCollectible() const {
  Rows rows = _configs;
  std::ranges::stable_sort(rows, {}, [](const Engine::Ref<CollectibleConfigData>& row) { return row->id; });
  return rows;
}

}  // namespace Quillo
