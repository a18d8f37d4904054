#include "data/models/CollectibleConfigModel.h"

#include <cctype>

#include "kernel/util/ArrayString.h"

namespace Quillo {

std::string CollectibleConfigData::ToLogString() const {
  return "CollectibleConfigData: Id:" + id + ", Name: " + name + ", Assets: " + ArrayString(assets) +
         ", Properties:" + ArrayString(properties);
}

CollectibleConfigModel::Rows CollectibleConfigModel::GetAllCollectible() const {
  Rows rows = _configs;
  const auto comesBefore = [](const auto& one, const auto& other) {
    const auto lower = [](unsigned char letter) { return std::tolower(letter); };  // as people order words
    return std::ranges::lexicographical_compare(one->id, other->id, {}, lower, lower);
  };
  std::ranges::stable_sort(rows, comesBefore);
  return rows;
}

}  // namespace Quillo
