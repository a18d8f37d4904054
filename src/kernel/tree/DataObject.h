#pragma once

#include <unordered_map>

#include "kernel/tree/DataEnumerator.h"

namespace Quillo {

// Members named by text, in the order in which their keys were first added.
class DataObject : public DataElement {
 public:
  DataObject() = default;
  explicit DataObject(const std::vector<DataPair>& items) { AddRange(items); }

  void Add(std::string_view key, const DataRef& value);
  void Add(const DataPair& pair) { Add(pair.first, pair.second); }
  void AddRange(const std::vector<DataPair>& items);
  bool TryGetValue(std::string_view key, DataRef& value) const;
  bool Remove(std::string_view key);
  bool Remove(const DataPair& pair);
  bool Contains(const DataPair& pair) const;
  void Clear();
  std::vector<std::string> Keys() const;
  std::vector<DataRef> Values() const;
  DataEnumerator<DataPair> begin() const { return {*this, _values}; }
  std::default_sentinel_t end() const { return {}; }
  void CopyTo(std::vector<DataPair>& array, int index) const { CopyItems(_values, array, index); }
  bool IsReadOnly() const { return false; }

  int Count() const override;
  DataType GetDataType() const override { return DataType::Object; }
  std::vector<DataPair> GetDataPairs() const override { return _values; }
  DataRef Get(int position) const override { return DataElement::Get(position); }
  void Set(int, const DataRef&) override {}
  DataRef Get(std::string_view key) const override;
  void Set(std::string_view key, const DataRef& value) override;
  bool ContainsKey(std::string_view key) const override;

  // Takes over the members that are missing here, and shares them with the other tree.
  void Merge(const DataRef& other) override;

 protected:
  void Write(std::string& to, Form form) const override;

 private:
  const DataPair* Find(std::string_view key) const;
  void Append(std::string_view key, const DataRef& value);

  std::vector<DataPair> _values;
  mutable std::unordered_map<std::string, std::size_t> _places;  // in a large object, once one was looked up
};

}  // namespace Quillo
