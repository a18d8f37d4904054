/*
 * Keeps data elements in a vector and writes them as JSON. Methods that alter the list call
 * MarkChanged, which puts the kept text out of date and makes enumerators under way fail at their
 * next step. Those that take a position check it first, so a bad one throws before anything has
 * changed.
 */
#include "kernel/tree/DataArray.h"

#include <algorithm>

#include "kernel/tree/DataErrors.h"

namespace Quillo {

void DataArray::Add(const DataRef& item) {
  if (!item) return;
  _list.push_back(item);
  MarkChanged();
}

void DataArray::AddRange(const std::vector<DataRef>& items) {
  // Unlike Add, this keeps entries that are no element.
  _list.insert(_list.end(), items.begin(), items.end());
  MarkChanged();
}

void DataArray::Insert(int index, const DataRef& item) {
  // One past the last is allowed: with 3 items, index 3 appends.
  CheckPosition(index, Count() + 1);
  _list.insert(_list.begin() + index, item);
  MarkChanged();
}

void DataArray::RemoveAt(int index) {
  CheckPosition(index, Count());
  _list.erase(_list.begin() + index);
  MarkChanged();
}

bool DataArray::Remove(const DataRef& item) {
  // Counts as a change even when the item isn't found.
  MarkChanged();
  const int index = IndexOf(item);
  if (index >= 0) _list.erase(_list.begin() + index);
  return index >= 0;
}

void DataArray::Clear() {
  _list.clear();
  MarkChanged();
}

int DataArray::IndexOf(const DataRef& item) const {
  const auto found = std::ranges::find(_list, item);
  return found == _list.end() ? -1 : static_cast<int>(found - _list.begin());
}

DataRef DataArray::Get(int position) const {
  CheckPosition(position, Count());
  return _list[position];
}

void DataArray::Set(int position, const DataRef& item) {
  CheckPosition(position, Count());
  _list[position] = item;
  MarkChanged();
}

void DataArray::Write(std::string& to, Form form) const {
  to += '[';
  for (std::size_t i = 0; i < _list.size(); ++i) {
    if (i > 0) to += ", ";
    WriteMember(to, _list[i], form);
  }
  to += ']';
}

void DataArray::CheckPosition(int position, int end) const {
  if (position < 0 || position >= end)
    throw OutOfRangeError("position " + std::to_string(position) + " in a data array of " + std::to_string(Count()));
}

}  // namespace Quillo
