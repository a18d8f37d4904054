/*
 * Does the arithmetic on amounts, singly and in lists. The operators pass through CanModify and
 * leave the left side untouched when it refuses, while the list functions search by type and key
 * and change or append an element. Additions to a held amount go through Sum, so they stop at the
 * 32-bit limits instead of wrapping round.
 */
#include "data/records/GameElementData.h"

#include <algorithm>

#include "data/records/Sums.h"
#include "engine/device/Console.h"
#include "engine/values/Format.h"

namespace Quillo {
namespace {

// Compares types but not keys, so matching the keys is up to the caller. A refusal is only logged.
bool CanModify(const GameElementData& left, const GameElementData& right) {
  if (left.type != right.type)
    Engine::LogError("Tried to modify GameElementData of different types.");
  else if (right.value < 0)
    Engine::LogError("Value cannot be negative");
  else
    return true;
  return false;
}

}  // namespace

std::span<const Engine::EnumName> NamesOf(GameElementType) { return Engine::ReadNames<GameElementType>(); }

GameElementData GameElementData::CreateCurrency(const KeyName& key, std::int32_t value) {
  return {GameElementType::Currency, key, value};
}
GameElementData GameElementData::CreateItem(const std::string& key, std::int32_t value) {
  return {GameElementType::Item, key, value};
}
GameElementData GameElementData::CreateState(const KeyName& key, std::int32_t value) {
  return {GameElementType::State, key, value};
}

GameElementData& GameElementData::operator+=(const GameElementData& other) {
  if (CanModify(*this, other)) value = Sum(value, other.value);
  return *this;
}

// With 5 held, taking 7 logs an error and leaves 5. Past both checks the result lies between zero
// and the old value, so it needs no clamping.
GameElementData& GameElementData::operator-=(const GameElementData& other) {
  if (!CanModify(*this, other)) return *this;
  if (value < other.value)
    Engine::LogError("Not enough " + key + " of type " + Engine::NameOf(type));
  else
    value -= other.value;
  return *this;
}

std::string GameElementData::ToString() const {
  return Engine::Format("[GameElementData: Type={0}, Key={1}, Value = {2}]", type, key, value);
}

namespace GameElementListExtensions {

void Increase(std::vector<GameElementData>& list, const GameElementData& amount) {
  const auto held = std::ranges::find(list, amount);
  // Worked out before push_back, which may invalidate the iterator that the log line would
  // otherwise have to compare.
  const bool first = held == list.end();
  if (first)
    list.push_back(amount);
  else
    held->value = Sum(held->value, amount.value);
  Engine::Log(std::string("<color=yellow>GameElementListExtensions") + (first ? " - first" : "") + "</color> " +
              std::to_string(amount.value));
}

void Set(std::vector<GameElementData>& list, const GameElementData& amount) {
  const auto held = std::ranges::find(list, amount);
  if (held == list.end())
    list.push_back(amount);
  else
    held->value = amount.value;
}

int GetIndex(const std::vector<GameElementData>& list, const std::string& key) {
  // Vector elements lie side by side, so the distance from the first one is the index.
  const GameElementData* element = Find(list, key);
  return element ? static_cast<int>(element - list.data()) : -1;
}

// Compares the key alone, unlike Increase and Set. The pointer is good only until the list grows
// or is reordered.
const GameElementData* Find(const std::vector<GameElementData>& list, const std::string& key) {
  const auto found = std::ranges::find(list, key, &GameElementData::key);
  return found == list.end() ? nullptr : &*found;
}

}  // namespace GameElementListExtensions
}  // namespace Quillo
