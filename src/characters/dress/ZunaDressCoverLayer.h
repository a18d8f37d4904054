#pragma once

#include <cstdint>
#include <span>

#include "engine/values/Names.h"

namespace Brisel {

// Which parts of a girl something covers, a bit for each. Two things that share a bit cannot be worn together.
enum class ZunaDressCoverLayer : std::int32_t {
  None = 0,
  Head_Skin = 1 << 0,
  Head_Eyeball = 1 << 1,
  Head_Eyebrow = 1 << 2,
  Head_Eyelash = 1 << 3,
  Head_Hair = 1 << 4,
  Head_Hat = 1 << 5,
  Head_Glasses = 1 << 6,
  Head_Earring = 1 << 7,
  Top_Skin = 1 << 8,
  Top_Underwear = 1 << 9,
  Top_Coat = 1 << 10,
  Top_Necklace = 1 << 11,
  Top_Bracelet = 1 << 12,
  Top_Gloves = 1 << 13,
  Bottom_Skin = 1 << 14,
  Bottom_Underwear = 1 << 15,
  Bottom_Stocking = 1 << 16,
  Bottom_Pants = 1 << 17,
  Bottom_Shoes = 1 << 18,
  Body = Top_Skin | Bottom_Skin,
  Dress = Top_Coat | Bottom_Pants,
  Spa_Dress = Head_Hair | Head_Hat | Top_Coat | Top_Gloves | Bottom_Pants | Bottom_Shoes,
};

std::span<const Engine::EnumName> NamesOf(ZunaDressCoverLayer);

inline bool ShareALayer(ZunaDressCoverLayer one, ZunaDressCoverLayer other) {
  return (static_cast<std::int32_t>(one) & static_cast<std::int32_t>(other)) != 0;
}

}  // namespace Brisel
