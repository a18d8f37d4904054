/*
 * Declares the leaf of the data tree: a variant of the scalar types it may hold, and the element
 * around it. The value is set by the constructor alone, so several references may share a
 * primitive.
 */
#pragma once

#include <variant>

#include "kernel/tree/DataElement.h"

namespace Quillo {

using HeldValue = std::variant<std::monostate, std::string, char16_t, Engine::DateTime, DateTimeOffset,
                               Engine::TimeSpan, Guid, Uri, bool, std::int8_t, std::int16_t, std::int32_t, std::int64_t,
                               std::uint8_t, std::uint16_t, std::uint32_t, std::uint64_t, float, double, Decimal>;

// One scalar, which never changes.
class DataPrimitve : public DataElement {
 public:
  // The default is monostate, a primitive without a value.
  explicit DataPrimitve(HeldValue value = {}) : _value(std::move(value)) {}

  const HeldValue& Value() const { return _value; }
  std::int32_t ToInt() const;
  std::string GetFormattedString() const;  // as JSON, without the quotation marks of a text

  std::string ToString() const override;
  DataType GetDataType() const override;

 protected:
  void Write(std::string& to, Form form) const override;

 private:
  HeldValue _value;
};

}  // namespace Quillo
