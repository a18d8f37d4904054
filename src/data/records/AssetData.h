#pragma once

#include "engine/values/Archive.h"

namespace Quillo {

enum class AssetType : std::int32_t { Image, Prefab, String, ServerImage };
std::span<const Engine::EnumName> NamesOf(AssetType);

// Points to a picture, a template or a text, by the path or address that its kind needs.
struct AssetData {
  std::string id;
  AssetType assetType = AssetType::Image;
  std::string value;

  std::string ToString() const;
  void Fields(Engine::Archive& fields) { fields("id", id)("assetType", assetType)("value", value); }
};

}  // namespace Quillo
