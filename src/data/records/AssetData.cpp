/*
 * Names the asset kinds and formats an asset as one line of text with id, kind and value.
 */
#include "data/records/AssetData.h"

#include "engine/values/Format.h"

namespace Quillo {

std::span<const Engine::EnumName> NamesOf(AssetType) { return Engine::ReadNames<AssetType>(); }

std::string AssetData::ToString() const {
  return Engine::Format("[AssetData: Id={0}, Type={1}, Value={2}]", id, assetType, value);
}

}  // namespace Quillo
