/*
 * Turns JSON text and generic values into trees of elements, and trees back into text. Parse and
 * the ToData methods build; both Save methods call the virtual Write, through which containers
 * write their members by WriteMember, level by level. ToString keeps what Save gave until
 * MarkChanged. The Null element, one shared object, is defined here too.
 */
#include "kernel/tree/DataElement.h"

#include <algorithm>
#include <ostream>

#include "kernel/tree/DataArray.h"
#include "kernel/tree/DataErrors.h"
#include "kernel/tree/DataObject.h"
#include "kernel/tree/DataPrimitve.h"
#include "kernel/tree/NullElement.h"
#include "kernel/tree/PlainJsonParser.h"

namespace Quillo {
namespace {

// Only exactly the types that an element can hold are taken.
template <class... Types>
HeldValue Unpack(const std::any& value, std::variant<std::monostate, Types...>*) {
  // Starts as monostate and stays so when no type matches exactly; a const char*, for example,
  // isn't taken as a std::string. The unnamed pointer only lets the compiler deduce Types.
  HeldValue held;
  ((std::any_cast<Types>(&value) ? void(held = *std::any_cast<Types>(&value)) : void()), ...);
  return held;
}

}  // namespace

DataRef DataElement::Parse(std::string_view json) {
  static PlainJsonParser parser;
  const DataRef root = parser.Parse(json);
  if (!root) throw FormatError("a JSON text holds no value");
  // Until the root changes, ToString of a container answers with the text as it was parsed,
  // spacing included.
  root->_json = json;
  root->_isSynced = true;
  return root;
}

const DataRef& DataElement::Null() { return NullElement::Instance(); }

const Uri& DataElement::ErrorUri() {
  static const Uri uri{"error://nowhere.invalid/"};
  return uri;
}

DataRef DataElement::ToDataElement(const std::any& value) {
  if (!value.has_value()) return nullptr;
  if (const auto* pairs = std::any_cast<GenericPairs>(&value))
    return Engine::Make<DataObject>(ToDataPairEnumerable(*pairs));
  if (const auto* items = std::any_cast<std::vector<std::any>>(&value))
    return Engine::Make<DataArray>(ToDataElementEnumerable(*items));
  return ToDataPrimitive(value);
}

DataRef DataElement::ToDataPrimitive(const std::any& value) {
  HeldValue held = Unpack(value, static_cast<HeldValue*>(nullptr));
  // An empty value or a type that can't be held gives the Null element, not a primitive.
  return held.index() == 0 ? Null() : DataRef(Engine::Make<DataPrimitve>(std::move(held)));
}

std::vector<DataPair> DataElement::ToDataPairEnumerable(const GenericPairs& pairs) {
  std::vector<DataPair> converted;
  for (const auto& [key, value] : pairs) converted.emplace_back(key, ToDataElement(value));
  return converted;
}

std::vector<DataRef> DataElement::ToDataElementEnumerable(const std::vector<std::any>& items) {
  std::vector<DataRef> converted;
  for (const std::any& item : items) converted.push_back(ToDataElement(item));
  return converted;
}

std::string DataElement::EscapeString(std::string_view src) {
  std::string escaped;
  for (std::size_t from = 0; from < src.size();) {
    // Searches from the next character on, or it would find the same one again. For example, a"b
    // is split into a and "b, and the second part gets the backslash.
    const std::size_t special = std::min(src.find_first_of("\"\\", from + 1), src.size());
    if (src[from] == '"' || src[from] == '\\') escaped += '\\';
    escaped += src.substr(from, special - from);
    from = special;
  }
  return escaped;
}

std::string DataElement::ToString() const {
  if (!_isSynced) {
    std::string text;
    Save(text);
    _json = std::move(text);
    _isSynced = true;
  }
  return _json;
}

void DataElement::Save(std::ostream& stream) const {
  // Collected first, so that an error in Write leaves the stream untouched.
  std::string bytes;
  Write(bytes, Form::Bytes);
  stream << bytes;
}

void DataElement::Save(std::string& textWriter) const { Write(textWriter, Form::Text); }

void DataElement::WriteMember(std::string& to, const DataRef& member, Form form) {
  if (member)
    member->Write(to, form);
  else
    to += "null";
}

const DataRef& NullElement::Instance() {
  static const DataRef instance = Engine::Make<NullElement>();
  return instance;
}

// So a container that holds the Null element can't be written, whereas no element becomes null.
void NullElement::Write(std::string&, Form) const { throw InvalidCastError("the Null element has no JSON text"); }

}  // namespace Quillo
