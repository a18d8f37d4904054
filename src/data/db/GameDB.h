#pragma once

#include <exception>
#include <map>
#include <memory>
#include <mutex>

#include "data/db/IGameDB.h"
#include "kernel/tree/DataElement.h"

namespace Quillo {

class SqlConnection;
class SqlRow;
class StateRawData;
struct SqlError;
struct SqlStatement;

// The local store: one SQLite file with the player's records, the tables shared with the server and the settings. The
// game ships a copy of it; a newer one takes over the player's records at the next start.
class GameDB : public Engine::Shared, public IGameDB {
 public:
  // The configuration "database": "forceReset" takes the shipped copy whatever its version, "debugQueries" logs every
  // statement with its values, in debug builds only.
  explicit GameDB(const DataRef& configuration = DataElement::Null());
  ~GameDB() override;

  void Terminate() override;
  static bool IsLocked();           // whether another program keeps the player's file from being read
  void SetIsPlayed(bool isPlayed);  // whoever plays does not wait for such a program
  void InitDB() override;
  void InitLocalDB() override;

  bool AtOnce(Engine::FunctionRef<> work) override;
  void SaveTogether(Engine::FunctionRef<> changes) override;
  void SaveUnsaved() override;
  bool RegisterAndInitSharedState(const std::string& tableName) override;
  std::string LoadSyncInfo(const std::string& key) override;
  bool SaveSyncInfo(const std::string& key, const std::string& value) override;
  bool SetStateDataAsOutdated() override;
  bool UpdateState(const std::string& stateId, const std::string& data) override;
  bool SyncState(const std::string& stateId, const std::string& data) override;
  bool SaveConfig(const std::string& configTable, const std::string& configId, const std::string& configData) override;
  bool SaveSharedState(const std::string& shared, const std::string& sharedId, const std::string& sharedData) override;
  int SetSyncStatus(SyncStatus oldStatus, SyncStatus newStatus) override;
  SyncUpdates GetOutdatedData() override;
  int GetOutdatedData(SyncUpdates& outdated) override;
  SyncUpdates ForgetPlayer() override;
  bool DeleteSharedState(const ISharedData& shared) override;
  bool ClearSharedStateData(const std::string& tableName) override;
  std::vector<std::string> GetAllConfigTableNames() override;
  bool ShowsData() const override { return _debugQueries; }

  // For the tools that edit the shipped file.
  void IncrementLocalDBVersion();
  bool DeleteConfig(const std::string& configTable, const std::string& configId);
  bool DeleteAllConfigs(const std::string& configTable);
  std::vector<StateRawData> LoadStateRawData();
  bool SaveStateRawData(const std::string& stateTable, const StateRawData& stateRawData);
  bool DeleteStateRawData(const std::string& stateTable, const std::string& stateId);
  bool DeleteAllStateRawDatas(const std::string& stateTable);

 protected:
  bool ReadState(const std::string& stateId, MapRow map) override;
  void ReadSharedState(const ISharedData& shared, MapRow map) override;
  void ReadConfigs(const std::string& tableName, MapRow map) override;
  void ReadSharedStates(const std::string& tableName, MapRow map) override;
  bool SaveSharedState(const ISharedData& shared, const std::string& json, SyncStatus sharedSync) override;

 private:
  // Start-up.
  void TakeOutOfPackage();
  int CheckDBVersion(const std::string& path);
  bool IsMergeDue();
  void TableCopyFlow(const std::string& source, const std::string& target);
  void MendRecords();  // at the start and at the end of a run
  struct UnreadableRow;
  std::vector<UnreadableRow> FindUnreadable();
  void Mend(const UnreadableRow& row);
  void RemoveCopies();
  [[noreturn]] void DownloadDefaultDB();
  void SetupDbConnectionAndStatus();

  // Runs one operation on an open connection, or as a part of what is done at once. A failure is logged and answers
  // false.
  bool Operate(Engine::FunctionRef<> work);
  void ConnectDB();
  void DisconnectDB();
  int ExecuteQueryWithLockCheck(const SqlStatement& statement);
  void Query(const SqlStatement& statement, Engine::FunctionRef<const SqlRow&> read);
  std::string LogText(const SqlStatement& statement) const;

  // Settings and shared tables look alike: an id and its JSON. A row that cannot be read is told of and skipped.
  using TellSkipped = Engine::FunctionRef<const SqlRow&, const std::exception&>;
  bool ReadRows(const std::string& tableName, const std::string& operation, MapRow map, TellSkipped tellSkipped);

  bool TableExists(const std::string& tableName, const std::string& postfix);
  std::vector<std::string> GetAllTableNamesWithPostfix(const std::string& postfix);
  void KeepUnreadable(const std::string& stateId, const std::string& data);
  bool SaveState(const std::string& stateId, const std::string& data, SyncStatus stateSync);
  bool UpdateOrInsert(const SqlStatement& update, const SqlStatement& insert);
  static void AssertEditor(const std::string& message);
  bool DeleteRows(const std::string& table, const SqlStatement& statement, const std::string& noneDeleted);
  int CollectOutdated(const std::string& table, Engine::FunctionRef<const SqlRow&> collect);

  DataRef _configuration;
  std::unique_ptr<SqlConnection> _dbcon;  // only while an operation runs
  std::recursive_mutex _dbAccessLock;
  std::vector<std::string> _listStateTables;
  std::string dbFolder, dbPath, dbStreamingAsset;
  bool _debugQueries = false;
  int waitForLockMs_;
  // Records by id: as they were changed last, and have not been saved; as the file has them since this run changed
  // them, for whoever asks while it is locked; and those of a change under way. The last two also hold what the model
  // sync notes down.
  std::map<std::string, std::string> unsaved_, saved_, changing_;
  bool isAtOnce_ = false, savesTogether_ = false;
  bool forgetsPlayer_ = false;  // the player's copies go when that is certain
};

}  // namespace Quillo
