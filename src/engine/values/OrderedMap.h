#pragma once

// A map that is walked in the order in which its keys were added. References to its values stay good until they are
// removed.

#include <initializer_list>
#include <list>
#include <stdexcept>
#include <unordered_map>
#include <utility>

namespace Engine {

template <class Key, class Value, class Hash = std::hash<Key>>
class OrderedMap {
 public:
  using key_type = Key;
  using mapped_type = Value;
  using value_type = std::pair<const Key, Value>;
  using List = std::list<value_type>;
  using iterator = typename List::iterator;
  using const_iterator = typename List::const_iterator;

  OrderedMap() = default;
  OrderedMap(std::initializer_list<value_type> entries) {
    for (const value_type& entry : entries) try_emplace(entry.first, entry.second);
  }
  OrderedMap(const OrderedMap& other) {
    for (const value_type& entry : other) try_emplace(entry.first, entry.second);
  }
  OrderedMap(OrderedMap&& other) noexcept { swap(other); }
  OrderedMap& operator=(OrderedMap other) noexcept {
    swap(other);
    return *this;
  }
  void swap(OrderedMap& other) noexcept {
    entries_.swap(other.entries_);  // their places in the list stay good
    places_.swap(other.places_);
  }

  iterator begin() { return entries_.begin(); }
  iterator end() { return entries_.end(); }
  const_iterator begin() const { return entries_.begin(); }
  const_iterator end() const { return entries_.end(); }
  std::size_t size() const { return entries_.size(); }
  bool empty() const { return entries_.empty(); }

  iterator find(const Key& key) {
    const auto place = places_.find(key);
    return place == places_.end() ? end() : place->second;
  }
  const_iterator find(const Key& key) const { return const_cast<OrderedMap*>(this)->find(key); }
  bool contains(const Key& key) const { return places_.contains(key); }

  Value& operator[](const Key& key) { return try_emplace(key).first->second; }
  Value& at(const Key& key) {
    const iterator entry = find(key);
    if (entry == end()) throw std::out_of_range("the map has no such key");
    return entry->second;
  }
  const Value& at(const Key& key) const { return const_cast<OrderedMap*>(this)->at(key); }

  // Adds it when the key is new; answers the entry and whether it was added.
  template <class... Arguments>
  std::pair<iterator, bool> try_emplace(const Key& key, Arguments&&... arguments) {
    if (const iterator entry = find(key); entry != end()) return {entry, false};
    entries_.emplace_back(std::piecewise_construct, std::forward_as_tuple(key),
                          std::forward_as_tuple(std::forward<Arguments>(arguments)...));
    const iterator entry = std::prev(entries_.end());
    places_.emplace(key, entry);
    return {entry, true};
  }

  std::size_t erase(const Key& key) {
    const iterator entry = find(key);
    if (entry == end()) return 0;
    erase(entry);
    return 1;
  }
  iterator erase(iterator entry) {
    places_.erase(entry->first);
    return entries_.erase(entry);
  }
  void clear() {
    places_.clear();
    entries_.clear();
  }

 private:
  List entries_;
  std::unordered_map<Key, iterator, Hash> places_;
};

}  // namespace Engine
