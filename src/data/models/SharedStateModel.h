#pragma once

// Keeps all rows of one table that the server also keeps. Who holds a row keeps it while a save or a sync replaces it.

#include <algorithm>

#include "data/db/IGameDB.h"
#include "data/models/ModelName.h"
#include "engine/device/Console.h"
#include "engine/wiring/Injector.h"
#include "kernel/signals/SyncSignals.h"

namespace Quillo {

template <class T>
class SharedStateModel : public Engine::Shared {
 public:
  using Rows = std::vector<Engine::Ref<T>>;

  void Wire(Engine::Injector& from) override { from.Into(_gameDB, syncSharedStateSignal); }
  void SetUp() override { Init(); }

  void Init() {
    _class = ModelName(*this);
    _gameDB->RegisterAndInitSharedState(T().GetTableName());
    Load();
    ValidateInit();
    syncSharedStateSignal->Add(this, &SharedStateModel::OnSharedStateSync);
  }
  const std::string& Tag() const { return _class; }

  // False when the store does not answer; the rows stay as they were.
  bool Load() {
    _isRead = false;
    try {
      _sharedStateItems = _gameDB->template LoadSharedState<T>();
      _isRead = true;
    } catch (const std::exception& error) {
      Engine::LogError("Error in " + _class + ".Load: - " + error.what());
      return false;
    }
    std::string text =
        "LOAD SHAREDSTATE (" + _class + ") got " + std::to_string(_sharedStateItems.size()) + " sharedStates:";
    if (_gameDB->ShowsData())
      for (const Engine::Ref<T>& row : _sharedStateItems) text += "\n" + row->ToLogString();
    Engine::Log(text);
    OnLoaded();
    return true;
  }
  virtual bool ValidateInit() { return true; }

  // Never over a row that was not read.
  bool Save(const T& shared) {
    if (!_isRead && (!Load() || Find(shared.GetId()))) return false;
    const bool saved = _gameDB->UpdateSharedState(shared);
    if (saved) Load();
    return saved;
  }

  bool DeleteSharedState(const Engine::Ref<T>& shared) {
    std::erase(_sharedStateItems, shared);
    return _gameDB->DeleteSharedState(*shared);
  }
  void OnClearSharedState() {
    _sharedStateItems.clear();
    _gameDB->ClearSharedStateData(T().GetTableName());
  }

  // Copies of all rows, or of the first with that id.
  Rows GetAllSharedState() const {
    Rows copies;
    for (const Engine::Ref<T>& row : _sharedStateItems) copies.push_back(Engine::Make<T>(*row));
    return copies;
  }
  virtual Engine::Ref<T> GetSharedStateItem(const std::string& id) const {
    const Engine::Ref<T> row = Find(id);
    return row ? Engine::Make<T>(*row) : nullptr;
  }

 protected:
  virtual void OnLoaded() {}  // runs after every load; what is built out of the rows belongs here
  virtual bool ValidateAfterSync() { return true; }

  void OnSharedStateSync(const std::vector<std::string>& affectedTables) {
    if (std::ranges::find(affectedTables, T().GetTableName()) == affectedTables.end()) return;
    Load();
    ValidateAfterSync();
  }

  // The row itself, or none.
  Engine::Ref<T> Find(const std::string& id) const {
    const auto row = std::ranges::find_if(_sharedStateItems, [&](const auto& item) { return item->GetId() == id; });
    return row == _sharedStateItems.end() ? nullptr : *row;
  }

  Engine::Ref<IGameDB> _gameDB;
  Engine::Ref<SyncSharedStateSignal> syncSharedStateSignal;
  std::string _class;
  Rows _sharedStateItems;

 private:
  bool _isRead = false;
};

}  // namespace Quillo
