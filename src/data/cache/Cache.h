/*
 * Entries count their requests and their holders. Get finds or makes an entry, and a full cache
 * first tries to drop one that nobody holds. Each retaining Get needs a matching Release, or its
 * entry can never be dropped. The dictionary type sets the order of the search, and so which of
 * two equals goes.
 */
#pragma once

// Values made on demand. A full cache gives up the one that was asked for least often, unless somebody retains it.

#include <functional>
#include <limits>
#include <map>

#include "engine/values/OrderedMap.h"
#include "engine/world/World.h"

namespace Quillo {

template <class Value>
class CacheEntry {
 public:
  explicit CacheEntry(Value value) : _value(std::move(value)) {}

  const Value& GetValue() const { return _value; }
  bool ReadyForGabage() const { return _refCount == 0; }
  float RequestFrequency() const {
    // Requests per unit of time since creation: 6 requests in 3 seconds give 2. An entry made at
    // this very moment divides by 0 and gets infinity, so it is not picked for removal.
    return static_cast<float>(_requestCount) / (static_cast<float>(Engine::RealTime()) - _creationTime);
  }
  void IncRequestCount() { ++_requestCount; }
  void Retain() { ++_refCount; }
  void Release() { --_refCount; }

 private:
  Value _value;
  int _refCount = 0;
  int _requestCount = 1;
  float _creationTime = static_cast<float>(Engine::RealTime());
};

template <class Key, class Value, class Dictionary>
class Cache {
 public:
  static constexpr int DefaultMaxSize = 20;
  using Factory = std::function<Value(const Key&)>;
  using Destroyer = std::function<void(const Value&)>;

  explicit Cache(Factory factory, Destroyer destroyer = nullptr, int maxSize = DefaultMaxSize)
      : _factory(std::move(factory)), _destroyer(std::move(destroyer)), _maxSize(maxSize) {}

  int MaxSize() const { return _maxSize; }
  // Drops nothing by itself. Later additions remove one entry at most, so a cache of 20 lowered to
  // 5 stays at 20.
  void SetMaxSize(int maxSize) { _maxSize = maxSize; }

  void Add(const Key& key) {
    if (!ContainsKey(key)) MakeEntry(key);
  }
  void Add(const Key& key, const Value& value) {
    // The value already stored stays, and the new one is ignored.
    if (ContainsKey(key)) return;
    MakeRoom();
    _data.try_emplace(key, value);
  }

  Value Get(const Key& key, bool retain) {
    auto entry = _data.find(key);
    if (entry != _data.end())
      entry->second.IncRequestCount();
    else
      entry = MakeEntry(key);
    if (retain) entry->second.Retain();
    return entry->second.GetValue();
  }
  void Release(const Key& key) {
    if (const auto entry = _data.find(key); entry != _data.end()) entry->second.Release();
  }
  void ReleaseValue(const Value& value) {
    // Releases every entry with an equal value, so one stored under two keys loses a holder in
    // both.
    for (auto& [key, entry] : _data)
      if (entry.GetValue() == value) entry.Release();
  }

  bool ContainsKey(const Key& key) const { return _data.find(key) != _data.end(); }
  bool TryGetValue(const Key& key, Value& value) const {
    const auto entry = _data.find(key);
    // A missing key overwrites the caller's value with a default one. Looking here neither makes
    // an entry nor counts as a request.
    value = entry == _data.end() ? Value() : entry->second.GetValue();
    return entry != _data.end();
  }

  // Gives up one value at most.
  void CollectGarbage() {
    float lowest = std::numeric_limits<float>::max();
    auto least = _data.end();
    for (auto entry = _data.begin(); entry != _data.end(); ++entry) {
      if (!entry->second.ReadyForGabage() || !(entry->second.RequestFrequency() < lowest)) continue;
      lowest = entry->second.RequestFrequency();
      least = entry;
    }
    if (least == _data.end()) return;
    // Copied before the erase destroys the entry, since the destroyer still needs it.
    const Value value = least->second.GetValue();
    _data.erase(least);
    if (_destroyer) _destroyer(value);
  }

 private:
  void MakeRoom() {
    // When every entry is held nothing can go, and the cache grows past its limit.
    if (static_cast<int>(_data.size()) >= _maxSize) CollectGarbage();
  }
  auto MakeEntry(const Key& key) {
    MakeRoom();  // first, so that the old value and the new one need not both fit
    return _data.try_emplace(key, _factory(key)).first;
  }

  Dictionary _data;
  Factory _factory;
  Destroyer _destroyer;
  int _maxSize;
};

// In the order in which the keys came, or in the keys' own order.
template <class Key, class Value>
using MapCache = Cache<Key, Value, Engine::OrderedMap<Key, CacheEntry<Value>>>;
template <class Key, class Value>
using SortedCache = Cache<Key, Value, std::map<Key, CacheEntry<Value>>>;

}  // namespace Quillo
