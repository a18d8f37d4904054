#pragma once

// Dictionaries that work out what they do not hold.

#include <functional>

#include "engine/values/OrderedMap.h"

namespace Quillo {

template <class Key, class Value>
class DictionaryMapper : public Engine::OrderedMap<Key, Value> {
 public:
  using Mapper = std::function<Value(const Key&)>;

  explicit DictionaryMapper(Mapper mapper = nullptr) : _mapper(std::move(mapper)) {}

  Value Get(const Key& key) const {
    const auto entry = this->find(key);
    return entry == this->end() ? Map(key) : entry->second;
  }
  void Set(const Key& key, Value value) { (*this)[key] = std::move(value); }

 protected:
  Value Map(const Key& key) const { return _mapper ? _mapper(key) : Value(); }

 private:
  Mapper _mapper;
};

// Keeps what it has worked out.
template <class Key, class Value>
class CachedMapper : public DictionaryMapper<Key, Value> {
 public:
  using DictionaryMapper<Key, Value>::DictionaryMapper;

  Value Get(const Key& key) {
    if (!this->contains(key)) this->Set(key, this->Map(key));
    return this->at(key);
  }
};

}  // namespace Quillo
