#pragma once

// Small helpers for data in memory and in JSON files.

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/device/Console.h"
#include "engine/values/Json.h"
#include "engine/values/Names.h"
#include "engine/values/OrderedMap.h"
#include "engine/values/Random.h"

namespace Brisel {

class ZunaData {
 public:
  template <class T>
  static std::vector<T> CreateArray(int count, const T& value) {
    return std::vector<T>(static_cast<std::size_t>(count), value);
  }
  template <class T>
  static std::vector<T> CreateList(int count, const T& value) {
    return CreateArray(count, value);
  }

  // In the order of the list. Of two with one key the first stays.
  template <class TKey, class TValue>
  static Engine::OrderedMap<TKey, TValue> CreateDictionary(const std::vector<TValue>& values,
                                                           const std::function<TKey(const TValue&)>& keyFunc) {
    Engine::OrderedMap<TKey, TValue> made;
    for (const TValue& value : values) made.try_emplace(keyFunc(value), value);
    return made;
  }

  // None of an empty list.
  template <class T>
  static T GetRandomItem(const std::vector<T>& list) {
    if (list.empty()) return T();
    return list[static_cast<std::size_t>(Engine::Random::Shared().Range(0, static_cast<std::int32_t>(list.size())))];
  }

  // The old file stays whole until the new one is.
  template <class T>
  static bool SaveToJsonFile(const T& obj, const std::string& fullPath, bool prettyPrint) {
    return Write(Engine::ToJson(obj), fullPath, Engine::ClassName(typeid(T)), prettyPrint);
  }

  // None when there is no such file or resource. Throws when it is no JSON.
  template <class T>
  static std::optional<T> LoadFromJsonFile(const std::string& fullPath) {
    return FromText<T>(ReadFile(fullPath));
  }
  template <class T>
  static std::optional<T> LoadFromJsonResource(const std::string& path) {
    return FromText<T>(ReadResource(path));
  }

 private:
  template <class T>
  static std::optional<T> FromText(const std::optional<std::string>& text) {
    if (!text) return std::nullopt;
    T made;
    Engine::FromJson(*text, made);
    return made;
  }
  static bool Write(const std::string& json, const std::string& fullPath, const std::string& type, bool prettyPrint);
  static std::optional<std::string> ReadFile(const std::string& fullPath);
  static std::optional<std::string> ReadResource(const std::string& path);
};

// Look-ups that answer nothing instead of failing.
class ZunaDataExtensions {
 public:
  template <class TMap>
  static typename TMap::mapped_type GetValue(const TMap& dict, const typename TMap::key_type& key) {
    const auto found = dict.find(key);
    return found == dict.end() ? typename TMap::mapped_type() : found->second;
  }

  // A new one is added when the key is missing.
  template <class TMap>
  static typename TMap::mapped_type& GetOrAddNewValue(TMap& dict, const typename TMap::key_type& key) {
    return dict[key];
  }
  template <class TMap>
  static typename TMap::mapped_type& GetOrAddDefaultValue(TMap& dict, const typename TMap::key_type& key) {
    return dict[key];
  }

  // With the value, or with the key and the value.
  template <class TMap, class Action>
  static void ForEach(TMap& dict, const Action& action) {
    for (auto& [key, value] : dict) {
      if constexpr (std::is_invocable_v<Action, decltype((key)), decltype((value))>)
        action(key, value);
      else
        action(value);
    }
  }

  // Whether the text names one, in exact case, or is a number.
  template <class T>
  static bool ToEnum(const std::string& value, T& result) {
    const std::optional<T> parsed = Engine::ParseEnum<T>(value);
    result = parsed.value_or(T());
    return parsed.has_value();
  }
};

}  // namespace Brisel
