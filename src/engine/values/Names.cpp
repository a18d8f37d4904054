#include "engine/values/Names.h"

#include <algorithm>
#include <cctype>

#include "engine/values/Numbers.h"

namespace Engine {
namespace {

bool Same(std::string_view one, std::string_view other, Case letters) {
  if (letters == Case::Exact) return one == other;
  return std::ranges::equal(
      one, other, {}, [](unsigned char c) { return std::tolower(c); }, [](unsigned char c) { return std::tolower(c); });
}

std::optional<std::int64_t> ParseOne(std::string_view text, std::span<const EnumName> names, Case letters) {
  text = Trimmed(text);
  for (const EnumName& line : names)
    if (Same(text, line.name, letters)) return line.value;
  return ParseWhole(text);
}

}  // namespace

std::vector<EnumName> NamesIn(std::string_view spelled, std::initializer_list<std::int64_t> values) {
  std::vector<EnumName> names;
  spelled.remove_prefix(spelled.rfind('<') + 1);
  for (const std::int64_t value : values) {
    const std::string_view one = spelled.substr(0, spelled.find_first_of(",>"));
    spelled.remove_prefix(one.size() + 2);
    const std::size_t cast = one.rfind(')');  // also behind "(anonymous namespace)"
    if (cast == one.npos || one[cast + 1] == ':') names.push_back({one.substr(one.rfind(':') + 1), value});
  }
  return names;
}

std::string NameOf(std::int64_t value, std::span<const EnumName> names) {
  const auto line = std::ranges::find(names, value, &EnumName::value);
  return line == names.end() ? std::to_string(value) : std::string(line->name);
}

std::optional<std::int64_t> ParseName(std::string_view text, std::span<const EnumName> names, Case letters) {
  std::int64_t joined = 0;
  for (;;) {
    const std::size_t comma = text.find(',');
    const std::optional<std::int64_t> value = ParseOne(text.substr(0, comma), names, letters);
    if (!value) return std::nullopt;
    joined |= *value;
    if (comma == text.npos) return joined;
    text.remove_prefix(comma + 1);
  }
}

}  // namespace Engine
