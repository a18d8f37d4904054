#pragma once

#include "characters/dress/ZunaDressItemHolder.h"

namespace Game {

enum class DailyRewardType : std::int32_t { None, Gold, Dress };

// What a gift box holds.
struct DailyRewardItemData {
  DailyRewardItemData(DailyRewardType type, Engine::Ref<Brisel::ZunaDressItemHolder> item)
      : type(type), itemData(std::move(item)) {}
  DailyRewardItemData(DailyRewardType type, int coins) : type(type), CoinNum(coins) {}

  DailyRewardType type;
  Engine::Ref<Brisel::ZunaDressItemHolder> itemData;
  int CoinNum = 0;
};

}  // namespace Game
