/*
 * Reads and writes typed values that are kept as text in a list of properties. Every getter and
 * setter ends in GetIndexOrCreate, so even a read can make the list longer. The getters then turn
 * the text into a flag or a number.
 */
#include "data/records/GenericPropertyData.h"

#include <algorithm>
#include <stdexcept>

#include "engine/values/Format.h"
#include "engine/values/Numbers.h"

namespace Quillo {

std::span<const Engine::EnumName> NamesOf(PropertyType) { return Engine::ReadNames<PropertyType>(); }

std::string GenericPropertyData::ToString() const {
  return Engine::Format("[GenericPropertyData: Id={0}, Type={1}, Value={2}]", id, type, value);
}

namespace GenericPropertyListExtensions {
namespace {

// The reference points into the list, so it must be used before anything else is added.
std::string& Value(Properties& list, const std::string& id, PropertyType type, const std::string& defaultValue) {
  return list[GetIndexOrCreate(list, id, type, defaultValue)].value;
}

float NumberOf(const std::string& id, const std::string& text) {
  const std::optional<double> number = Engine::ParseReal(text);
  if (!number) throw std::runtime_error("the property " + id + " is no number: \"" + text + "\"");
  return static_cast<float>(*number);
}

}  // namespace

// For a missing id the search ends at the list's size, which is the index the new element then
// gets: with three properties held, 3. The type and the default matter only for a new element.
int GetIndexOrCreate(Properties& list, const std::string& id, PropertyType type, const std::string& defaultValue) {
  const auto found = std::ranges::find(list, id, &GenericPropertyData::id);
  const int index = static_cast<int>(found - list.begin());
  if (found == list.end()) list.push_back({id, type, defaultValue});
  return index;
}

bool GetBoolProperty(Properties& list, const std::string& id) {
  // The added default differs from "true", so a missing flag reads as false.
  return Value(list, id, PropertyType::Bool, "False") == "true";
}
float GetIntProperty(Properties& list, const std::string& id) {
  return NumberOf(id, Value(list, id, PropertyType::Int, "0"));
}
float GetFloatProperty(Properties& list, const std::string& id) {
  return NumberOf(id, Value(list, id, PropertyType::Float, "0"));
}
std::string GetStringProperty(Properties& list, const std::string& id) {
  return Value(list, id, PropertyType::String, "");
}
std::string GetImageProperty(Properties& list, const std::string& id) { return GetStringProperty(list, id); }

void SetProperty(Properties& list, const std::string& id, bool value) {
  SetProperty(list, id, PropertyType::Bool, value ? "true" : "false");
}
void SetProperty(Properties& list, const std::string& id, PropertyType type, const std::string& value) {
  // An existing property gets the new text but keeps its old type.
  Value(list, id, type, value) = value;
}

}  // namespace GenericPropertyListExtensions
}  // namespace Quillo
