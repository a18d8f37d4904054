/*
 * Gathers small templates over sequences, lists, maps and optional values. The numeric and hashing
 * helpers are folds built on Aggregate, and Selected names the type a selector's answer is stored
 * as. Functions that return a collection build a new one or work on a copy, while
 * ListUtils::Shuffle and RemoveAll change the list they are given.
 */
#pragma once

// What the framework does with lists beyond the language's own algorithms. Selectors get an element and answer what
// counts of it.

#include <algorithm>
#include <cmath>
#include <functional>
#include <limits>
#include <optional>
#include <stdexcept>
#include <utility>
#include <vector>

#include "engine/values/Random.h"
#include "engine/world/Ref.h"
#include "kernel/util/ArrayString.h"
#include "kernel/util/Collections.h"

namespace Quillo {

struct ActionExtensions {
  // Nothing happens when there is no callback.
  template <class Callback, class... Arguments>
  static void SafeFire(const Callback& callback, Arguments&&... arguments) {
    // The callback must be testable as a truth value, as std::function and plain pointers are.
    // Forwarding lets temporaries be moved into it.
    if (callback) callback(std::forward<Arguments>(arguments)...);
  }
};

struct EnumerableExtensions {
  // Decayed, so a selector that answers with a reference still gives a type that can be stored by
  // value.
  template <class Selector, class Sequence>
  using Selected = std::decay_t<std::invoke_result_t<Selector, const typename Sequence::value_type&>>;

  template <class Sequence, class Predicate>
  static int FirstIndex(const Sequence& sequence, Predicate predicate) {
    const auto found = std::ranges::find_if(sequence, predicate);
    // A missing match is reported as -1, not as the size.
    return found == sequence.end() ? -1 : static_cast<int>(std::distance(sequence.begin(), found));
  }

  template <class Sequence, class Action>
  static void ForEach(const Sequence& sequence, Action action) {
    for (const auto& element : sequence) action(element);
  }

  template <class Sequence, class Seed, class Func>
  static Seed Aggregate(const Sequence& sequence, Seed seed, Func func) {
    // A left fold: the running value is moved into func and replaced by its answer, so a large
    // seed is not copied by this step. An empty sequence gives the seed back.
    for (const auto& element : sequence) seed = func(std::move(seed), element);
    return seed;
  }

  template <class Sequence>
  static std::int32_t CalculateHash(const Sequence& sequence) {
    const std::hash<typename Sequence::value_type> hashOf;
    return static_cast<std::int32_t>(
        Aggregate(sequence, std::uint32_t(0), [&](std::uint32_t hash, const auto& element) {
          // The order counts: element hashes 1 and 2 give 1 * 31 + 2 = 33, while 2 and 1 give 63.
          // The arithmetic is unsigned because signed overflow would be undefined. An empty
          // sequence hashes to 0.
          return hash * 31 + static_cast<std::uint32_t>(hashOf(element));
        }));
  }

  // The first element of each group, in the order in which the groups appear.
  template <class Sequence, class KeySelector>
  static std::vector<typename Sequence::value_type> SelectDistinct(const Sequence& sequence, KeySelector keySelector) {
    Engine::OrderedMap<Selected<KeySelector, Sequence>, typename Sequence::value_type> groups;
    // try_emplace leaves an existing entry alone, which is what keeps the first element of a
    // group.
    for (const auto& element : sequence) groups.try_emplace(keySelector(element), element);
    std::vector<typename Sequence::value_type> firsts;
    for (const auto& [key, first] : groups) firsts.push_back(first);
    return firsts;
  }

  // Of elements with one key the last counts.
  template <class Sequence, class KeySelector, class ValueSelector = std::identity>
  static auto ToDefaultingDictionary(const Sequence& sequence, KeySelector keySelector,
                                     ValueSelector valueSelector = {},
                                     Selected<ValueSelector, Sequence> defaultValue = {}) {
    DefaultingDictionary<Selected<KeySelector, Sequence>, Selected<ValueSelector, Sequence>> map(defaultValue);
    // Assigning through the index overwrites, so a later element replaces an earlier one with the
    // same key.
    for (const auto& element : sequence) map[keySelector(element)] = valueSelector(element);
    return map;
  }

  // Wraps around when it does not fit.
  template <class Sequence, class Selector = std::identity>
  static std::int32_t Sum(const Sequence& sequence, Selector selector = {}) {
    return static_cast<std::int32_t>(Aggregate(sequence, std::uint32_t(0), [&](std::uint32_t sum, const auto& element) {
      // Adding as unsigned makes the wrap well defined: 2147483647 and 1 give -2147483648.
      return sum + static_cast<std::uint32_t>(selector(element));
    }));
  }

  // The lowest number there is when the sequence is empty.
  template <class Sequence, class Selector = std::identity>
  static auto Max(const Sequence& sequence, Selector selector = {}) {
    using Number = Selected<Selector, Sequence>;
    // Uses lowest() because min() of a floating type is its smallest positive value, which would
    // beat negative numbers.
    return Aggregate(sequence, std::numeric_limits<Number>::lowest(),
                     [&](Number most, const auto& element) { return std::max<Number>(most, selector(element)); });
  }
};

struct ICollectionExtensions {
  template <class Collection, class Selector>
  static auto Select(const Collection& collection, Selector selector) {
    std::vector<EnumerableExtensions::Selected<Selector, Collection>> selected;
    for (const auto& element : collection) selected.push_back(selector(element));
    return selected;
  }

  // Shared records are copied too, each by its own `Clone`.
  template <class T>
  static std::vector<Engine::Ref<T>> Clone(const std::vector<Engine::Ref<T>>& collection) {
    // Each element is dereferenced, so the list must hold no empty refs.
    return Select(collection, [](const Engine::Ref<T>& element) { return Engine::Ref<T>(element->Clone()); });
  }

  template <class Wanted, class T>
  static std::vector<Engine::Ref<Wanted>> OfType(const std::vector<Engine::Ref<T>>& collection) {
    // Keeps the order and shares the objects; those that As cannot turn into Wanted are left out.
    std::vector<Engine::Ref<Wanted>> wanted;
    for (const Engine::Ref<T>& element : collection)
      if (const Engine::Ref<Wanted> fits = element.template As<Wanted>()) wanted.push_back(fits);
    return wanted;
  }

  // "[1,2]", or "null" when there is no list.
  template <class T>
  static std::string ArrayString(const std::optional<std::vector<T>>& collection) {
    // The namespace has to be spelled out, since this member's name hides the free function.
    return collection ? Quillo::ArrayString(*collection) : "null";
  }
  template <class T>
  static std::string ArrayString(const std::vector<T>& collection) {
    return Quillo::ArrayString(collection);
  }
};

struct ListUtils {
  template <class T>
  static void Shuffle(std::vector<T>& list) {
    Engine::Random random;
    // Walks from the back, swapping the last open place with a random one at or before it, itself
    // included. With three elements it picks from 0 to 2, then from 0 to 1. This relies on Range
    // leaving out its upper end.
    for (auto count = static_cast<std::int32_t>(list.size()); count > 1; --count)
      std::swap(list[static_cast<std::size_t>(random.Range(0, count))], list[static_cast<std::size_t>(count - 1)]);
  }
};

struct IListExtensions {
  template <class T, class Predicate>
  static void RemoveAll(std::vector<T>& list, Predicate predicate) {
    std::erase_if(list, predicate);
  }
  // The answer refers into the list, so it holds only while the list lives and the element is not
  // moved or removed.
  template <class T>
  static const T& GetRandomItem(const std::vector<T>& list) {
    if (list.empty()) throw std::out_of_range("an empty list has no random item");
    return list[static_cast<std::size_t>(Engine::Random::Shared().Range(0, static_cast<std::int32_t>(list.size())))];
  }
  // Takes the list by value, so the caller's own order stays as it was.
  template <class T>
  static std::vector<T> Shuffle(std::vector<T> list) {
    ListUtils::Shuffle(list);
    return list;
  }
};

struct DictionaryExtensions {
  template <class Map, class Other>
  static Map Minus(Map map, const Other& subtrahend) {
    // Only keys are compared; an entry goes even when the other map holds a different value for
    // its key.
    std::erase_if(map, [&](const auto& entry) { return subtrahend.contains(entry.first); });
    return map;
  }
};

struct DoubleExtensions {
  static double StandardDeviation(const std::vector<double>& values) {
    if (values.empty()) return 0;
    double mean = 0, squares = 0;
    // Dividing before adding keeps the running sum from overflowing on large values.
    for (const double value : values) mean += value / static_cast<double>(values.size());
    for (const double value : values) squares += (value - mean) * (value - mean);
    // Divides by the full count, not by one less: 2 and 4 have mean 3 and squares 2, which gives
    // 1.
    return std::sqrt(squares / static_cast<double>(values.size()));
  }
};

struct ObjectExtensions {
  // Truth values and letters are none.
  template <class T>
  static constexpr bool IsNumber(const T&) {
    // Decided by the type alone; the value is not looked at.
    return std::is_arithmetic_v<T> && !std::is_same_v<T, bool> && !std::is_same_v<T, char>;
  }
  template <class T>
  static constexpr bool IsNumber(const std::optional<T>& value) {
    // The first test keeps an empty optional from being dereferenced and makes it no number.
    return value && IsNumber(*value);
  }
};

}  // namespace Quillo
