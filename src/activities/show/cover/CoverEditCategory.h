#pragma once

#include "engine/values/Names.h"
#include "framework/util/GridInfo.h"

namespace Game {

// What the photo editor offers: papers, stickers, frames and magazine titles.
enum class CoverEditCategory : std::int32_t { BG, Sticker, Dec, Cover };
inline std::span<const Engine::EnumName> NamesOf(CoverEditCategory) { return Engine::ReadNames<CoverEditCategory>(); }

// Its items count from 1 on.
class CoverCategoryExtensions {
 public:
  static int GetCounts(CoverEditCategory category);
  static std::string GetItemPrefabsName(CoverEditCategory category);
  static bool needNativeSize(CoverEditCategory category);
  static std::string GetItemSpritePath(CoverEditCategory category, int index);
  static std::string GetItemPicPath(CoverEditCategory category, int index);
  static std::string GetItemRvName(CoverEditCategory category, int index);  // of its lock
  static Brisel::GridInfo GetGridInfo(CoverEditCategory category);
};

}  // namespace Game
