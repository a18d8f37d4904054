// What it costs to save a record of 20 KB, beside the bare steps that any such save needs: open the file, update one
// row, close. In memory and on the disk, whose write dominates there.

#include <benchmark/benchmark.h>
#include <sqlite3.h>

#include "data/models/SettingsStateModel.h"
#include "tests/data/TestStore.h"

namespace {

using namespace Quillo;

// Adds properties named item0, item1 and so on until the text reaches 20,000 bytes. The whole
// record is written out again for each one, which is slow, so callers do it outside the timing.
SettingsStateData Record() {
  SettingsStateData record;
  while (Engine::ToJson(record).size() < 20'000)
    record.properties.push_back({"item" + std::to_string(record.properties.size()), PropertyType::Int, "1"});
  return record;
}

void SaveRecord(benchmark::State& state) {
  // Swallows the log, so that writing it is not part of the time.
  Engine::SetLogWriter([](const std::string&) {});
  const TestStore files;
  const auto store = TestStore::Start();
  const SettingsStateData record = Record();
  // Turning the record into JSON is timed here as part of saving; the bare update prepares its
  // text once beforehand.
  for (auto _ : state)
    if (!store->UpdateState("settingsState", Engine::ToJson(record))) state.SkipWithError("not saved");
}
BENCHMARK(SaveRecord)->Unit(benchmark::kMicrosecond);

void BareUpdate(benchmark::State& state) {
  Engine::SetLogWriter([](const std::string&) {});
  const TestStore files;
  // Starting the store once leaves the database that the loop opens by its path.
  TestStore::Start();
  const std::string path = files.Live(), json = Engine::ToJson(Record());
  for (auto _ : state) {
    sqlite3* database = nullptr;
    sqlite3_stmt* statement = nullptr;
    sqlite3_open_v2(path.c_str(), &database, SQLITE_OPEN_READWRITE, nullptr);
    sqlite3_busy_timeout(database, 1000);
    // This setting belongs to the connection, so it must be repeated after each opening.
    sqlite3_exec(database, "PRAGMA synchronous = FULL", nullptr, nullptr, nullptr);
    sqlite3_prepare_v2(database, "UPDATE state SET state_data = ?, state_sync = 1 WHERE state_id = 'settingsState'", -1,
                       &statement, nullptr);
    // SQLite does not copy a text bound as static; it must live until the statement is finalized,
    // and this one outlives the loop.
    sqlite3_bind_text(statement, 1, json.data(), static_cast<int>(json.size()), SQLITE_STATIC);
    if (sqlite3_step(statement) != SQLITE_DONE) state.SkipWithError("not saved");
    // Must come before the close, which refuses while a statement is still open.
    sqlite3_finalize(statement);
    sqlite3_close(database);
  }
}
BENCHMARK(BareUpdate)->Unit(benchmark::kMicrosecond);

void StartStore(benchmark::State& state) {
  Engine::SetLogWriter([](const std::string&) {});
  const TestStore files;
  // The first start is not timed, so the loop measures starting on files that are already there.
  TestStore::Start();
  for (auto _ : state) TestStore::Start();
}
BENCHMARK(StartStore)->Unit(benchmark::kMicrosecond);

}  // namespace
