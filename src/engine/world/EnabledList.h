#pragma once

// The enabled components of one class, in the order in which they became so, for rooms that give each of them a turn.

#include <algorithm>
#include <vector>

#include "engine/device/Console.h"

namespace Engine {

template <class T>
class EnabledList {
 public:
  void Add(T& component) { all_.push_back(&component); }
  void Remove(T& component) { std::ranges::replace(all_, &component, nullptr); }

  // They may come and go meanwhile; new ones have their first turn next time. An error ends only one turn.
  template <class Turn>
  void Each(Turn turn) {
    ++underWay_;
    for (std::size_t i = 0, count = all_.size(); i < count; ++i) {
      if (!all_[i]) continue;
      try {
        turn(*all_[i]);
      } catch (...) {
        LogCaught(all_[i]);
      }
    }
    if (--underWay_ == 0) std::erase(all_, nullptr);
  }

  const std::vector<T*>& All() const { return all_; }  // with empty places of those that just went

 private:
  std::vector<T*> all_;
  int underWay_ = 0;  // turns may lead to others within
};

}  // namespace Engine
