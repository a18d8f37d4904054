#pragma once

#include <vector>

#include "engine/world/Ref.h"

namespace Quillo {

struct GameElementData;
struct RestrictionsNotMetSignal;
class CurrencyStateModel;
class InventoryStateModel;
class ProgressStateModel;

// Checks what the player has to hold or have reached before something is allowed.
class RestrictionVerifier : public Engine::Shared {
 public:
  void Wire(Engine::Injector& from) override;

  // Tells everybody which ones are not met.
  bool VerifyRestrictions(const std::vector<GameElementData>& restrictions);

 private:
  bool IsMet(const GameElementData& restriction) const;

  Engine::Ref<CurrencyStateModel> currencyStateModel;
  Engine::Ref<InventoryStateModel> inventoryStateModel;
  Engine::Ref<ProgressStateModel> progressStateModel;
  Engine::Ref<RestrictionsNotMetSignal> restrictionsNotMetSignal;
};

}  // namespace Quillo
