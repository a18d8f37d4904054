#include "data/db/GameDB.h"

#include <algorithm>
#include <optional>

#include "data/db/SqlConnection.h"
#include "data/db/SyncUpdates.h"
#include "data/records/StateRawData.h"
#include "engine/device/Console.h"
#include "engine/device/Device.h"
#include "engine/routine/Finally.h"
#include "kernel/logging/Debugger.h"
#include "kernel/util/RuntimePlatformExtensions.h"

namespace Quillo {
namespace {

using Engine::Log;
using Engine::LogError;

constexpr const char* SqliteSystemTable = "sqlite_master";
constexpr int MostExecutions = 3;
constexpr int WaitInPlayMs = 10, LastWaitMs = 10'000;

std::string Column(const std::string& table, const char* name) { return Quoted(table + name); }
std::string Noted(const std::string& key) { return "sync_info/" + key; }
std::int64_t Number(SyncStatus status) { return static_cast<std::int64_t>(status); }

}  // namespace

GameDB::GameDB(const DataRef& configuration)
    : _configuration(configuration), waitForLockMs_(SqlConnection::waitForLockMs) {}
GameDB::~GameDB() = default;

void GameDB::Terminate() {
  Log("GameDB.Terminate()");
  const std::lock_guard lock(_dbAccessLock);
  const int usualWait = std::exchange(waitForLockMs_, LastWaitMs);
  SaveUnsaved();
  waitForLockMs_ = usualWait;
  DisconnectDB();
  if (!dbPath.empty() && unsaved_.empty()) MendRecords();
}

void GameDB::SetIsPlayed(bool isPlayed) { waitForLockMs_ = isPlayed ? WaitInPlayMs : SqlConnection::waitForLockMs; }

// ---- One operation

bool GameDB::Operate(Engine::FunctionRef<> work) {
  const std::lock_guard lock(_dbAccessLock);
  const bool isPart = isAtOnce_;
  bool done = false;
  try {
    if (!isPart) ConnectDB();
    if (isPart && !_dbcon->IsChanging()) throw std::runtime_error("GameDB has lost what belongs to this change");
    work();
    done = true;
  } catch (...) {
    Engine::LogCaught(this);
    if (isPart && _dbcon->IsChanging()) _dbcon->Execute({"ROLLBACK", {}});  // no part without the others
  }
  if (!isPart) DisconnectDB();
  return done;
}

bool GameDB::AtOnce(Engine::FunctionRef<> work) {
  const std::lock_guard lock(_dbAccessLock);
  if (isAtOnce_) return Operate(work);
  const bool done = Operate([&] {
    _dbcon->Execute({"BEGIN IMMEDIATE", {}});
    isAtOnce_ = true;
    for (const auto& [id, data] : unsaved_) SaveState(id, data, SyncStatus::Outdated);
    work();
    _dbcon->Execute({"COMMIT", {}});
  });
  isAtOnce_ = false;
  if (done) {
    unsaved_.clear();
    changing_.merge(saved_);
    saved_.swap(changing_);
  }
  changing_.clear();
  if (std::exchange(forgetsPlayer_, false) && done) {
    RemoveCopies();
    MendRecords();
  }
  return done;
}

void GameDB::SaveTogether(Engine::FunctionRef<> changes) {
  const std::lock_guard lock(_dbAccessLock);
  const bool isPart = std::exchange(savesTogether_, true);
  const Engine::Finally save([&] {
    savesTogether_ = isPart;
    if (!isPart) SaveUnsaved();
  });
  changes();
}

void GameDB::SaveUnsaved() {
  const std::lock_guard lock(_dbAccessLock);
  if (!unsaved_.empty()) AtOnce([] {});
}

void GameDB::ConnectDB() { _dbcon = std::make_unique<SqlConnection>(dbPath, waitForLockMs_); }
void GameDB::DisconnectDB() { _dbcon.reset(); }

int GameDB::ExecuteQueryWithLockCheck(const SqlStatement& statement) {
  for (int execution = 1; execution <= MostExecutions; ++execution) {
    try {
      if (!_dbcon) ConnectDB();
      const int count = _dbcon->Execute(statement);
      if (_debugQueries)
        Log("GameDB Activated query (affected " + std::to_string(count) + " rows):\n" + LogText(statement));
      return count;
    } catch (const SqlError& error) {
      LogError("GameDB Query failed with message: " + std::string(error.what()) + "\n" + LogText(statement));
      if (isAtOnce_) throw;
      DisconnectDB();
      // Whoever holds the lock may be in the middle of a change, so the file is left alone; opening it waits.
      if (error.Locked())
        Log("GameDB Query failed due locked database, attempting to fix #" + std::to_string(execution));
      else
        LogError("GameDB Query failed due error (not fixed): " + std::string(error.what()) + "\n" + LogText(statement));
    }
  }
  LogError("GameDB Failed to perform query 3 times. Canceling query.\n");
  ConnectDB();
  return 0;
}

void GameDB::Query(const SqlStatement& statement, Engine::FunctionRef<const SqlRow&> read) {
  if (_debugQueries) Log("GameDB Activating query: " + LogText(statement));
  _dbcon->Query(statement, read);
}

std::string GameDB::LogText(const SqlStatement& statement) const {
  return _debugQueries ? statement.WithValues() : statement.text;
}

// ---- Tables

bool GameDB::TableExists(const std::string& tableName, const std::string& postfix) {
  bool exists = false;
  Operate([&] {
    Query({"SELECT name FROM " + std::string(SqliteSystemTable) + " WHERE type = 'table' AND name = ? AND name LIKE ?",
           {tableName, "%" + postfix}},
          [&](const SqlRow&) { exists = true; });
  });
  return exists;
}

std::vector<std::string> GameDB::GetAllTableNamesWithPostfix(const std::string& postfix) {
  std::vector<std::string> names;
  Operate([&] {
    Query({"SELECT tbl_name FROM " + std::string(SqliteSystemTable) + " WHERE type = 'table' AND tbl_name LIKE ?",
           {"%" + postfix}},
          [&](const SqlRow& row) { names.push_back(row.Text(0)); });
  });
  return names;
}

std::vector<std::string> GameDB::GetAllConfigTableNames() { return GetAllTableNamesWithPostfix("_config"); }

bool GameDB::UpdateOrInsert(const SqlStatement& update, const SqlStatement& insert) {
  int changed = 0;
  Operate([&] {
    changed = ExecuteQueryWithLockCheck(update);
    if (changed > 0) return;
    if (_debugQueries) Log("GameDB Update failed (new id), inserting new row");
    changed = ExecuteQueryWithLockCheck(insert);
  });
  return changed > 0;
}

// ---- The player's records

void IGameDB::TellMisfit(const std::string& name, const std::string& misfit) {
  Engine::LogWarning("GameDB " + name + ": " + misfit);
}

bool GameDB::ReadState(const std::string& stateId, MapRow map) {
  std::optional<std::string> json;
  const auto read = [&] {
    Query({"SELECT state_data, state_sync FROM state WHERE state_id = ?", {stateId}},
          [&](const SqlRow& row) { json = row.Text(0); });
  };
  for (int execution = 1; !Operate(read); ++execution) {
    if (const auto saved = saved_.find(stateId); saved != saved_.end()) {
      json = saved->second;
      break;
    }
    if (execution == MostExecutions) throw std::runtime_error("GameDB failed loading state: " + stateId);
  }

  if (json) {
    try {
      map(Engine::HoldsNothing(*json) ? "{}" : *json);
      return true;
    } catch (const std::exception& error) {
      LogError("GameDB cannot read " + stateId + ": " + error.what());
      KeepUnreadable(stateId, *json);
    }
  }
  LogError("GameDB failed loading state: " + stateId);
  return false;
}

// In a row of its own that no model reads and no upload takes. Whoever would save over the only copy has to wait until
// this has worked.
void GameDB::KeepUnreadable(const std::string& stateId, const std::string& data) {
  bool kept = false;
  Operate([&] {
    const std::string name = stateId + ".unreadable";
    Query({"SELECT state_id FROM state WHERE state_data = ? AND state_id LIKE ?", {data, name + "%"}},
          [&](const SqlRow&) { kept = true; });
    if (kept) return;
    kept = ExecuteQueryWithLockCheck({"INSERT INTO state (state_id, state_data, state_sync) "
                                      "SELECT ? || (SELECT COUNT(*) + 1 FROM state WHERE state_id LIKE ?), ?, ?",
                                      {name, name + "%", data, Number(SyncStatus::NoChange)}}) > 0;
  });
  if (!kept) throw std::runtime_error("GameDB has no room to keep what was in " + stateId);
}

bool GameDB::SaveState(const std::string& stateId, const std::string& data, SyncStatus stateSync) {
  int changed = 0;
  Operate([&] {
    changed = ExecuteQueryWithLockCheck(
        {"UPDATE state SET state_data = ?, state_sync = ? WHERE state_id = ?", {data, Number(stateSync), stateId}});
  });
  if (changed == 0) LogError("GameDB failed saving state: " + stateId);
  if (changed > 0) changing_[stateId] = data;
  return changed > 0;
}

bool GameDB::UpdateState(const std::string& stateId, const std::string& data) {
  const std::lock_guard lock(_dbAccessLock);
  if (isAtOnce_) return SaveState(stateId, data, SyncStatus::Outdated);
  bool saved = false;
  if (!savesTogether_ && AtOnce([&] { saved = UpdateState(stateId, data); })) return saved;
  unsaved_[stateId] = data;
  return savesTogether_;
}

bool GameDB::SyncState(const std::string& stateId, const std::string& data) {
  bool saved = false;
  return AtOnce([&] { saved = SaveState(stateId, data, SyncStatus::Updated); }) && saved;
}

bool GameDB::SetStateDataAsOutdated() {
  const bool done = Operate([&] {
    ExecuteQueryWithLockCheck({"UPDATE state SET state_sync = ? WHERE state_sync = ?",
                               {Number(SyncStatus::Outdated), Number(SyncStatus::Updated)}});
  });
  if (done) Log("GameDB - set all updated states as outdated to force sync of all states");
  return done;
}

// ---- What the model sync notes down

std::string GameDB::LoadSyncInfo(const std::string& key) {
  std::string value;
  bool found = false;
  const bool read = Operate([&] {
    Query({"SELECT sync_info_value FROM sync_info WHERE sync_info_key = ?", {key}}, [&](const SqlRow& row) {
      if (!std::exchange(found, true)) value = row.Text(0);
    });
  });
  if (const auto saved = saved_.find(Noted(key)); !read && saved != saved_.end()) value = saved->second;
  if (read && !found) LogError("Missing key in sync_info table :" + key);
  const bool secret = key == "token";
  if (_debugQueries && !secret) Log("GameDB Loaded sync info: \"" + key + "\"=\"" + value + "\"");
  return value;
}

bool GameDB::SaveSyncInfo(const std::string& key, const std::string& value) {
  int changed = 0;
  const bool done = AtOnce([&] {
    changed = _dbcon->Execute({"UPDATE sync_info SET sync_info_value = ? WHERE sync_info_key = ?", {value, key}});
    if (changed > 0) changing_[Noted(key)] = value;
  });
  return done && changed > 0;
}

// ---- Settings

bool GameDB::ReadRows(const std::string& tableName, const std::string& operation, MapRow map, TellSkipped tellSkipped) {
  int count = 0;
  const SqlStatement select{
      "SELECT " + Column(tableName, "_id") + ", " + Column(tableName, "_data") + " FROM " + Quoted(tableName), {}};
  const bool read = Operate([&] {
    _dbcon->Query(select, [&](const SqlRow& row) {
      ++count;
      try {
        map(row.Text(1));
      } catch (const std::exception& error) {
        tellSkipped(row, error);
      }
    });
  });
  if (_debugQueries) Log("GameDB " + operation + " (got " + std::to_string(count) + " records): " + LogText(select));
  return read || count > 0;
}

void GameDB::ReadConfigs(const std::string& tableName, MapRow map) {
  ReadRows(tableName, "LoadConfig", map, [&](const SqlRow& row, const std::exception& error) {
    LogError(tableName + ":GameDB Loading config item failed by model exception:\nException message: " + error.what() +
             "\nSkipped item: " + row.Text(0));
  });
}

bool GameDB::SaveConfig(const std::string& configTable, const std::string& configId, const std::string& configData) {
  if (!TableExists(configTable, "_config")) {
    Engine::LogWarning("GameDB - Skipping save of non existing config table: " + configTable);
    return false;
  }
  const std::string id = Column(configTable, "_id"), data = Column(configTable, "_data");
  return UpdateOrInsert(
      {"UPDATE " + Quoted(configTable) + " SET " + data + " = ? WHERE " + id + " = ?", {configData, configId}},
      {"INSERT INTO " + Quoted(configTable) + " (" + id + ", " + data + ") VALUES (?, ?)", {configId, configData}});
}

// ---- Tables that the server also keeps

bool GameDB::RegisterAndInitSharedState(const std::string& tableName) {
  if (std::ranges::find(_listStateTables, tableName) != _listStateTables.end()) return false;
  _listStateTables.push_back(tableName);
  const std::string sync = Column(tableName, "_sync");
  Operate([&] {
    ExecuteQueryWithLockCheck({"UPDATE " + Quoted(tableName) + " SET " + sync + " = ? WHERE " + sync + " = ?",
                               {Number(SyncStatus::Outdated), Number(SyncStatus::InProgress)}});
  });
  return true;
}

void GameDB::ReadSharedStates(const std::string& tableName, MapRow map) {
  const auto tellSkipped = [&](const SqlRow& row, const std::exception& error) {
    Log("GameDB Loading shared item failed by  exception:\nException message: " + std::string(error.what()) +
        "\nSkipped item: " + row.Text(_debugQueries ? 1 : 0));
  };
  if (!ReadRows(tableName, "LoadSharedState", map, tellSkipped))
    throw std::runtime_error("GameDB failed loading " + tableName);
}

void GameDB::ReadSharedState(const ISharedData& shared, MapRow map) {
  const std::string table = shared.GetTableName();
  Operate([&] {
    Query({"SELECT " + Column(table, "_data") + " FROM " + Quoted(table) + " WHERE " + Column(table, "_id") + " = ?",
           {shared.GetId()}},
          [&](const SqlRow& row) { map(row.Text(0)); });
  });
}

bool GameDB::SaveSharedState(const ISharedData& shared, const std::string& json, SyncStatus sharedSync) {
  const std::string table = shared.GetTableName();
  const std::string id = Column(table, "_id"), data = Column(table, "_data"), sync = Column(table, "_sync");
  return UpdateOrInsert({"UPDATE " + Quoted(table) + " SET " + data + " = ?, " + sync + " = ? WHERE " + id + " = ?",
                         {json, Number(sharedSync), shared.GetId()}},
                        {"INSERT INTO " + Quoted(table) + " (" + id + ", " + data + ", " + sync + ") VALUES (?, ?, ?)",
                         {shared.GetId(), json, Number(sharedSync)}});
}

// The name comes from outside, so only a table that is there may be written.
bool GameDB::SaveSharedState(const std::string& shared, const std::string& sharedId, const std::string& sharedData) {
  if (!TableExists(shared, "_state")) {
    Engine::LogWarning("GameDB - Skipping save of non existing shared table: " + shared);
    return false;
  }
  const std::string id = Column(shared, "_id"), data = Column(shared, "_data");
  return UpdateOrInsert(
      {"UPDATE " + Quoted(shared) + " SET " + data + " = ? WHERE " + id + " = ?", {sharedData, sharedId}},
      {"INSERT INTO " + Quoted(shared) + " (" + id + ", " + data + ") VALUES (?, ?)", {sharedId, sharedData}});
}

bool GameDB::DeleteSharedState(const ISharedData& shared) {
  const std::string table = shared.GetTableName();
  int deleted = 0;
  Operate([&] {
    deleted = ExecuteQueryWithLockCheck(
        {"DELETE FROM " + Quoted(table) + " WHERE " + Column(table, "_id") + " = ?", {shared.GetId()}});
  });
  return deleted > 0;
}

bool GameDB::ClearSharedStateData(const std::string& tableName) {
  return Operate([&] {
    const int deleted = ExecuteQueryWithLockCheck({"DELETE FROM " + Quoted(tableName), {}});
    Log("Clear shared table \"" + tableName + "\" - " + std::to_string(deleted) + " rows");
  });
}

// ---- Sync status and upload

int GameDB::SetSyncStatus(SyncStatus oldStatus, SyncStatus newStatus) {
  int changed = 0;
  Operate([&] {
    const auto change = [&](const std::string& table) {
      const std::string sync = Column(table, "_sync");
      changed = ExecuteQueryWithLockCheck({"UPDATE " + Quoted(table) + " SET " + sync + " = ? WHERE " + sync + " = ?",
                                           {Number(newStatus), Number(oldStatus)}});
    };
    change("state");
    for (const std::string& table : _listStateTables) change(table);
  });
  return changed;
}

int GameDB::CollectOutdated(const std::string& table, Engine::FunctionRef<const SqlRow&> collect) {
  const std::string id = Column(table, "_id"), data = Column(table, "_data"), sync = Column(table, "_sync");
  const SqlStatement select{"SELECT " + id + ", " + data + " FROM " + Quoted(table) + " WHERE " + sync + " = ?",
                            {Number(SyncStatus::Outdated)}};
  const std::string kind = table == "state" ? "state" : "shared";
  int count = 0;
  _dbcon->Query(select, [&](const SqlRow& row) {
    ++count;
    collect(row);
    if (_debugQueries) Log("GameDB Syncing " + kind + " to server: id=" + row.Text(0) + " data=" + row.Text(1));
  });
  if (_debugQueries)
    Log("GameDB GetOutdatedData (got " + std::to_string(count) + kind + " records): " + LogText(select));
  if (count == 0) return 0;
  return ExecuteQueryWithLockCheck({"UPDATE " + Quoted(table) + " SET " + sync + " = ? WHERE " + sync + " = ?",
                                    {Number(SyncStatus::InProgress), Number(SyncStatus::Outdated)}});
}

int GameDB::GetOutdatedData(SyncUpdates& outdated) {
  int changed = 0;
  Operate([&] {
    changed = CollectOutdated("state", [&](const SqlRow& row) { outdated.playerData[row.Text(0)] = row.Text(1); });
  });
  return changed;
}

SyncUpdates GameDB::GetOutdatedData() {
  SyncUpdates outdated;
  GetOutdatedData(outdated);
  Operate([&] {
    for (const std::string& table : _listStateTables)
      CollectOutdated(table, [&](const SqlRow& row) { outdated.listStateData[table].push_back(row.Text(1)); });
  });
  return outdated;
}

SyncUpdates GameDB::ForgetPlayer() {
  SyncUpdates forgotten;
  const bool done = AtOnce([&] {
    _dbcon->Execute({"DELETE FROM state WHERE state_sync = ?", {Number(SyncStatus::NoChange)}});
    _dbcon->Execute({"UPDATE state SET state_data = '{}', state_sync = ?", {Number(SyncStatus::Updated)}});
    for (const std::string& table : _listStateTables) _dbcon->Execute({"DELETE FROM " + Quoted(table), {}});
    Query({"SELECT state_id FROM state", {}}, [&](const SqlRow& row) { forgotten.playerData[row.Text(0)]; });
    for (const auto& [id, none] : forgotten.playerData) changing_[id] = "{}";
    for (const std::string& table : _listStateTables) forgotten.listStateData[table];
    forgetsPlayer_ = true;
  });
  return done ? forgotten : SyncUpdates();
}

// ---- For the tools that edit the shipped file

void GameDB::AssertEditor(const std::string& message) {
  Debugger::Assert(RuntimePlatformExtensions::IsEditor(Engine::TheDevice().platform), message);
}

void GameDB::IncrementLocalDBVersion() {
  AssertEditor("Local db can only be incremented in Engine Editor");
  Operate([&] { _dbcon->Execute({"UPDATE db_version SET db_version_version = db_version_version + 1", {}}); });
}

bool GameDB::DeleteConfig(const std::string& configTable, const std::string& configId) {
  AssertEditor("DeleteConfig can only be used in Engine Editor");
  return DeleteRows(
      configTable, {"DELETE FROM " + Quoted(configTable) + " WHERE " + Column(configTable, "_id") + " = ?", {configId}},
      "GameDB Delete failed (" + configId + "), config already deleted or did not exist");
}

bool GameDB::DeleteAllConfigs(const std::string& configTable) {
  AssertEditor("DeleteAllConfigs can only be used in Engine Editor");
  return DeleteRows(configTable, {"DELETE FROM " + Quoted(configTable), {}},
                    "GameDB Delete failed, table already empty");
}

bool GameDB::DeleteRows(const std::string& table, const SqlStatement& statement, const std::string& noneDeleted) {
  if (!TableExists(table, "")) {
    Engine::LogWarning("GameDB - Skipping delete from non existing config table: " + table);
    return false;
  }
  int deleted = 0;
  Operate([&] { deleted = ExecuteQueryWithLockCheck(statement); });
  if (deleted == 0) Log(noneDeleted);
  return deleted > 0;
}

std::vector<StateRawData> GameDB::LoadStateRawData() {
  std::vector<StateRawData> rows;
  Operate([&] {
    Query({"SELECT state_id, state_data, state_sync FROM state", {}}, [&](const SqlRow& row) {
      StateRawData& read = rows.emplace_back(row.Text(0));
      read.RawData = row.Text(1);
      read.Sync = static_cast<SyncStatus>(row.Number(2));
    });
  });
  return rows;
}

bool GameDB::SaveStateRawData(const std::string& stateTable, const StateRawData& stateRawData) {
  if (!TableExists(stateTable, "")) {
    Engine::LogWarning("GameDB - Skipping save of non existing state table: " + stateTable);
    return false;
  }
  const std::string id = Column(stateTable, "_id"), data = Column(stateTable, "_data"),
                    sync = Column(stateTable, "_sync");
  const std::int64_t status = Number(stateRawData.Sync);
  return UpdateOrInsert(
      {"UPDATE " + Quoted(stateTable) + " SET " + id + " = ?, " + data + " = ?, " + sync + " = ? WHERE " + id + " = ?",
       {stateRawData.ID, stateRawData.RawData, status, stateRawData.OriginalId}},
      {"INSERT INTO " + Quoted(stateTable) + " (" + id + ", " + data + ", " + sync + ") VALUES (?, ?, ?)",
       {stateRawData.ID, stateRawData.RawData, status}});
}

bool GameDB::DeleteStateRawData(const std::string& stateTable, const std::string& stateId) {
  return DeleteConfig(stateTable, stateId);
}
bool GameDB::DeleteAllStateRawDatas(const std::string& stateTable) { return DeleteAllConfigs(stateTable); }

}  // namespace Quillo
