// Conversions into elements and out of them.

#include <cmath>
#include <limits>

#include "kernel/tree/DataErrors.h"
#include "kernel/tree/DataPrimitve.h"
#include "kernel/tree/ScalarText.h"

namespace Quillo {
namespace {

template <class T>
concept Whole = std::integral<T> && !OneOf<T, bool, char16_t>;

[[noreturn]] void NoConversion() { throw InvalidCastError("a data element is of another kind than was asked for"); }
[[noreturn]] void TooLarge() { throw OverflowError("a number in a data element is too large or too small"); }

// One of these tests holds for each type that Convert is asked for; dates, Guid and Uri go through
// Exactly instead.
template <class To>
To FromText(const std::string& text) {
  if constexpr (Whole<To>) return ReadWhole<To>(text);
  if constexpr (std::floating_point<To>) return static_cast<To>(ReadReal(text));
  if constexpr (std::same_as<To, Decimal>) return ReadDecimal(text);
  if constexpr (std::same_as<To, bool>) return ReadBool(text);
  if constexpr (std::same_as<To, char16_t>) return ReadCharacter(text);
}

template <class To, Whole From>
To FromNumber(From value) {
  // Throws rather than wraps: 300 doesn't fit std::int8_t. The To() after TooLarge only gives the
  // expression its type.
  if constexpr (Whole<To>) return std::in_range<To>(value) ? static_cast<To>(value) : (TooLarge(), To());
  if constexpr (std::floating_point<To>) return static_cast<To>(value);
  if constexpr (std::same_as<To, Decimal>) return ReadDecimal(std::to_string(value));
  if constexpr (std::same_as<To, bool>) return value != 0;
  // By way of std::uint16_t, so -1 and 70000 throw.
  if constexpr (std::same_as<To, char16_t>) return static_cast<char16_t>(FromNumber<std::uint16_t>(value));
}

template <class To, std::floating_point From>
To FromNumber(From value) {
  if constexpr (Whole<To>) {  // a half goes to the even neighbour
    const double nearest = std::nearbyint(static_cast<double>(value));
    // The first value beyond the range, 128 for std::int8_t: 127.4 rounds to 127 and passes, 127.5
    // rounds to 128 and throws. The largest std::int64_t has no exact double, but this power of
    // two has.
    const double end = std::ldexp(1.0, std::numeric_limits<To>::digits);
    // Written as a negation so that NaN, for which both comparisons are false, throws too.
    if (!(nearest >= (std::is_signed_v<To> ? -end : 0) && nearest < end)) TooLarge();
    return static_cast<To>(nearest);
  }
  if constexpr (std::floating_point<To>) {
    // Infinity and NaN pass on; only a finite number, such as 1e300 asked for as float, is too
    // large.
    if (std::isfinite(value) && std::abs(value) > std::numeric_limits<To>::max()) TooLarge();
    return static_cast<To>(value);
  }
  if constexpr (std::same_as<To, Decimal>) return ToDecimal(value);
  if constexpr (std::same_as<To, bool>) return value != 0;
  NoConversion();
}

template <class To>
To FromNumber(const Decimal& value) {
  if constexpr (Whole<To>) return ReadWhole<To>(NearestWholeText(value));
  if constexpr (std::floating_point<To>) return static_cast<To>(ReadReal(TextOf(HeldValue(value))));
  if constexpr (std::same_as<To, Decimal>) return value;
  if constexpr (std::same_as<To, bool>) return value.high != 0 || value.low != 0;
  NoConversion();
}

// The tests go from the special to the general, and the first that holds returns. No value becomes
// 0 or false, a bool counts as 1 or 0 among numbers, and a character gives its code to whole types
// but not to reals.
template <class To, class From>
To Convert(const From& value) {
  if constexpr (std::same_as<From, std::monostate>) return To();
  if constexpr (std::same_as<From, To>) return value;
  if constexpr (std::same_as<From, std::string>) return FromText<To>(value);
  if constexpr (std::same_as<From, bool> && !std::same_as<To, char16_t>) return FromNumber<To>(std::int32_t(value));
  if constexpr (std::same_as<From, char16_t> && Whole<To>) return FromNumber<To>(std::uint16_t(value));
  if constexpr (Whole<From> || std::floating_point<From> || std::same_as<From, Decimal>) return FromNumber<To>(value);
  NoConversion();
}

// A GUID or date is never read out of a text: only exactly that type answers.
template <class To>
To Exactly(const HeldValue& held) {
  if (const To* value = std::get_if<To>(&held)) return *value;
  // A Uri asked of a primitive without a value is an empty one, unlike the ErrorUri that no
  // element gives.
  if (held.index() == 0 && std::same_as<To, Uri>) return To();
  if (held.index() == 0) throw MissingValueError("a data element has no value");
  NoConversion();
}

template <class To>
To WithoutElement() {
  if constexpr (std::same_as<To, Uri>)
    return DataElement::ErrorUri();
  else
    return To();
}

}  // namespace

// Makes a new object at each conversion, so DataArray::IndexOf doesn't find a scalar converted on
// the spot.
template <Scalar T>
DataRef::DataRef(T value) : Ref(Engine::Make<DataPrimitve>(HeldValue(std::move(value)))) {}

template <Scalar T>
T DataRef::To() const {
  const DataElement* element = Get();
  if constexpr (std::same_as<T, std::string>) {
    return element ? element->ToString() : "";
  } else {
    if (!element) return WithoutElement<T>();
    const auto* primitive = dynamic_cast<const DataPrimitve*>(element);
    // An object or array asked for as std::int32_t gives 0, but as std::int64_t it throws.
    if (!primitive && std::same_as<T, std::int32_t>) return T();
    if (!primitive) NoConversion();
    if constexpr (OneOf<T, Engine::DateTime, DateTimeOffset, Engine::TimeSpan, Guid, Uri>)
      return Exactly<T>(primitive->Value());
    else
      return std::visit([](const auto& held) { return Convert<T>(held); }, primitive->Value());
  }
}

// The templates are defined here only, so other code links just with the types listed below; a new
// scalar needs a line of its own.
#define SCALAR(T)                     \
  template DataRef::DataRef(T value); \
  template T DataRef::To<T>() const;
SCALAR(std::string)
SCALAR(char16_t)
SCALAR(Engine::DateTime)
SCALAR(DateTimeOffset)
SCALAR(Engine::TimeSpan)
SCALAR(Guid)
SCALAR(Uri)
SCALAR(bool)
SCALAR(std::int8_t)
SCALAR(std::int16_t)
SCALAR(std::int32_t)
SCALAR(std::int64_t)
SCALAR(std::uint8_t)
SCALAR(std::uint16_t)
SCALAR(std::uint32_t)
SCALAR(std::uint64_t)
SCALAR(float)
SCALAR(double)
SCALAR(Decimal)
#undef SCALAR

DataRef DataRef::operator[](std::string_view key) const { return Get() ? Get()->Get(key) : DataElement::Null(); }
// No element answers with the Null element, so a chain can go on. A position outside an actual
// array throws, though.
DataRef DataRef::operator[](int position) const { return Get() ? Get()->Get(position) : DataElement::Null(); }

// Converts as To does, so a text is parsed and no value gives 0.
std::int32_t DataPrimitve::ToInt() const {
  return std::visit([](const auto& held) { return Convert<std::int32_t>(held); }, _value);
}

}  // namespace Quillo
