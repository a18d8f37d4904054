#pragma once

#include "data/models/StateModel.h"
#include "data/records/GameElementData.h"

namespace Quillo {

struct CurrencyDecreasingSignal;
struct CurrencyIncreasingSignal;
struct InsufficientCurrencySignal;
struct UpdateCurrencySignal;

struct CurrencyStateData : IStateData {
  std::vector<GameElementData> currencies;

  std::string GetStateName() const override { return "currencyState"; }
  std::string ToLogString() const override;
  void Fields(Engine::Archive& fields) { fields("currencies", currencies); }
  static void Merging(MergeRules& members) { members.Keyed("currencies", "key").Sum("currencies/*/value"); }
};

// What the player holds of each currency. Every change is saved; the answer tells whether that worked, not whether the
// player could pay: ask SufficientCurrency first.
class CurrencyStateModel : public StateModel<CurrencyStateData> {
 public:
  using Amounts = std::vector<GameElementData>;

  void Wire(Engine::Injector& from) override;

  Engine::Ref<GameElementData> GetCurrency(const KeyName& key) const;  // a copy, or none
  int GetIndex(const std::string& key) const;
  int GetIndex(const GameElementData& element) const { return GetIndex(element.key); }
  std::int32_t GetCurrencyAmount(const KeyName& key) const;

  bool IncreaseCurrency(const KeyName& key, std::int32_t value);
  bool IncreaseCurrency(const GameElementData& amount);
  bool IncreaseCurrency(const Amounts& amounts);

  bool SufficientCurrency(const KeyName& key, std::int32_t value);
  bool SufficientCurrency(const GameElementData& amount);
  bool SufficientCurrency(const Amounts& amounts);

  bool DecreaseCurrency(const KeyName& key, std::int32_t value);
  bool DecreaseCurrency(const GameElementData& amount);
  bool DecreaseCurrency(const Amounts& amounts);

  bool VerifyRestriction(const GameElementData& restriction) const;

 private:
  Engine::Ref<CurrencyDecreasingSignal> currencyDecreasingSignal;
  Engine::Ref<CurrencyIncreasingSignal> currencyIncreasingSignal;
  Engine::Ref<UpdateCurrencySignal> updateCurrencySignal;
  Engine::Ref<InsufficientCurrencySignal> insufficientCurrencySignal;
};

}  // namespace Quillo
