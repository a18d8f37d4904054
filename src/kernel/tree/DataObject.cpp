/*
 * Keeps members as pairs in a vector, which preserves their order, and finds them by key. Up to
 * MostSearched members Find goes through the vector; beyond that it fills _places, a map from key
 * to index, on the first look-up. An empty _places means not built yet, and a filled one must list
 * every member: Append extends it, while Remove and Clear empty it.
 */
#include "kernel/tree/DataObject.h"

#include <algorithm>

#include "kernel/tree/DataErrors.h"

namespace Quillo {

constexpr std::size_t MostSearched = 16;  // members; more of them are looked up by their hash

void DataObject::Add(std::string_view key, const DataRef& value) {
  if (Find(key)) throw DuplicateKeyError("a data object has \"" + std::string(key) + "\" already");
  Append(key, value);
  MarkChanged();
}

void DataObject::AddRange(const std::vector<DataPair>& items) {
  // A duplicate key throws halfway, and the items before it stay added.
  for (const DataPair& item : items) Add(item);
  MarkChanged();
}

bool DataObject::TryGetValue(std::string_view key, DataRef& value) const {
  const DataPair* found = Find(key);
  value = found ? found->second : nullptr;
  return found != nullptr;
}

bool DataObject::Remove(std::string_view key) {
  MarkChanged();
  // Erasing moves the later members down, from index 5 to 4 say, so the indexes are dropped and
  // Find builds them anew.
  _places.clear();
  return std::erase_if(_values, [&](const DataPair& pair) { return pair.first == key; }) > 0;
}

bool DataObject::Remove(const DataPair& pair) { return Contains(pair) && Remove(pair.first); }

bool DataObject::Contains(const DataPair& pair) const {
  const DataPair* found = Find(pair.first);
  // The value must be the same object; an equal text in another element doesn't match.
  return found && found->second == pair.second;
}

void DataObject::Clear() {
  _values.clear();
  _places.clear();
  MarkChanged();
}

std::vector<std::string> DataObject::Keys() const {
  std::vector<std::string> keys;
  for (const auto& [key, value] : _values) keys.push_back(key);
  return keys;
}

std::vector<DataRef> DataObject::Values() const {
  std::vector<DataRef> values;
  for (const auto& [key, value] : _values) values.push_back(value);
  return values;
}

int DataObject::Count() const { return static_cast<int>(_values.size()); }

DataRef DataObject::Get(std::string_view key) const {
  const DataPair* found = Find(key);
  return found ? found->second : Null();
}

void DataObject::Set(std::string_view key, const DataRef& value) {
  // A known key keeps its place in the order.
  if (const DataPair* found = Find(key))
    _values[found - _values.data()].second = value;
  else
    Append(key, value);
  MarkChanged();
}

bool DataObject::ContainsKey(std::string_view key) const { return Find(key) != nullptr; }

void DataObject::Merge(const DataRef& other) {
  // No element, or anything but an object, is ignored and doesn't count as a change.
  const auto* object = dynamic_cast<const DataObject*>(other.Ref::Get());
  if (!object) return;
  for (const auto& [key, value] : object->GetDataPairs())
    if (!Find(key)) Append(key, value);
  MarkChanged();
}

void DataObject::Write(std::string& to, Form form) const {
  to += '{';
  for (std::size_t i = 0; i < _values.size(); ++i) {
    if (i > 0) to += ", ";
    to += '"' + EscapeString(_values[i].first) + "\": ";
    WriteMember(to, _values[i].second, form);
  }
  to += '}';
}

void DataObject::Append(std::string_view key, const DataRef& value) {
  _values.emplace_back(key, value);
  // An index that isn't built stays so: one entry alone would pass for a full one, and Find would
  // miss the earlier members.
  if (!_places.empty()) _places.emplace(key, _values.size() - 1);
}

const DataPair* DataObject::Find(std::string_view key) const {
  if (_values.size() <= MostSearched) {
    const auto found = std::ranges::find(_values, key, &DataPair::first);
    return found == _values.end() ? nullptr : &*found;
  }
  if (_places.empty())
    for (std::size_t i = 0; i < _values.size(); ++i) _places.emplace(_values[i].first, i);
  const auto place = _places.find(std::string(key));
  return place == _places.end() ? nullptr : &_values[place->second];
}

}  // namespace Quillo
