#pragma once

// Keeps one record of the player, which lives in one row of the local store. A game's model derives from it:
//
//   class GoldModel : public StateModel<GoldData> {
//    public:
//     bool Earn(int gold) { _data->gold += gold; return Save(); }
//   };

#include <algorithm>

#include "data/db/IGameDB.h"
#include "data/models/ModelName.h"
#include "engine/device/Console.h"
#include "engine/wiring/Injector.h"
#include "kernel/signals/SyncSignals.h"
#include "kernel/wiring/IRoutineRunner.h"

namespace Quillo {

template <class T>
class StateModel : public Engine::Shared {
 public:
  void Wire(Engine::Injector& from) override { from.Into(_gameDB, syncStateSignal, routineRunner); }
  void SetUp() override { Init(); }

  virtual void Init() {
    _class = ModelName(*this);
    Engine::Log("Name is " + _class);
    Load();
    ValidateInit();
    syncStateSignal->Add(this, &StateModel::OnStateSync);
  }

  // Without a row, or with one that cannot be read, the model goes on with the record it has, or else with a new one.
  // False when the store does not answer; then it is asked again until it does.
  bool Load() {
    _isRead = false;
    try {
      Engine::JsonRest rest;
      const Engine::Ref<T> loaded = _gameDB->template LoadState<T>(&rest);
      Engine::Log(loaded ? "LOAD STATE (" + _class + ") " + Engine::ClassName(typeid(T))
                         : "Loaded empty data for : " + _class);
      if (loaded) {
        _data = loaded;
        _rest = std::move(rest);
      }
      _isRead = true;
    } catch (const std::exception& error) {
      Engine::LogError("Error in " + _class + ".Load: - " + error.what());
      if (!std::exchange(_isWaiting, true)) routineRunner->StartCoroutine(ReadSoon());
    }
    if (!_data) _data = Engine::Make<T>();
    OnLoaded();
    return _isRead;
  }
  virtual bool ValidateInit() { return true; }

  // The record stays as it is in memory when this fails, and the store saves it as soon as it can. What the store holds
  // is never saved over unread: as long as it did not answer, each save reads first, and what it has then replaces the
  // record.
  bool Save() {
    if (!_isRead) {
      _before = _data;
      if (!Load()) return false;
      if (_data != _before) {
        PerformAfterSync();
        return false;
      }
    }
    return _gameDB->UpdateState(_data->GetStateName(), Engine::ToJson(*_data, &_rest));
  }

  // For changes that belong together, in this record and in others.
  void SaveTogether(Engine::FunctionRef<> changes) { _gameDB->SaveTogether(changes); }

  Engine::Ref<T> GetState() const { return Engine::Make<T>(*_data); }  // a copy

 protected:
  // Runs after every load, the first one and each that follows a sync. What a model builds out of its record belongs
  // here: else it would write its old state over the server's.
  virtual void OnLoaded() {}

  virtual void PerformAfterSync() {}

  void OnStateSync(const std::vector<std::string>& affectedStateIds) {
    if (std::ranges::find(affectedStateIds, T().GetStateName()) == affectedStateIds.end()) return;
    Load();
    PerformAfterSync();
  }

  Engine::Ref<IGameDB> _gameDB;
  Engine::Ref<SyncStatesSignal> syncStateSignal;
  Engine::Ref<IRoutineRunner> routineRunner;
  std::string _class;
  Engine::Ref<T> _data;

 private:
  // What is changed before the record is there cannot be kept, so it has to come as soon as it can.
  Engine::Routine ReadSoon() {
    while (!_isRead) {
      co_await Engine::RealSeconds(1);
      if (!_isRead && Load()) PerformAfterSync();
    }
    _isWaiting = false;
  }

  bool _isRead = false;  // whether the store has answered
  bool _isWaiting = false;
  Engine::JsonRest _rest;  // what another version saved with the record
  Engine::Ref<T> _before;  // who was changing it when it was replaced may still hold it
};

}  // namespace Quillo
