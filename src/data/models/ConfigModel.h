#pragma once

// Keeps all rows of one table of settings, which the server may change while the game runs.

#include <algorithm>

#include "data/db/IGameDB.h"
#include "data/models/ModelName.h"
#include "engine/device/Console.h"
#include "engine/wiring/Injector.h"
#include "kernel/logging/Debugger.h"
#include "kernel/signals/SyncSignals.h"

namespace Quillo {

template <class T>
class ConfigModel : public Engine::Shared {
 public:
  using Rows = std::vector<Engine::Ref<T>>;

  void Wire(Engine::Injector& from) override { from.Into(_gameDB, syncConfigsSignal); }
  void SetUp() override { Init(); }

  void Init() {
    _class = ModelName(*this);
    _loggerModule = RegisterLoggerModule(_class);
    Load();
    syncConfigsSignal->Add(this, &ConfigModel::OnConfigSync);
  }

  bool Load() {
    _configs = _gameDB->template LoadConfig<T>();
    const std::string count = std::to_string(_configs.size()), most = std::to_string(_maxLogItems);
    std::string text = "LOAD CONFIG (" + _class + ") got " + count + " configs:";
    for (std::size_t i = 0; i < std::min(_configs.size(), _maxLogItems); ++i) text += "\n" + _configs[i]->ToLogString();
    if (_configs.size() > _maxLogItems)
      text += "\n.... (Reached maximum items to display. Displayed " + most + " items out of " + count + ")";
    Engine::Log(text);
    return true;
  }

  // Copies of all rows, or of the first with that id, which has to be there.
  Rows GetAllConfigs() const {
    Rows copies;
    for (const Engine::Ref<T>& row : _configs) copies.push_back(Engine::Make<T>(*row));
    return copies;
  }
  Engine::Ref<T> GetConfig(const std::string& id) const {
    const Engine::Ref<T> row = Find(id);
    Debugger::Assert(row != nullptr, _class + ".GetConfig(id) - Request for config data with illegal id: " + id);
    return CopyOf(row);
  }

 protected:
  // The first row that fits, or none.
  template <class Fits>
  Engine::Ref<T> FindIf(Fits fits) const {
    const auto row = std::ranges::find_if(_configs, [&](const Engine::Ref<T>& config) { return fits(*config); });
    return row == _configs.end() ? nullptr : *row;
  }
  Engine::Ref<T> Find(const std::string& id) const {
    return FindIf([&](const T& config) { return config.GetId() == id; });
  }
  static Engine::Ref<T> CopyOf(const Engine::Ref<T>& row) { return row ? Engine::Make<T>(*row) : nullptr; }

  // For questions about single fields. An id that no row has is a mistake in the tables: it is logged, and a new
  // record's values answer.
  Engine::Ref<T> Row(const std::string& id) const {
    const Engine::Ref<T> row = Find(id);
    if (row) return row;
    Engine::LogError(_class + " has no row \"" + id + "\"");
    return Engine::Make<T>();
  }

  // Rows of one index keep the order of the table.
  static Rows SortedByIndex(Rows rows) {
    std::ranges::stable_sort(rows, {}, [](const Engine::Ref<T>& row) { return row->index; });
    return rows;
  }

  void OnConfigSync(const std::vector<std::string>& affectedTables) {
    if (std::ranges::find(affectedTables, T().GetTableName()) != affectedTables.end()) Load();
  }

  Engine::Ref<IGameDB> _gameDB;
  Engine::Ref<SyncConfigsSignal> syncConfigsSignal;
  std::string _class;
  int _loggerModule = 0;
  Rows _configs;
  static constexpr std::size_t _maxLogItems = 25;
};

}  // namespace Quillo
