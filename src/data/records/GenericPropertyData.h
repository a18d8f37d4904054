#pragma once

#include <vector>

#include "engine/values/Archive.h"

namespace Quillo {

enum class PropertyType : std::int32_t { Bool, Float, Image, Int, Prefab, String };
std::span<const Engine::EnumName> NamesOf(PropertyType);

// A named value of any kind, always kept as text.
struct GenericPropertyData {
  std::string id;
  PropertyType type = PropertyType::Bool;
  std::string value;

  std::string ToString() const;
  void Fields(Engine::Archive& fields) { fields("id", id)("type", type)("value", value); }
};

// Reading a property that is missing adds it with its default.
namespace GenericPropertyListExtensions {

using Properties = std::vector<GenericPropertyData>;

int GetIndexOrCreate(Properties& list, const std::string& id, PropertyType type, const std::string& defaultValue);
bool GetBoolProperty(Properties& list, const std::string& id);  // only "true" is true
float GetIntProperty(Properties& list, const std::string& id);  // throws, like the next, when the text is no number
float GetFloatProperty(Properties& list, const std::string& id);
std::string GetStringProperty(Properties& list, const std::string& id);
std::string GetImageProperty(Properties& list, const std::string& id);
void SetProperty(Properties& list, const std::string& id, bool value);
void SetProperty(Properties& list, const std::string& id, PropertyType type, const std::string& value);

}  // namespace GenericPropertyListExtensions
}  // namespace Quillo
