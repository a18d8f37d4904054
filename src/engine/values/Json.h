#pragma once

// Records as JSON text. Fields keep their order, names are exact, unknown ones are skipped, enumerations are numbers.

#include <map>
#include <string>
#include <string_view>

#include "engine/values/Archive.h"
#include "engine/values/FunctionRef.h"
#include "engine/values/JsonNode.h"

namespace Engine {

// What a text holds beside the fields of its record: another version of the game wrote it. Records within records have
// rests of their own. Those in lists come and go, so each is known by its first text, which is its id or key.
struct JsonRest {
  JsonNode::Map members;
  std::map<std::string, JsonRest, std::less<>> below;
};

using TellMisfit = FunctionRef<const std::string&>;

Ref<Archive> JsonReader(std::string_view text);
Ref<Archive> SavedJsonReader(std::string_view text, TellMisfit tell, JsonRest& rest);
Ref<Archive> JsonWriter(std::string& text, const JsonRest* rest = nullptr);

// Whether the text is empty, or the word null alone.
bool HoldsNothing(std::string_view text);

// Throws when the text is no JSON or does not fit the record, with the place and the reason.
template <class T>
void FromJson(std::string_view text, T& record) {
  JsonReader(text)->Value(record);
}

// For what was saved: another version or a server may have written it. A value that does not fit costs only itself, and
// `tell` hears of it; a number that is too large becomes the nearest that fits. Throws when the text is no object at
// all. What it answers is given to ToJson, so that a save keeps what this version does not know.
template <class T>
JsonRest FromSavedJson(std::string_view text, T& record, TellMisfit tell) {
  JsonRest rest;
  SavedJsonReader(text, tell, rest)->Value(record);
  return rest;
}

template <class T>
std::string ToJson(const T& record, const JsonRest* rest = nullptr) {
  std::string text;
  JsonWriter(text, rest)->Value(const_cast<T&>(record));  // one field list serves both ways; the writer changes nothing
  return text;
}

}  // namespace Engine
