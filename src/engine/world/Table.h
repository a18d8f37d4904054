#pragma once

// Tables that people write: texts among the resources, in which each row begins with its name. A mistake is reported
// like one in a template.
//
//   Lotion: { icon: spa/lotion }
//
//   struct Step {
//     std::string icon;
//     void Fields(Archive& fields) { fields("icon", icon); }
//   };
//   const OrderedMap<std::string, Step> steps = ReadTable<Step>("tables/steps");

#include <algorithm>
#include <list>

#include "engine/values/Archive.h"
#include "engine/values/OrderedMap.h"

namespace Engine {

// None, with a line in the log, when there is no such table.
Ref<Archive> TableReader(const std::string& path);

template <Record Row>
OrderedMap<std::string, Row> ReadTable(const std::string& path) {
  OrderedMap<std::string, Row> rows;
  if (const Ref<Archive> reader = TableReader(path)) reader->Value(rows);
  return rows;
}

// For what a row names and others look for later: tells when it is not there.
void CheckName(Archive& fields, const std::string& name, bool isThere);
void CheckPath(Archive& fields, const std::string& path);  // among the resources

// A table whose rows the code knows by the enumerators of an enumeration. A row with another name is one more of them:
// nothing has to be compiled for it.
template <Enumeration Id, Record Row>
class Table {
 public:
  explicit Table(const std::string& path) : names_(ReadNames<Id>().begin(), ReadNames<Id>().end()) {
    for (const auto& [name, row] : ReadTable<Row>(path)) rows_.try_emplace(static_cast<Id>(NumberOf(name)), row);
  }
  Table(const Table&) = delete;
  Table& operator=(const Table&) = delete;

  // In the order of the file.
  const OrderedMap<Id, Row>& Rows() const { return rows_; }
  // A new one where the table has none.
  const Row& operator[](Id id) const {
    const auto row = rows_.find(id);
    return row == rows_.end() ? none_ : row->second;
  }
  std::span<const EnumName> Names() const { return names_; }

 private:
  std::int64_t NumberOf(const std::string& name) {
    std::int64_t last = 0;
    for (const EnumName& known : names_) {
      if (name == known.name) return known.value;
      last = std::max(last, known.value);
    }
    names_.push_back({added_.emplace_back(name), last + 1});
    return last + 1;
  }

  OrderedMap<Id, Row> rows_;
  const Row none_ = {};
  std::vector<EnumName> names_;
  std::list<std::string> added_;
};

}  // namespace Engine
