#pragma once

#include "data/records/BuyItemResult.h"
#include "engine/wiring/Promise.h"

namespace Quillo {

// What a purchase is paid with. AutoDetect takes whatever the item has a price in.
enum class CurrencyType : std::int32_t { AutoDetect, VirtualCurrency };

// Sells items for the game's own currencies. Every promise is resolved before the call returns.
class IStoreManager {
 public:
  using Purchase = Engine::Ref<Engine::Promise<BuyItemResult>>;

  virtual ~IStoreManager() = default;
  virtual Purchase BuyItem(const std::string& itemId, CurrencyType currencyType) = 0;
  virtual Purchase BuyItemGroup(const std::string& itemGroupId) = 0;
  virtual bool AnyItemAvailableToBuy(CurrencyType currencyType) = 0;
};

}  // namespace Quillo
