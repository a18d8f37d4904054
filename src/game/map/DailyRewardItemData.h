#pragma once

#include "characters/dress/ZunaDressItemHolder.h"

namespace Game {

enum class DailyRewardType : std::int32_t { None, Gold, Dress };

// What a gift box holds.
struct DailyRewardItemData {
  DailyRewardItemData(DailyRewardType type, Engine::Ref<Brisel::ZunaDressItemHolder> item, std::string shop)
      : type(type), itemData(std::move(item)), shop(std::move(shop)) {}
  DailyRewardItemData(DailyRewardType type, int coins) : type(type), CoinNum(coins) {}

  DailyRewardType type;
  Engine::Ref<Brisel::ZunaDressItemHolder> itemData;
  std::string shop;  // that sells it, as the wardrobe calls it
  int CoinNum = 0;
};

}  // namespace Game
