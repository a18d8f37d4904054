#pragma once

// What a record has to tell so that the local store can keep it. Records are plain values: a copy shares nothing with
// its original, and `Fields` lists what is written as JSON. A record that can grow on two devices also has a `Merging`.

#include <string>

#include "data/db/MergeRules.h"

namespace Quillo {

// The one record of a row in the table "state".
struct IStateData {
  virtual ~IStateData() = default;
  virtual std::string GetStateName() const = 0;
  virtual std::string ToLogString() const = 0;
};

// One row of a table that the server also keeps.
struct ISharedData {
  virtual ~ISharedData() = default;
  virtual std::string GetTableName() const = 0;
  virtual std::string GetId() const = 0;
  virtual std::string ToLogString() const = 0;
};

// One row of a table of settings that the publisher changes.
struct IConfigData {
  virtual ~IConfigData() = default;
  virtual std::string GetTableName() const = 0;
  virtual std::string GetId() const = 0;
  virtual std::string ToLogString() const = 0;
  virtual std::string GetServerTableName() const { return ""; }  // empty: it follows from the table's own
  virtual bool IsBlob() const { return false; }
};

}  // namespace Quillo
