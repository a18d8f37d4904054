#pragma once

// The local store as models and the model sync see it. Failures are logged and come back as false, none or an empty
// list; rows that do not fit their record are skipped.

#include <vector>

#include "data/db/Records.h"
#include "data/db/SyncStatus.h"
#include "engine/values/FunctionRef.h"
#include "engine/values/Json.h"

namespace Quillo {

struct SyncUpdates;

class IGameDB {
 public:
  virtual ~IGameDB() = default;

  virtual void Terminate() = 0;
  virtual void InitDB() = 0;
  virtual void InitLocalDB() = 0;  // works on the shipped file itself

  virtual bool RegisterAndInitSharedState(const std::string& tableName) = 0;
  virtual std::string LoadSyncInfo(const std::string& key) = 0;
  virtual bool SaveSyncInfo(const std::string& key, const std::string& value) = 0;

  template <class T>
  Engine::Ref<T> LoadState() {
    const Engine::Ref<T> state = Engine::Make<T>();
    const auto map = [&](const std::string& json) { Engine::FromJson(json, *state); };
    return ReadState(state->GetStateName(), map) ? state : nullptr;
  }
  virtual bool SetStateDataAsOutdated() = 0;
  virtual bool UpdateState(const std::string& stateId, const std::string& data) = 0;  // changed here
  virtual bool SyncState(const std::string& stateId, const std::string& data) = 0;    // came from the server

  template <class T>
  std::vector<Engine::Ref<T>> LoadConfig() {
    std::vector<Engine::Ref<T>> rows;
    ReadConfigs(T().GetTableName(), [&](const std::string& json) { rows.push_back(Map<T>(json)); });
    return rows;
  }
  virtual bool SaveConfig(const std::string& configTable, const std::string& configId,
                          const std::string& configData) = 0;

  template <class T>
  std::vector<Engine::Ref<T>> LoadSharedState() {
    std::vector<Engine::Ref<T>> rows;
    ReadSharedStates(T().GetTableName(), [&](const std::string& json) { rows.push_back(Map<T>(json)); });
    return rows;
  }
  template <class T>
  bool UpdateSharedState(const T& shared) {
    return SaveSharedState(shared, Engine::ToJson(shared), SyncStatus::Outdated);
  }
  template <class T>
  bool SyncSharedState(const T& shared) {
    return SaveSharedState(shared, Engine::ToJson(shared), SyncStatus::Updated);
  }
  virtual bool SaveSharedState(const std::string& shared, const std::string& sharedId,
                               const std::string& sharedData) = 0;  // came from the server

  // An accepted upload moves what is InProgress to Updated. Every other answer, and none at all, has to move it back to
  // Outdated: else a later acceptance would count rows as sent that never were.
  virtual int SetSyncStatus(SyncStatus oldStatus, SyncStatus newStatus) = 0;
  virtual SyncUpdates GetOutdatedData() = 0;
  virtual int GetOutdatedData(SyncUpdates& outdated) = 0;  // the player's records alone

  virtual bool DeleteSharedState(const ISharedData& shared) = 0;
  virtual bool ClearSharedStateData(const std::string& tableName) = 0;
  virtual std::vector<std::string> GetAllConfigTableNames() = 0;

  // Whether rows may be written out in the log: they hold names and mail addresses.
  virtual bool ShowsData() const = 0;

 protected:
  using MapRow = Engine::FunctionRef<const std::string&>;
  virtual bool ReadState(const std::string& stateId, MapRow map) = 0;
  virtual void ReadConfigs(const std::string& tableName, MapRow map) = 0;
  virtual void ReadSharedStates(const std::string& tableName, MapRow map) = 0;
  virtual bool SaveSharedState(const ISharedData& shared, const std::string& json, SyncStatus sharedSync) = 0;

 private:
  template <class T>
  static Engine::Ref<T> Map(const std::string& json) {
    const Engine::Ref<T> row = Engine::Make<T>();
    Engine::FromJson(json, *row);
    return row;
  }
};

}  // namespace Quillo
