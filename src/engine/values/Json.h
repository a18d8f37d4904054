#pragma once

// Records as JSON text. Fields keep their order, names are exact, unknown ones are skipped, enumerations are numbers.

#include <string>
#include <string_view>

#include "engine/values/Archive.h"

namespace Engine {

Ref<Archive> JsonReader(std::string_view text);
Ref<Archive> JsonWriter(std::string& text);

// Whether the text is empty, or the word null alone.
bool HoldsNothing(std::string_view text);

// Throws when the text is no JSON or does not fit the record, with the place and the reason.
template <class T>
void FromJson(std::string_view text, T& record) {
  JsonReader(text)->Value(record);
}

template <class T>
std::string ToJson(const T& record) {
  std::string text;
  JsonWriter(text)->Value(const_cast<T&>(record));  // one field list serves both ways; the writer changes nothing
  return text;
}

}  // namespace Engine
