#pragma once

#include <string>

#include "data/db/SyncStatus.h"

namespace Quillo {

// One row of the table "state" as it stands there, for the tools that edit it.
class StateRawData {
 public:
  explicit StateRawData(const std::string& id) : ID(id), OriginalId(id) {}

  static std::string GetTableName() { return "state"; }
  StateRawData Clone() const {
    StateRawData clone(ID);
    clone.RawData = RawData;
    clone.Sync = Sync;
    return clone;
  }

  std::string ID;
  std::string RawData = "{}";
  SyncStatus Sync = SyncStatus::Updated;
  std::string OriginalId;  // as it was read, so that a save can rename the row
};

}  // namespace Quillo
