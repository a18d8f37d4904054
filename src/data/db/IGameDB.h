#pragma once

// The local store as models and the model sync see it. Failures are logged and come back as false, none or an empty
// list. The player's rows may come from another version or a server: a field that does not fit costs only itself, and
// what this version does not know survives its saves.

#include <stdexcept>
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

  // All that `work` changes is kept together, or none of it, and waits for the disk only once.
  virtual bool AtOnce(Engine::FunctionRef<> work) = 0;

  // Runs changes of the player's records, which then reach the disk together. What finds no room there, or a locked
  // file, is not given up: it goes before whatever is saved next.
  virtual void SaveTogether(Engine::FunctionRef<> changes) = 0;
  virtual void SaveUnsaved() = 0;

  virtual bool RegisterAndInitSharedState(const std::string& tableName) = 0;
  virtual std::string LoadSyncInfo(const std::string& key) = 0;
  virtual bool SaveSyncInfo(const std::string& key, const std::string& value) = 0;

  // None when there is no such row, or when its text cannot be read; that text is kept beside. Throws when the store
  // does not answer: nobody may take that for a new player. `rest` goes back in with the record's next save.
  template <class T>
  Engine::Ref<T> LoadState(Engine::JsonRest* rest = nullptr) {
    const Engine::Ref<T> state = Engine::Make<T>();
    const std::string name = state->GetStateName();
    const auto map = [&](const std::string& json) {
      Engine::JsonRest unknown = MapSaved(json, *state, name);
      if (rest) *rest = std::move(unknown);
    };
    return ReadState(name, map) ? state : nullptr;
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

  // Throws like LoadState.
  template <class T>
  std::vector<Engine::Ref<T>> LoadSharedState() {
    std::vector<Engine::Ref<T>> rows;
    const std::string table = T().GetTableName();
    ReadSharedStates(table, [&](const std::string& json) {
      const Engine::Ref<T> row = Engine::Make<T>();
      MapSaved(json, *row, table);
      if (row->GetId().empty()) throw std::runtime_error("the row has no id");
      rows.push_back(row);
    });
    return rows;
  }
  template <class T>
  bool UpdateSharedState(const T& shared) {
    return SaveSharedState(shared, SavedText(shared), SyncStatus::Outdated);
  }
  template <class T>
  bool SyncSharedState(const T& shared) {
    return SaveSharedState(shared, SavedText(shared), SyncStatus::Updated);
  }
  virtual bool SaveSharedState(const std::string& shared, const std::string& sharedId,
                               const std::string& sharedData) = 0;  // came from the server

  // An accepted upload moves what is InProgress to Updated. After every other answer, and after none at all, it has to
  // go back to Outdated before the next upload: else that one's acceptance would count rows as sent that never were.
  virtual int SetSyncStatus(SyncStatus oldStatus, SyncStatus newStatus) = 0;
  virtual SyncUpdates GetOutdatedData() = 0;
  virtual int GetOutdatedData(SyncUpdates& outdated) = 0;  // the player's records alone

  // Another player begins: all that is the player's is again as the game ships it, or nothing has changed. Copies go
  // too. Answers which records and tables that were.
  virtual SyncUpdates ForgetPlayer() = 0;

  virtual bool DeleteSharedState(const ISharedData& shared) = 0;
  virtual bool ClearSharedStateData(const std::string& tableName) = 0;
  virtual std::vector<std::string> GetAllConfigTableNames() = 0;

  // Whether rows may be written out in the log: they hold names and mail addresses.
  virtual bool ShowsData() const = 0;

 protected:
  using MapRow = Engine::FunctionRef<const std::string&>;
  virtual bool ReadState(const std::string& stateId, MapRow map) = 0;
  virtual void ReadSharedState(const ISharedData& shared, MapRow map) = 0;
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
  template <class T>
  static Engine::JsonRest MapSaved(const std::string& json, T& record, const std::string& name) {
    return Engine::FromSavedJson(json, record, [&](const std::string& misfit) { TellMisfit(name, misfit); });
  }
  static void TellMisfit(const std::string& name, const std::string& misfit);

  template <class T>
  std::string SavedText(const T& shared) {
    Engine::JsonRest rest;
    ReadSharedState(shared, [&](const std::string& json) {
      T stored;
      rest = Engine::FromSavedJson(json, stored, [](const std::string&) {});
    });
    return Engine::ToJson(shared, &rest);
  }
};

}  // namespace Quillo
