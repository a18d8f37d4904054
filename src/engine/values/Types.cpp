#include "engine/values/Types.h"

#include <algorithm>
#include <numeric>

namespace Engine {
namespace {

// How many letters to change, add or leave out to make one name of the other.
std::size_t Distance(const std::string& one, const std::string& other) {
  std::vector<std::size_t> row(other.size() + 1);
  std::iota(row.begin(), row.end(), 0);
  for (std::size_t i = 0; i < one.size(); ++i) {
    std::size_t diagonal = std::exchange(row[0], i + 1);
    for (std::size_t j = 0; j < other.size(); ++j) {
      const std::size_t change = diagonal + (one[i] != other[j]);
      diagonal = row[j + 1];
      row[j + 1] = std::min({change, row[j] + 1, diagonal + 1});
    }
  }
  return row.back();
}

}  // namespace

std::string NearestTo(const std::string& wrong, std::span<const std::string> names) {
  if (names.empty()) return "";
  return *std::ranges::min_element(names, {}, [&](const std::string& name) { return Distance(wrong, name); });
}

const Type* Types::Find(const std::string& name) const {
  const Type* byShortName = nullptr;
  for (const Type* type : types_) {
    if (type->name == name) return type;
    if (type->ShortName() == name) byShortName = type;
  }
  return byShortName;
}

bool Types::Call(Shared& object, const std::string& method, const std::string& argument) const {
  for (const Type* type : types_)
    for (const Type::Method& candidate : type->methods)
      if (candidate.name == method && type->fits(object)) {
        candidate.call(object, argument);
        return true;
      }
  return false;
}

void Types::Keep(Type& type, const std::string& name) {
  type.name = name;
  if (std::ranges::find(types_, &type) == types_.end()) types_.push_back(&type);
}

Types& AllTypes() {
  static Types types;
  return types;
}

}  // namespace Engine
