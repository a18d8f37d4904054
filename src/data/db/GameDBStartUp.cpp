// How the store gets its file: from the shipped copy at the first start, and again when a newer one ships. The live
// file is only ever replaced by a finished one, so that a game that is killed at any moment keeps the player's
// progress.

#include <unistd.h>

#include <filesystem>

#include "data/db/GameDB.h"
#include "data/db/PlayerRows.h"
#include "data/db/SqlConnection.h"
#include "engine/device/Console.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "kernel/util/AssetUtils.h"

namespace Quillo {
namespace {

namespace fs = std::filesystem;
using Engine::Exists;
using Engine::Log;

constexpr const char* DbName = "game.db";
constexpr const char* LastSound = "lastSound.db";  // a copy, should the player's database be damaged one day
constexpr const char* ConfigKeyForceReset = "forceReset";
constexpr const char* ConfigKeyDebugQueries = "debugQueries";

// What SQLite needs to finish a change that was cut off. It must never meet another file than its own.
std::string JournalOf(const std::string& path) { return path + "-journal"; }

void Remove(const std::string& path) {
  fs::remove(JournalOf(path));
  fs::remove(path);
}

void CopyFile(const std::string& source, const std::string& target) {
  const std::optional<std::string> bytes = Engine::ReadFile(source);
  if (!bytes) throw std::runtime_error("cannot read " + source);
  fs::remove(JournalOf(target));
  Engine::WriteFile(target, *bytes);
}

// A file from a backup, or from another user, may be closed to changes: nothing that is played would be kept.
void MakeWritable(const std::string& path) {
  if (!Exists(path) || access(path.c_str(), W_OK) == 0) return;
  Engine::LogWarning("GameDB may not change " + path + ", going on with a copy");
  try {
    Engine::WriteFile(path, Engine::ReadFile(path).value());
  } catch (const std::exception& error) {
    Engine::LogError("GameDB - there is no copy: " + std::string(error.what()));
  }
}

// Under a name that no older one has, since more of the player's progress may yet be saved from it. The file stays in
// its place until the new one takes it.
void KeepBeside(const std::string& path) {
  std::string kept = path + ".unreadable";
  for (int number = 2; Exists(kept); ++number) kept = path + ".unreadable" + std::to_string(number);
  std::error_code error;
  if (Exists(JournalOf(path))) fs::copy_file(JournalOf(path), JournalOf(kept), error);
  fs::create_hard_link(path, kept, error);
  if (error) fs::copy_file(path, kept, error);
  if (error) Engine::LogError("GameDB cannot keep " + path + ": " + error.message());
  Engine::LogWarning("GameDB cannot read all of " + path + ", keeping it as " + kept);
}

}  // namespace

bool GameDB::IsLocked() {
  const std::string path = Engine::TheDevice().dataFolder + "/DB/" + DbName;
  if (!Exists(path)) return false;
  try {
    SqlConnection(path).Query({"SELECT COUNT(*) FROM sqlite_master", {}}, [](const SqlRow&) {});
  } catch (const SqlError& error) {
    return error.Locked();
  }
  return false;
}

void GameDB::InitDB() {
  const Engine::Device& device = Engine::TheDevice();
  dbFolder = device.dataFolder + "/DB/";
  dbPath = dbFolder + DbName;
  dbStreamingAsset = device.streamingFolder + "/DB/" + DbName;
  if (device.platform == Engine::Platform::Android) TakeOutOfPackage();
  _debugQueries = device.debugBuild && _configuration->ContainsKey(ConfigKeyDebugQueries) &&
                  _configuration[ConfigKeyDebugQueries].To<bool>();

  MakeWritable(dbPath);
  const bool mergeDue = IsMergeDue();
  if (!Exists(dbFolder)) fs::create_directories(dbFolder);
  if (mergeDue) {
    Log("GameDB Found newer version of database in assest, storing current state and updating new configs");
    TableCopyFlow(dbStreamingAsset, dbPath);
  }
  if (!Exists(dbPath)) {
    if (!Exists(dbStreamingAsset)) DownloadDefaultDB();
    CopyFile(dbStreamingAsset, dbPath);
    Log("GameDB No local DB copy over the source db");
  }
  SetupDbConnectionAndStatus();
  MendRecords();
}

void GameDB::InitLocalDB() {
  AssertEditor("Local db can only be used in Engine Editor");
  dbFolder = Engine::TheDevice().streamingFolder + "/DB/";
  dbPath = dbFolder + DbName;
  SetupDbConnectionAndStatus();
}

// There the shipped files may lie inside the application's package, and a database has to be a file of its own.
void GameDB::TakeOutOfPackage() {
  const std::string copy = dbFolder + "AndroidTemp/" + DbName;
  if (!AssetUtils::CopyStreamingAssetsFile("DB/game.db", copy))
    return Log("GameDB Android: Faield to copy streaing asset to temp folde:" + dbStreamingAsset);
  dbStreamingAsset = copy;
  Log("GameDB Android: Copied DB from streaming assets to temp folder:" + copy);
}

bool GameDB::IsMergeDue() {
  if (!Exists(dbStreamingAsset)) {
    Log("GameDB Not found streaing asset:" + dbStreamingAsset);
    return false;
  }
  const int shipped = CheckDBVersion(dbStreamingAsset);
  Log("GameDB Found streaming asset: " + dbStreamingAsset + " version=" + std::to_string(shipped));
  if (!Exists(dbPath)) {
    Log("GameDB Not found db:" + dbPath);
    return Exists(dbFolder + LastSound);  // somebody has taken the file away, and the player's progress with it
  }
  const int live = CheckDBVersion(dbPath);
  Log("GameDB Found db: " + dbPath + " vesion =" + std::to_string(live));
  if (_configuration->ContainsKey(ConfigKeyForceReset) && _configuration[ConfigKeyForceReset].To<bool>()) {
    Log("GameDB Forcing database reset by local config setting");
    return true;
  }
  return live == 0 || (live > 0 && live < shipped) || !IsSound(dbPath);
}

int GameDB::CheckDBVersion(const std::string& path) {
  const std::lock_guard lock(_dbAccessLock);
  int version = 0;
  try {
    SqlConnection(path).Query({"SELECT db_version_version FROM db_version", {}},
                              [&](const SqlRow& row) { version = row.Number(0); });
  } catch (const SqlError& error) {
    if (error.Locked()) return -1;  // sound, so no reason to replace it
    Log("GameDB CheckDBVersion - no db, assuming version 0.\n" + std::string(error.what()));
  }
  return version;
}

void GameDB::TableCopyFlow(const std::string& source, const std::string& target) {
  const std::string workCopy = dbFolder + "tempDBCopy.db";
  const bool damaged = !Exists(target) || !IsSound(target);
  try {
    if (Exists(workCopy)) Log("GameDB - temp DB copy found - deleting");
    Remove(workCopy);
    CopyFile(source, workCopy);
    Log("GameDB DB temp copy");
    if (damaged)
      RescuePlayerRows(target, dbFolder + LastSound, workCopy);
    else
      CarryPlayerRows(target, workCopy);
  } catch (const std::exception& error) {
    Engine::LogError("GameDB - init failed:" + std::string(error.what()));
    Engine::LogError("GameDB goes on with the database it has");
    std::error_code ignored;
    fs::remove(workCopy, ignored);
    return;
  }
  if (damaged && Exists(target)) KeepBeside(target);
  Log("GameDB - Local DB copy exists - overriding");
  fs::remove(JournalOf(target));
  fs::rename(workCopy, target);
  Log("GameDB - DB UPDATE DONE to Version " + std::to_string(CheckDBVersion(dbStreamingAsset)));
}

struct GameDB::UnreadableRow {
  std::string table, id, data;
};

// Records and shared rows that cannot be read come back as they last were. Only a file without any damage becomes the
// new copy.
void GameDB::MendRecords() {
  std::vector<UnreadableRow> unreadable;
  if (!IsSound(dbPath) || !Operate([&] { unreadable = FindUnreadable(); })) return;
  try {
    for (const UnreadableRow& row : unreadable) Mend(row);
    CopyFile(dbPath, dbFolder + LastSound);
  } catch (const std::exception& error) {
    Engine::LogWarning("GameDB has no copy of what was last sound: " + std::string(error.what()));
  }
}

std::vector<GameDB::UnreadableRow> GameDB::FindUnreadable() {
  std::vector<std::string> tables = _listStateTables;
  tables.push_back("state");
  std::vector<UnreadableRow> unreadable;
  for (const std::string& table : tables)
    Query({"SELECT " + Quoted(table + "_id") + ", " + Quoted(table + "_data") + " FROM " + Quoted(table) + " WHERE " +
               Quoted(table + "_sync") + " != ?",
           {std::int64_t(SyncStatus::NoChange)}},
          [&](const SqlRow& row) {
            if (!IsReadable(row.Text(1))) unreadable.push_back({table, row.Text(0), row.Text(1)});
          });
  return unreadable;
}

void GameDB::Mend(const UnreadableRow& row) {
  const auto& [table, id, data] = row;
  const std::string rows = Quoted(table), idIs = Quoted(table + "_id") + " = ?";
  const std::string columns = Quoted(table + "_data") + ", " + Quoted(table + "_sync");
  std::string before;
  std::int64_t status = std::int64_t(SyncStatus::Updated);
  SqlConnection(dbFolder + LastSound)
      .Query({"SELECT " + columns + " FROM " + rows + " WHERE " + idIs, {id}}, [&](const SqlRow& last) {
        before = last.Text(0);
        status = last.Number(1);
      });
  KeepUnreadable(table == "state" ? id : table + "." + id, data);
  SqlConnection database(dbPath);
  if (before.empty() && table != "state")
    database.Execute({"DELETE FROM " + rows + " WHERE " + idIs, {id}});
  else
    database.Execute({"UPDATE " + rows + " SET (" + columns + ") = (?, ?) WHERE " + idIs, {before, status, id}});
  AskServerFor(database, table, id);
  Engine::LogWarning("GameDB cannot read " + id + ", taking it as it last was");
}

// All that other starts have kept of the player beside the database itself.
void GameDB::RemoveCopies() {
  std::error_code error;
  for (const fs::directory_entry& entry : fs::directory_iterator(dbFolder, error)) {
    const std::string path = entry.path();
    if (entry.is_regular_file(error) && path != dbPath && path != JournalOf(dbPath)) fs::remove(path, error);
  }
}

void GameDB::DownloadDefaultDB() { throw std::runtime_error("GameDB.DownloadDefaultDB() - not supported."); }

void GameDB::SetupDbConnectionAndStatus() {
  Log("GameDB opens " + dbPath);
  _listStateTables = GetAllTableNamesWithPostfix("_state");
  SetSyncStatus(SyncStatus::InProgress, SyncStatus::Outdated);
}

}  // namespace Quillo
