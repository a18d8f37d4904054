/*
 * Declares the JSON array of the data tree, a list reached by position. Reading by key gives the
 * Null element and writing by key does nothing, so a look-up by key needs no test of the type
 * first.
 */
#pragma once

#include "kernel/tree/DataEnumerator.h"

namespace Quillo {

// Items in order; one of them may be no element.
class DataArray : public DataElement {
 public:
  DataArray() = default;
  explicit DataArray(std::vector<DataRef> items) : _list(std::move(items)) {}

  void Add(const DataRef& item);  // no element: nothing happens
  void AddRange(const std::vector<DataRef>& items);
  void Insert(int index, const DataRef& item);
  void RemoveAt(int index);
  bool Remove(const DataRef& item);
  void Clear();
  int IndexOf(const DataRef& item) const;  // the same object, or -1
  bool Contains(const DataRef& item) const { return IndexOf(item) >= 0; }
  // A copy, which stays usable while the array changes.
  std::vector<DataRef> Items() const { return _list; }
  // Refers to this array and its list, so the array must outlive the loop.
  DataEnumerator<DataRef> begin() const { return {*this, _list}; }
  std::default_sentinel_t end() const { return {}; }
  void CopyTo(std::vector<DataRef>& array, int index) const { CopyItems(_list, array, index); }
  bool IsReadOnly() const { return false; }

  int Count() const override { return static_cast<int>(_list.size()); }
  DataType GetDataType() const override { return DataType::Array; }
  DataRef Get(int position) const override;
  void Set(int position, const DataRef& item) override;
  // Needed because overriding the other Get alone would hide this one.
  DataRef Get(std::string_view key) const override { return DataElement::Get(key); }
  void Set(std::string_view, const DataRef&) override {}

 protected:
  void Write(std::string& to, Form form) const override;

 private:
  void CheckPosition(int position, int end) const;

  std::vector<DataRef> _list;
};

}  // namespace Quillo
