#pragma once

// Any number of counts in one saved record, each under its key. Every change is saved at once.

#include "data/models/StateModel.h"
#include "engine/values/Format.h"
#include "engine/values/OrderedMap.h"
#include "framework/numbers/ZunaNumericalData.h"

namespace Brisel {

template <std::derived_from<ZunaNumericalData> T>
struct ZunaNumericalStateData : Quillo::IStateData {
  Engine::OrderedMap<std::string, T> dataDic;

  virtual Engine::Ref<ZunaNumericalStateData> Create() const = 0;  // a new one of the same class
  Engine::Ref<ZunaNumericalStateData> Clone() const {
    const Engine::Ref<ZunaNumericalStateData> clone = Create();
    for (const auto& [key, data] : dataDic) clone->dataDic[key].CloneContent(data);
    return clone;
  }

  std::string ToLogString() const override {
    return Engine::Format("{0}: data cout [{1}]", GetStateName(), dataDic.size());
  }
  void Fields(Engine::Archive& fields) { fields("dataDic", dataDic); }
};

struct ZunaCurrencyStateData : Cloned<ZunaCurrencyStateData, ZunaNumericalStateData<ZunaCurrencyData>> {
  std::string GetStateName() const override { return "zunaCurrencyState"; }
  static void Merging(Quillo::MergeRules& members) {
    members.Sum("dataDic/*/Value").Sum("dataDic/*/TotalSpending").Sum("dataDic/*/TotalIncome");
  }
};

template <class TStateData, class TData>
class ZunaNumericalStateModel : public Quillo::StateModel<TStateData> {
 public:
  TData& GetData(const std::string& key) { return this->_data->dataDic[key]; }  // a new one has no room yet
  std::int32_t GetValue(const std::string& key) { return GetData(key).Value(); }
  bool IsInfinity(const std::string& key) { return GetData(key).IsInfinity(); }
  bool IsSufficient(const std::string& key, std::int32_t amount) { return GetData(key).IsSufficient(amount); }

  // Saved with the next change.
  void Init(const std::string& key, std::int32_t amount, std::int32_t min, std::int32_t max) {
    GetData(key).Init(amount, min, max);
  }
  using Quillo::StateModel<TStateData>::Init;

  void SetInfinity(const std::string& key, bool infinity) {
    GetData(key).SetIsInfinity(infinity);
    this->Save();
  }
  void Increase(const std::string& key, std::int32_t amount) {
    GetData(key).Increase(amount);
    this->Save();
  }
  void Decrease(const std::string& key, std::int32_t amount) {
    GetData(key).Decrease(amount);
    this->Save();
  }
};

class ZunaCurrencyStateModel : public ZunaNumericalStateModel<ZunaCurrencyStateData, ZunaCurrencyData> {
 public:
  std::int32_t GetTotalIncome(const std::string& key) { return GetData(key).TotalIncome(); }
  std::int32_t GetTotalSpending(const std::string& key) { return GetData(key).TotalSpending(); }
};

}  // namespace Brisel
