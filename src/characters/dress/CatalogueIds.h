#pragma once

#include <stdexcept>

#include "engine/device/Console.h"
#include "engine/values/OrderedMap.h"

namespace Brisel {

// Adds an entry of the dress catalogue under its id. A second one of the same id is a mistake in the catalogue, and
// ends its linking: a saved outfit could mean either.
template <class T>
void AddById(Engine::OrderedMap<std::string, Engine::Ref<T>>& map, T& holder) {
  if (!map.try_emplace(holder.id, &holder).second)
    throw std::runtime_error("the dress catalogue has two of " + Engine::ShortClassName(typeid(T)) + " with the id [" +
                             holder.id + "]");
}

}  // namespace Brisel
