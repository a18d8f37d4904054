#include "data/models/CurrencyStateModel.h"

#include "data/signals/CurrencySignals.h"
#include "kernel/util/ArrayString.h"

namespace Quillo {

namespace List = GameElementListExtensions;

std::string CurrencyStateData::ToLogString() const {
  return "CurrencyStateData: Currencies:" + ArrayString(currencies);
}

void CurrencyStateModel::Wire(Engine::Injector& from) {
  StateModel::Wire(from);
  from.Into(currencyDecreasingSignal, currencyIncreasingSignal, updateCurrencySignal, insufficientCurrencySignal);
}

Engine::Ref<GameElementData> CurrencyStateModel::GetCurrency(const KeyName& key) const {
  const GameElementData* held = List::Find(_data->currencies, key);
  return held ? Engine::Make<GameElementData>(*held) : nullptr;
}

int CurrencyStateModel::GetIndex(const std::string& key) const { return List::GetIndex(_data->currencies, key); }

std::int32_t CurrencyStateModel::GetCurrencyAmount(const KeyName& key) const {
  const GameElementData* held = List::Find(_data->currencies, key);
  return held ? held->value : 0;
}

bool CurrencyStateModel::IncreaseCurrency(const KeyName& key, std::int32_t value) {
  return IncreaseCurrency(GameElementData::CreateCurrency(key, value));
}

bool CurrencyStateModel::IncreaseCurrency(const GameElementData& amount) {
  currencyIncreasingSignal->Dispatch(amount);
  List::Increase(_data->currencies, amount);
  updateCurrencySignal->Dispatch(_data);
  return Save();
}

bool CurrencyStateModel::IncreaseCurrency(const Amounts& amounts) {
  for (const GameElementData& amount : amounts) IncreaseCurrency(amount);
  return Save();
}

bool CurrencyStateModel::SufficientCurrency(const KeyName& key, std::int32_t value) {
  return SufficientCurrency(GameElementData::CreateCurrency(key, value));
}

bool CurrencyStateModel::SufficientCurrency(const GameElementData& amount) {
  if (const GameElementData* held = List::Find(_data->currencies, amount.key)) return held->value >= amount.value;
  insufficientCurrencySignal->Dispatch(_data);
  return false;
}

bool CurrencyStateModel::SufficientCurrency(const Amounts& amounts) {
  return std::ranges::all_of(amounts, [&](const GameElementData& amount) { return SufficientCurrency(amount); });
}

bool CurrencyStateModel::DecreaseCurrency(const KeyName& key, std::int32_t value) {
  return DecreaseCurrency(GameElementData::CreateCurrency(key, value));
}

bool CurrencyStateModel::DecreaseCurrency(const GameElementData& amount) {
  if (SufficientCurrency(amount)) {
    currencyDecreasingSignal->Dispatch(amount);
    const int held = GetIndex(amount);  // a listener may have changed the list
    if (held >= 0) _data->currencies[held] -= amount;
    updateCurrencySignal->Dispatch(_data);
  }
  return Save();
}

bool CurrencyStateModel::DecreaseCurrency(const Amounts& amounts) {
  for (const GameElementData& amount : amounts) DecreaseCurrency(amount);
  return Save();
}

bool CurrencyStateModel::VerifyRestriction(const GameElementData& restriction) const {
  return GetCurrencyAmount(restriction.key) >= restriction.value;
}

}  // namespace Quillo
