/*
 * Hands each restriction to the model that keeps the matching kind of value: currency, inventory
 * or progress. The ones that fail are gathered and sent out in a single signal, and the check
 * passes when there are none.
 */
#include "data/models/RestrictionVerifier.h"

#include <algorithm>

#include "data/models/CurrencyStateModel.h"
#include "data/models/InventoryStateModel.h"
#include "data/models/ProgressStateModel.h"
#include "data/signals/RestrictionsNotMetSignal.h"

namespace Quillo {

void RestrictionVerifier::Wire(Engine::Injector& from) {
  from.Into(currencyStateModel, inventoryStateModel, progressStateModel, restrictionsNotMetSignal);
}

bool RestrictionVerifier::VerifyRestrictions(const std::vector<GameElementData>& restrictions) {
  std::vector<GameElementData> unmet;
  // Goes through the whole list instead of stopping at the first failure, so that the signal
  // carries all that is unmet. An empty list passes without a signal.
  std::ranges::copy_if(restrictions, std::back_inserter(unmet), [&](const auto& each) { return !IsMet(each); });
  if (!unmet.empty()) restrictionsNotMetSignal->Dispatch(unmet);
  return unmet.empty();
}

bool RestrictionVerifier::IsMet(const GameElementData& restriction) const {
  switch (restriction.type) {
    case GameElementType::Currency:
      return currencyStateModel->VerifyRestriction(restriction);
    case GameElementType::Item:
      return inventoryStateModel->VerifyRestriction(restriction);
    case GameElementType::State:
      return progressStateModel->VerifyRestriction(restriction);
  }
  return true;
}

}  // namespace Quillo
