#pragma once

#include "engine/values/Names.h"
#include "framework/util/GridInfo.h"

namespace Game {

// The steps of a visit to the hair salon, and the two lists that follow them.
enum class HairsalonCategory : std::int32_t {
  None = 0,
  Shampoo = 2,
  Shower = 3,
  Direr = 4,
  HairDress = 8,  // shapes
  HairColor = 9,  // dyes
  ShowRight = 10,
};
inline std::span<const Engine::EnumName> NamesOf(HairsalonCategory) { return Engine::ReadNames<HairsalonCategory>(); }

enum class HailsalonAnimationType : std::int32_t { Start, End };  // of the wind from the dryer

class HairsalonCategoryExtensions {
 public:
  static int GetCount(HairsalonCategory category);
  static std::string GetPrefabsName(HairsalonCategory category);  // of one button in its list
  static Brisel::GridInfo GetGridInfo(HairsalonCategory category);
};

}  // namespace Game
