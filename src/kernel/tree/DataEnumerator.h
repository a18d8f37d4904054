#pragma once

// Objects and arrays of the data tree as sequences:
//
//   for (const DataPair& pair : *object) ...

#include <algorithm>
#include <iterator>

#include "kernel/tree/DataElement.h"
#include "kernel/tree/DataErrors.h"

namespace Quillo {

// Goes through the items of one container. A container that has changed meanwhile ends that with an error.
template <class Item>
class DataEnumerator {
 public:
  DataEnumerator(const DataElement& container, const std::vector<Item>& items)
      : container_(container), items_(items), changes_(container.Changes()) {}

  Item operator*() const { return items_[at_]; }
  DataEnumerator& operator++() {
    if (container_.Changes() != changes_) throw InvalidOperationError("a data container changed while it was read");
    ++at_;
    return *this;
  }
  bool operator==(std::default_sentinel_t) const { return at_ >= items_.size(); }

 private:
  const DataElement& container_;
  const std::vector<Item>& items_;
  const int changes_;
  std::size_t at_ = 0;
};

// Into a list that has room for them from that place on.
template <class Item>
void CopyItems(const std::vector<Item>& items, std::vector<Item>& array, int index) {
  if (index < 0 || array.size() < items.size() + static_cast<std::size_t>(index))
    throw OutOfRangeError("there is no room for " + std::to_string(items.size()) + " items from " +
                          std::to_string(index) + " on");
  std::ranges::copy(items, array.begin() + index);
}

}  // namespace Quillo
