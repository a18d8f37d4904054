/*
 * Holds two values of independent types, compared member by member and archived under the names
 * "First" and "Second".
 */
#pragma once

#include <string>

#include "engine/values/Archive.h"

namespace Quillo {

template <class TFirst, class TSecond>
struct Pair {
  TFirst First = {};
  TSecond Second = {};

  bool operator==(const Pair&) const = default;
  void Fields(Engine::Archive& fields) { fields("First", First)("Second", Second); }
};

using StringPair = Pair<std::string, std::string>;

}  // namespace Quillo
