#include "framework/numbers/ZunaNumericalData.h"

#include <algorithm>

#include "data/records/Sums.h"

namespace Brisel {

void ZunaNumericalData::Init(std::int32_t amount, std::int32_t min, std::int32_t max) {
  _min = min;
  _max = max;
  _value = amount < min ? min : std::min(amount, max);
}

std::int32_t ZunaNumericalData::Taken(std::int32_t amount, std::int64_t room) const {
  if (amount <= 0 || IsInfinity()) return std::max(amount, 0);
  return static_cast<std::int32_t>(std::clamp<std::int64_t>(room, 0, amount));
}

bool ZunaNumericalData::Increase(std::int32_t amount) {
  const std::int32_t taken = Taken(amount, std::int64_t{_max} - _value);
  if (taken == 0) return false;
  if (!IsInfinity()) _value += taken;
  OnIncreased(taken);
  return true;
}

bool ZunaNumericalData::Decrease(std::int32_t amount) {
  const std::int32_t taken = Taken(amount, std::int64_t{_value} - _min);
  if (taken == 0) return false;
  if (!IsInfinity()) _value -= taken;
  OnDecreased(taken);
  return true;
}

void ZunaNumericalData::Fields(Engine::Archive& fields) { fields("Value", _value)("Min", _min)("Max", _max); }

void ZunaCurrencyData::Init(std::int32_t amount, std::int32_t min, std::int32_t max) {
  _totalIncome = _totalSpending = 0;
  ZunaNumericalData::Init(amount, min, max);
}

void ZunaCurrencyData::CloneContent(const ZunaNumericalData& source) {
  ZunaNumericalData::CloneContent(source);
  const auto& currency = dynamic_cast<const ZunaCurrencyData&>(source);
  _totalSpending = currency._totalSpending;
  _totalIncome = currency._totalIncome;
}

void ZunaCurrencyData::OnIncreased(std::int32_t amount) { _totalIncome = Quillo::Sum(_totalIncome, amount); }
void ZunaCurrencyData::OnDecreased(std::int32_t amount) { _totalSpending = Quillo::Sum(_totalSpending, amount); }

void ZunaCurrencyData::Fields(Engine::Archive& fields) {
  ZunaNumericalData::Fields(fields);
  fields("TotalSpending", _totalSpending)("TotalIncome", _totalIncome);
}

}  // namespace Brisel
