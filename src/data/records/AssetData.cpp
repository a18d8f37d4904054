#include "data/records/AssetData.h"

#include "engine/values/Format.h"

namespace Quillo {

constexpr Engine::EnumName AssetTypeNames[] = {{"Image", 0}, {"Prefab", 1}, {"String", 2}, {"ServerImage", 3}};
std::span<const Engine::EnumName> NamesOf(AssetType) { return AssetTypeNames; }

std::string AssetData::ToString() const {
  return Engine::Format("[AssetData: Id={0}, Type={1}, Value={2}]", id, assetType, value);
}

}  // namespace Quillo
