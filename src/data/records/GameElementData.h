#pragma once

#include <vector>

#include "data/records/KeyName.h"
#include "engine/values/Archive.h"

namespace Quillo {

enum class GameElementType : std::int32_t { Currency, Item, State };
std::span<const Engine::EnumName> NamesOf(GameElementType);

// An amount of something the player can hold, win, pay or must reach: a currency, an item or a progress value.
struct GameElementData {
  GameElementType type = GameElementType::Currency;
  std::string key;
  std::int32_t value = 0;

  static GameElementData CreateCurrency(const KeyName& key, std::int32_t value);
  static GameElementData CreateItem(const std::string& key, std::int32_t value);
  static GameElementData CreateState(const KeyName& key, std::int32_t value);

  // They name the same thing; the amounts may differ.
  bool operator==(const GameElementData& other) const { return type == other.type && key == other.key; }

  // Refuse other types, negative amounts and what would leave less than nothing, with a line in the log.
  GameElementData& operator+=(const GameElementData& other);
  GameElementData& operator-=(const GameElementData& other);

  std::string ToString() const;
  void Fields(Engine::Archive& fields) { fields("type", type)("key", key)("value", value); }
};

namespace GameElementListExtensions {

// Adds to the first element of that key and type, or appends the amount.
void Increase(std::vector<GameElementData>& list, const GameElementData& amount);
void Set(std::vector<GameElementData>& list, const GameElementData& amount);

// The first of that key, whatever its type, or -1.
int GetIndex(const std::vector<GameElementData>& list, const std::string& key);
inline int GetIndex(const std::vector<GameElementData>& list, const GameElementData& element) {
  return GetIndex(list, element.key);
}
const GameElementData* Find(const std::vector<GameElementData>& list, const std::string& key);

}  // namespace GameElementListExtensions
}  // namespace Quillo
