#pragma once

// Maps that answer for missing keys, and lists that are read in an order.

#include <algorithm>
#include <functional>
#include <unordered_map>
#include <vector>

#include "engine/values/OrderedMap.h"

namespace Quillo {

// A map that answers its default for a missing key.
template <class Key, class Value>
class DefaultingDictionary : public Engine::OrderedMap<Key, Value> {
 public:
  Value Default;

  explicit DefaultingDictionary(Value otherwise = Value()) : Default(std::move(otherwise)) {}

  const Value& Get(const Key& key) const {
    const auto entry = this->find(key);
    return entry == this->end() ? Default : entry->second;
  }
  bool AddIfMissing(const Key& key, const Value& value) { return this->try_emplace(key, value).second; }
};

// A map that makes the value of a missing key when it is first read.
template <class Key, class Value>
class AutoDictionary : public std::unordered_map<Key, Value> {
 public:
  using Factory = std::function<Value(const Key&)>;

  explicit AutoDictionary(Factory factory = [](const Key&) { return Value(); }) : _factory(std::move(factory)) {}

  Value& operator[](const Key& key) {
    const auto known = this->find(key);
    return known != this->end() ? known->second : this->emplace(key, _factory(key)).first->second;
  }

 private:
  Factory _factory;
};

template <class Key, class Element>
using Index = AutoDictionary<Key, std::vector<Element>>;

// Sorted by one key, then by others where that is the same. The source is read anew each time.
template <class T>
class OrderedEnumerable {
 public:
  using Comparison = std::function<int(const T&, const T&)>;

  OrderedEnumerable(const std::vector<T>& source, Comparison comparison)
      : _source(&source), _comparison(std::move(comparison)) {}

  // Where the order so far finds no difference, the keys decide. The comparer answers below, above or 0.
  template <class KeySelector, class KeyComparer>
  OrderedEnumerable CreateOrderedEnumerable(KeySelector key, KeyComparer compare, bool descending) const {
    return {*_source, [=, first = _comparison](const T& one, const T& other) {
              if (const int order = first(one, other)) return order;
              return descending ? compare(key(other), key(one)) : compare(key(one), key(other));
            }};
  }
  template <class KeySelector>
  OrderedEnumerable ThenBy(KeySelector key) const {
    return CreateOrderedEnumerable(key, Compare, false);
  }
  template <class KeySelector>
  OrderedEnumerable ThenByDescending(KeySelector key) const {
    return CreateOrderedEnumerable(key, Compare, true);
  }

  std::vector<T> ToList() const {
    std::vector<T> sorted = *_source;
    std::ranges::stable_sort(sorted, [this](const T& one, const T& other) { return _comparison(one, other) < 0; });
    return sorted;
  }

 private:
  static constexpr auto Compare = [](const auto& one, const auto& other) { return one < other ? -1 : other < one; };

  const std::vector<T>* _source;
  Comparison _comparison;
};

}  // namespace Quillo
