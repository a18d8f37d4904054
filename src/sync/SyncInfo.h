#pragma once

// What the sync notes down in the store, beside the player's records.

namespace Quillo::SyncInfo {

constexpr const char* PlayerId = "playerId";  // whose records they are; "0" for a new player, empty when nobody knows
constexpr const char* Token = "token";
constexpr const char* LastStateUpdate = "lastStateUpdate";
constexpr const char* LastConfigUpdate = "lastConfigUpdate";
constexpr const char* LastSharedStateUpdate = "lastSharedStateUpdate";
constexpr const char* CreatedDate = "createdDate";
constexpr const char* MaxProgress = "maxProgress";
constexpr const char* SentRecords = "sentRecords";

}  // namespace Quillo::SyncInfo
