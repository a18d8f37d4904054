#pragma once

// The texts that the model sync exchanges with the game server.

#include <optional>
#include <string>
#include <vector>

namespace Quillo {

struct SyncUpdates;

// One row on its way: its id and its record as JSON.
struct SyncRow {
  std::string id;
  std::string json;
};
struct SyncTable {
  std::string name;
  std::vector<SyncRow> rows;
};

// What the server has answered. All of it may be missing.
struct SyncAnswer {
  std::optional<std::string> lastStateUpdate, lastConfigUpdate, lastSharedStateUpdate, createdDate, serverTime;
  std::optional<std::string> playerId, token;
  std::optional<int> maxProgress;
  std::vector<SyncTable> gameData, sharedData, listStateData;
  std::vector<SyncRow> playerData;         // by the ids of the records
  std::optional<std::string> socialState;  // the player's record, when an account was linked
  bool runFullSync = false;

  // None when it is no answer of the game server, such as the page or the error of somebody on the way, or tells a time
  // that is none.
  static std::optional<SyncAnswer> Read(const std::string& text);
};

// The rows of a list that is the whole answer. None when it is no list.
std::optional<std::vector<SyncRow>> ReadRows(const std::string& text);

// What the server gets: {"playerData": {...}, "listStateData": {...}}. A row that is no JSON is left out.
std::string UploadText(const SyncUpdates& updates);

// One row of settings, in the form in which the server keeps its table.
std::string ConfigUploadText(const std::string& json, const std::string& id, bool isBlob);

// The server's name for a table of settings: "fan_bonus_config" is "FanBonus" there.
std::string AdjustTableToServerTableName(const std::string& tableName);

}  // namespace Quillo
