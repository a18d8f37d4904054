#pragma once

#include <cstdint>
#include <limits>

#include "engine/values/Archive.h"
#include "framework/data/Cloned.h"

namespace Brisel {

// A count between two limits: energy, tickets, gold. The largest number stands for a count without end, which nothing
// changes any more.
class ZunaNumericalData {
 public:
  static constexpr std::int32_t Infinity = std::numeric_limits<std::int32_t>::max();

  ZunaNumericalData() = default;  // has no room until `Init` gives it limits
  explicit ZunaNumericalData(std::int32_t amount) { Init(amount, 0, Infinity); }
  virtual ~ZunaNumericalData() = default;
  ZunaNumericalData(const ZunaNumericalData&) = default;
  ZunaNumericalData& operator=(const ZunaNumericalData&) = default;

  std::int32_t Value() const { return _value; }
  std::int32_t Min() const { return _min; }
  std::int32_t Max() const { return _max; }
  bool IsInfinity() const { return _value == Infinity; }
  void SetIsInfinity(bool infinity) {
    if (infinity) _value = Infinity;
  }
  bool IsSufficient(std::int32_t amount) const { return _value >= amount; }

  virtual void Init(std::int32_t amount, std::int32_t min, std::int32_t max);

  // As far as there is room. They answer whether anything counted.
  bool Increase(std::int32_t amount);
  bool Decrease(std::int32_t amount);

  // A clone has the count and no limits yet: `Init` gives them.
  virtual Engine::Ref<ZunaNumericalData> Create() const { return Engine::Make<ZunaNumericalData>(); }
  virtual void CloneContent(const ZunaNumericalData& source) { _value = source._value; }
  Engine::Ref<ZunaNumericalData> Clone() const {
    const Engine::Ref<ZunaNumericalData> clone = Create();
    clone->CloneContent(*this);
    return clone;
  }

  virtual void Fields(Engine::Archive& fields);

 protected:
  virtual void OnIncreased(std::int32_t /*amount*/) {}
  virtual void OnDecreased(std::int32_t /*amount*/) {}

 private:
  std::int32_t Taken(std::int32_t amount, std::int64_t room) const;

  std::int32_t _value = 0;
  std::int32_t _min = 0;
  std::int32_t _max = 0;
};

// Also remembers how much came and went in all.
class ZunaCurrencyData : public Cloned<ZunaCurrencyData, ZunaNumericalData> {
 public:
  ZunaCurrencyData() = default;
  explicit ZunaCurrencyData(std::int32_t amount) : Cloned(amount) {}

  std::int32_t TotalSpending() const { return _totalSpending; }
  std::int32_t TotalIncome() const { return _totalIncome; }

  void Init(std::int32_t amount, std::int32_t min, std::int32_t max) override;
  void CloneContent(const ZunaNumericalData& source) override;
  void Fields(Engine::Archive& fields) override;

 protected:
  void OnIncreased(std::int32_t amount) override;
  void OnDecreased(std::int32_t amount) override;

 private:
  std::int32_t _totalSpending = 0;
  std::int32_t _totalIncome = 0;
};

}  // namespace Brisel
