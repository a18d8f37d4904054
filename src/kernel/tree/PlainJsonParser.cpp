/*
 * Builds the tree by recursion over one shared reader. ReadValue takes the next token and leaves
 * containers to ReadObject and ReadArray, which call it again for their contents.
 */
#include "kernel/tree/PlainJsonParser.h"

#include "kernel/tree/DataArray.h"
#include "kernel/tree/DataObject.h"
#include "kernel/tree/JsonTokenReader.h"

namespace Quillo {

DataRef PlainJsonParser::Parse(std::string_view json) {
  JsonTokenReader reader(json);
  return ReadValue(reader);
}

DataRef PlainJsonParser::ReadValue(JsonTokenReader& reader) {
  reader.Read();
  switch (reader.Token()) {
    case JsonToken::Real:
    case JsonToken::Natural:
    case JsonToken::String:
    case JsonToken::Boolean:
      return Engine::Make<DataPrimitve>(reader.Value());
    case JsonToken::ObjectStart:
      return ReadObject(reader);
    case JsonToken::ArrayStart:
      return ReadArray(reader);
    default:
      // A null, the end of an array and the end of the text all give nullptr; the reader's token
      // tells them apart.
      return nullptr;
  }
}

DataRef PlainJsonParser::ReadObject(JsonTokenReader& reader) {
  const auto object = Engine::Make<DataObject>();
  for (reader.Read(); reader.Token() != JsonToken::ObjectEnd; reader.Read()) {
    // The key is copied because ReadValue moves the reader on and may overwrite its value.
    const std::string key = std::get<std::string>(reader.Value());
    object->Set(key, ReadValue(reader));
  }
  return object;
}

DataRef PlainJsonParser::ReadArray(JsonTokenReader& reader) {
  const auto array = Engine::Make<DataArray>();
  while (true) {
    const DataRef item = ReadValue(reader);
    // The token alone is not enough: after a nested array it is ArrayEnd too, but then there is an
    // item.
    if (!item && reader.Token() == JsonToken::ArrayEnd) return array;
    array->Add(item);
  }
}

}  // namespace Quillo
