/*
 * Tells the JSON type of the one held scalar and writes it as text. Write puts quotation marks
 * around texts and escapes them. Form::Bytes takes them from ToString, which also covers dates and
 * GUIDs, while Form::Text takes them from GetFormattedString, which throws for those.
 */
#include "kernel/tree/DataPrimitve.h"

#include <cmath>

#include "engine/device/Console.h"
#include "engine/values/Numbers.h"
#include "kernel/tree/DataErrors.h"
#include "kernel/tree/ScalarText.h"

namespace Quillo {
namespace {

// The default, so a type added to HeldValue counts as a number unless it is listed below.
template <class T>
constexpr DataType TypeOf = DataType::Number;
template <>
constexpr DataType TypeOf<std::monostate> = DataType::Null;
template <>
constexpr DataType TypeOf<bool> = DataType::Boolean;
template <class T>
requires OneOf<T, std::string, char16_t, Engine::DateTime, DateTimeOffset, Engine::TimeSpan, Guid, Uri>
constexpr DataType TypeOf<T> = DataType::String;

// JSON has no infinity or NaN, so these are written as quoted text.
template <class T>
std::string JsonNumber(T value) {
  if constexpr (!std::floating_point<T>)
    return TextOf(HeldValue(value));
  else
    return std::isfinite(value) ? Engine::ExactText(value) : '"' + Engine::ExactText(value) + '"';
}

}  // namespace

std::string DataPrimitve::GetFormattedString() const {
  return std::visit(
      []<class T>(const T& held) -> std::string {
        if constexpr (std::same_as<T, std::string>)
          return held;
        else if constexpr (TypeOf<T> == DataType::Number)
          return JsonNumber(held);
        else if constexpr (TypeOf<T> == DataType::String)
          throw NotImplementedError("GetFormattedString from value type " + Engine::ClassName(typeid(T)));
        else
          throw InvalidOperationError("only texts and numbers have a formatted string");
      },
      _value);
}

std::string DataPrimitve::ToString() const { return TextOf(_value); }

DataType DataPrimitve::GetDataType() const {
  return std::visit([]<class T>(const T&) { return TypeOf<T>; }, _value);
}

// A primitive without a value ends up in GetFormattedString, which throws.
void DataPrimitve::Write(std::string& to, Form form) const {
  if (const bool* truth = std::get_if<bool>(&_value))
    to += *truth ? "true" : "false";
  else if (GetDataType() == DataType::String)
    to += '"' + EscapeString(form == Form::Bytes ? ToString() : GetFormattedString()) + '"';
  else
    to += GetFormattedString();
}

}  // namespace Quillo
