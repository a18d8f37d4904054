#include <gtest/gtest.h>
#include <signal.h>
#include <sys/wait.h>

#include <thread>

#include "data/db/GameDB.h"
#include "data/db/SyncUpdates.h"
#include "data/models/LevelStateModel.h"
#include "data/records/StateRawData.h"
#include "tests/data/TestStore.h"
#include "tests/engine/Lines.h"

using namespace Quillo;

namespace {

const std::string Odd = "{\"name\":\"l'été \\\"x\\\"\",\n\r\n\"face\":\"\xF0\x9F\x92\x84\"}";

std::string States() { return "SELECT state_id, state_data, state_sync FROM state ORDER BY state_id"; }

TEST(GameDB, StartsFromTheShippedCopyAndKeepsWhatWasSaved) {
  const Lines log;
  const TestStore files;
  EXPECT_TRUE(files.Start()->UpdateState("currencyState", Odd));
  EXPECT_FALSE(files.Start()->UpdateState("noSuchState", "{}"));
  const std::string saved = files.Query(files.Live(), States(), 3);
  EXPECT_NE(saved.find("currencyState|" + Odd + "|1\n"), std::string::npos);

  // An older or equal shipped copy changes nothing, whatever it holds.
  files.Execute(files.Shipped(), "UPDATE state SET state_data = 'new'");
  files.Start();
  EXPECT_EQ(files.Query(files.Live(), States(), 3), saved);
}

TEST(GameDB, WithoutAnyDatabaseTheStartFails) {
  const Lines log;
  const TestStore files;
  std::filesystem::remove(files.Shipped());
  EXPECT_THROW(files.Start(), std::runtime_error);
}

// An installed game: the player's records are odd, and a newer shipped copy with a new record and setting waits.
struct Installed : TestStore {
  Installed() {
    Start()->UpdateState("currencyState", Odd);
    Start()->SyncState("socialState", "{\"playerName\":\"Zoe\"}");
    for (const char* key : {"token", "configVersion", "lastConfigUpdate"}) Start()->SaveSyncInfo(key, "old");
    Execute(Live(), "UPDATE state SET state_data = '{\"lost\":1}' WHERE state_id = 'matchState'");
    records = Query(Live(), States(), 3);
    Execute(Shipped(), "UPDATE db_version SET db_version_version = 9");
    Execute(Shipped(), "INSERT INTO state VALUES ('newState', '{}', 0)");
    Execute(Shipped(), "INSERT INTO text_config VALUES ('hello', '{}')");
  }

  void ExpectUpgraded() const {
    EXPECT_EQ(Query(Live(),
                    "SELECT state_id, state_data, state_sync FROM state WHERE state_id != 'newState' "
                    "ORDER BY state_id",
                    3),
              records);
    EXPECT_EQ(Query(Live(), "SELECT state_data FROM state WHERE state_id = 'newState'", 1), "{}\n");
    EXPECT_EQ(Query(Live(), "SELECT text_config_id FROM text_config", 1), "hello\n");
    EXPECT_EQ(Query(Live(), "SELECT db_version_version FROM db_version", 1), "9\n");
    EXPECT_EQ(Query(Live(), "SELECT sync_info_key FROM sync_info WHERE sync_info_value = 'old'", 1), "token\n")
        << "the server sends only settings that are newer than the file says";
  }

  std::string records;
};

TEST(GameDB, NewShippedRowsComeWithTheVersionAndThePlayersRecordsStay) {
  const Lines log;
  const Installed files;
  files.Start();
  files.ExpectUpgraded();

  files.Execute(files.Live(), "UPDATE text_config SET text_config_id = 'changed'");
  files.Start();
  EXPECT_EQ(files.Query(files.Live(), "SELECT text_config_id FROM text_config", 1), "changed\n");
  files.Start(R"({"forceReset": true})");
  files.ExpectUpgraded();
}

int linesToLive;

// Starts the game in a process of its own and kills it, before its nth log line or after so many microseconds.
bool StartAndKill(int line, int microseconds) {
  const pid_t game = fork();
  if (game == 0) {
    linesToLive = line;
    Engine::SetLogWriter([](const std::string&) {
      if (linesToLive-- == 0) kill(getpid(), SIGKILL);
    });
    try {
      TestStore::Start();
    } catch (...) {
      _exit(1);
    }
    _exit(0);
  }
  if (microseconds > 0) {
    usleep(microseconds);
    kill(game, SIGKILL);
  }
  int status = 0;
  waitpid(game, &status, 0);
  EXPECT_TRUE(WIFSIGNALED(status) || WEXITSTATUS(status) == 0);
  return WIFSIGNALED(status);
}

TEST(GameDB, AnUpgradeThatIsKilledAnywhereLosesNothing) {
  const Lines log;
  const Installed files;
  const std::string old = *Engine::ReadFile(files.Live());
  const auto startAfterKills = [&](std::initializer_list<std::pair<int, int>> kills) {
    std::filesystem::remove_all(std::filesystem::path(files.Live()).parent_path());
    Engine::WriteFile(files.Live(), old);
    bool killed = false;
    for (const auto& [line, microseconds] : kills) killed = StartAndKill(line, microseconds);
    EXPECT_TRUE(Engine::Exists(files.Live()));
    files.Start();
    files.ExpectUpgraded();
    return killed;
  };

  int steps = 0;
  while (startAfterKills({{steps, 0}})) ++steps;
  EXPECT_GT(steps, 7);
  for (int microseconds = 500; microseconds < 15'000; microseconds += 1000)
    startAfterKills({{-1, microseconds}, {-1, microseconds / 2}});
}

TEST(GameDB, AnUnreadableFileGivesWayToTheShippedCopyAndIsKept) {
  const Lines log;
  const TestStore files;
  for (const char* kept : {".unreadable", ".unreadable2"}) {
    Engine::WriteFile(files.Live(), std::string("no database ") + kept);
    const auto store = files.Start();
    EXPECT_TRUE(store->UpdateState("currencyState", "{}"));
    EXPECT_EQ(Engine::ReadFile(files.Live() + kept), std::string("no database ") + kept);
  }
}

TEST(GameDB, ALockedFileIsWaitedForAndNeverReplaced) {
  const Lines log;
  const Installed files;
  SqlConnection other(files.Live());
  other.Execute({"BEGIN EXCLUSIVE", {}});
  std::thread end([&] {
    usleep(1'300'000);
    other.Execute({"COMMIT", {}});
  });
  const auto store = files.Start();
  EXPECT_TRUE(store->SyncState("socialState", "{\"playerName\":\"Zoe\"}"));
  end.join();
  EXPECT_FALSE(Engine::Exists(files.Live() + ".unreadable"));
  files.Start();
  files.ExpectUpgraded();
}

TEST(GameDB, InAFolderWithoutLocksEverythingIsKept) {
  const Lines log;
  const TestStore files;
  files.Start();
  SqlConnection other(files.Live());
  other.Execute({"BEGIN EXCLUSIVE", {}});
  Engine::TheDevice().hasLocks = false;
  EXPECT_TRUE(files.Start()->UpdateState("currencyState", Odd));
  EXPECT_NE(files.Query(files.Live(), States(), 3).find(Odd), std::string::npos);
}

TEST(GameDB, WhatIsDoneAtOnceIsKeptTogether) {
  const Lines log;
  const TestStore files;
  const auto store = files.Start();
  const auto change = [&](const std::string& value, bool breaks) {
    return store->AtOnce([&] {
      store->UpdateState("currencyState", value);
      store->UpdateState("noSuchState", "{}");  // costs nothing but itself
      if (breaks) throw std::runtime_error("in the middle");
      store->SaveSyncInfo("createdDate", value);
    });
  };
  const auto expectKept = [&] {
    EXPECT_EQ(files.Query(files.Live(), "SELECT state_data FROM state WHERE state_id = 'currencyState'", 1),
              Odd + "\n");
    EXPECT_EQ(store->LoadSyncInfo("createdDate"), Odd);
  };
  for (const bool breaks : {false, true}) {
    EXPECT_EQ(change(breaks ? "{}" : Odd, breaks), !breaks);
    expectKept();
  }
  EXPECT_TRUE(store->AtOnce([&] { EXPECT_TRUE(change(Odd, false)); }));
  EXPECT_FALSE(store->AtOnce([&] {
    change("{}", false);
    change("{}", true);
    store->UpdateState("currencyState", "{}");
  }));
  expectKept();

  // One of the changes finds no room.
  files.Execute(files.Live(),
                "CREATE TRIGGER full BEFORE UPDATE ON state WHEN new.state_id = 'socialState' "
                "BEGIN SELECT RAISE(FAIL, 'full'); END");
  EXPECT_FALSE(store->AtOnce([&] {
    change("{}", false);
    store->UpdateState("socialState", "{}");
    store->SaveSyncInfo("createdDate", "{}");
  }));
  expectKept();
}

// The disk is full for clothes alone, but nobody gets them without their price, nor pays without getting them.
TEST(GameDB, WhatFoundNoRoomIsSavedLaterWithAllThatBelongsToIt) {
  const Lines log;
  const TestStore files;
  const auto saved = [&] {
    return files.Query(files.Live(),
                       "SELECT group_concat(state_data || state_sync, ' ') FROM (SELECT * FROM state WHERE state_id IN "
                       "('currencyState', 'inventoryState') ORDER BY state_id)",
                       1);
  };
  enum Chance { NextSave, Retry, Sync, End };
  for (const Chance chance : {NextSave, Retry, Sync, End}) {
    SCOPED_TRACE(chance);
    const auto store = files.Start();
    store->SaveTogether([&] {
      EXPECT_TRUE(store->SyncState("currencyState", "{}"));
      EXPECT_TRUE(store->SyncState("inventoryState", "{}"));
    });
    const std::string before = saved();
    files.Execute(files.Live(),
                  "CREATE TRIGGER full BEFORE UPDATE ON state WHEN new.state_id = 'inventoryState' "
                  "BEGIN SELECT RAISE(FAIL, 'full'); END");
    store->SaveTogether([&] {
      store->UpdateState("currencyState", "1");
      store->SaveTogether([&] { store->UpdateState("inventoryState", "{\"a\":1}"); });
      store->UpdateState("currencyState", "{\"a\":2}");
    });
    EXPECT_FALSE(store->UpdateState("socialState", "{\"a\":3}"));
    EXPECT_EQ(saved(), before);
    files.Execute(files.Live(), "DROP TRIGGER full");
    if (chance == NextSave) EXPECT_TRUE(store->UpdateState("socialState", "{}"));
    if (chance == Retry) store->SaveUnsaved();
    if (chance == Sync) store->AtOnce([&] { EXPECT_EQ(store->GetOutdatedData().playerData.size(), 3u); });
    if (chance == End) store->Terminate();
    EXPECT_EQ(saved(), chance == Sync ? "{\"a\":2}2 {\"a\":1}2\n" : "{\"a\":2}1 {\"a\":1}1\n");
  }
}

TEST(GameDB, NothingUnsentIsEverMarkedAsSent) {
  const Lines log;
  const TestStore files;
  auto store = files.Start();
  const auto status = [&] {
    return files.Query(files.Live(),
                       "SELECT state_sync, level_state_sync FROM state, level_state WHERE state_id = 'currencyState'",
                       2);
  };
  const auto save = [&](int value) {
    LevelStateData level;
    level.id = "7";
    level.score = value;
    store->UpdateState("currencyState", "{\"score\":" + std::to_string(value) + "}");
    store->UpdateSharedState(level);
  };
  const auto collect = [&] {  // one record of the player and one row of a shared table
    const SyncUpdates updates = store->GetOutdatedData();
    std::string text;
    const auto score = [](const std::string& row) { return DataElement::Parse(row)["score"].To<std::string>(); };
    for (const auto& [id, json] : updates.playerData) text += id + "=" + score(json);
    for (const auto& [table, rows] : updates.listStateData)
      for (const std::string& row : rows) text += " " + table + "=" + score(row);
    return text;
  };

  save(1);
  EXPECT_EQ(collect(), "currencyState=1 level_state=1");
  EXPECT_EQ(status(), "2|2\n");
  EXPECT_EQ(collect(), "");

  save(2);  // while the first one is on its way
  store->SetSyncStatus(SyncStatus::InProgress, SyncStatus::Updated);
  EXPECT_EQ(collect(), "currencyState=2 level_state=2");

  store->SetSyncStatus(SyncStatus::InProgress, SyncStatus::Outdated);  // refused
  EXPECT_EQ(collect(), "currencyState=2 level_state=2");

  store = files.Start();  // no answer came
  EXPECT_EQ(collect(), "currencyState=2 level_state=2");
  store->SetSyncStatus(SyncStatus::InProgress, SyncStatus::Updated);
  EXPECT_EQ(status(), "0|0\n");
}

TEST(GameDB, NamesFromOutsideDoNoHarm) {
  const Lines log;
  const TestStore files;
  const auto store = files.Start();
  const std::string before = files.Query(files.Live(), States(), 3);
  for (const char* table :
       {"state", "sync_info", "sqlite_master", "level_state; DROP TABLE state", "\"", "", "no_state"}) {
    EXPECT_FALSE(store->SaveSharedState(table, "currencyState", "{}")) << table;
    EXPECT_FALSE(store->SaveConfig(table, "currencyState", "{}")) << table;
  }
  EXPECT_EQ(files.Query(files.Live(), States(), 3), before);

  const std::string id = "it's \"me\"; --";
  EXPECT_TRUE(store->SaveSharedState("level_state", id, "{}"));
  EXPECT_TRUE(store->SaveSharedState("level_state", id, "{\"id\":1}"));
  EXPECT_EQ(files.Query(files.Live(), "SELECT * FROM level_state", 3), id + "|{\"id\":1}|0\n");
  EXPECT_TRUE(store->GetOutdatedData().listStateData.empty());  // it came from the server
  EXPECT_TRUE(store->SaveConfig("text_config", id, "{}"));
}

TEST(GameDB, TokensAndPersonalDataStayOutOfTheLog) {
  const Lines log;
  const TestStore files;
  for (const bool debugBuild : {false, true}) {
    Engine::TheDevice().debugBuild = debugBuild;
    lines.clear();
    const auto store = files.Start(R"({"debugQueries": true})");
    store->SaveSyncInfo("token", "s3cret");
    EXPECT_EQ(store->LoadSyncInfo("token"), "s3cret");
    store->UpdateState("socialState", "{\"email\":\"zoe@home\"}");
    std::string all;
    for (const std::string& line : lines) all += line + "\n";
    EXPECT_EQ(all.find("s3cret"), std::string::npos);
    EXPECT_EQ(all.find("zoe@home") != std::string::npos, debugBuild);
  }
  EXPECT_EQ(files.Start()->LoadSyncInfo("noSuchKey"), "");
  EXPECT_FALSE(files.Start()->SaveSyncInfo("noSuchKey", "1"));
}

TEST(GameDB, ToolsEditTheShippedFileInTheEditorOnly) {
  const Lines log;
  const TestStore files;
  const auto store = Engine::Make<GameDB>();
  EXPECT_THROW(store->InitLocalDB(), std::exception);
  Engine::TheDevice().platform = Engine::Platform::WindowsEditor;
  store->InitLocalDB();
  Engine::TheDevice().platform = Engine::Platform::Android;
  StateRawData row("ownState");
  EXPECT_TRUE(store->SaveStateRawData("state", row));
  row.ID = "renamedState";
  row.RawData = "{\"a\":1}";
  EXPECT_TRUE(store->SaveStateRawData("state", row));
  EXPECT_EQ(store->LoadStateRawData().back().ID, "renamedState");
  EXPECT_THROW(store->DeleteStateRawData("state", "renamedState"), std::exception);

  Engine::TheDevice().platform = Engine::Platform::WindowsEditor;
  EXPECT_TRUE(store->DeleteStateRawData("state", "renamedState"));
  EXPECT_FALSE(store->DeleteStateRawData("state", "renamedState"));
  EXPECT_FALSE(store->DeleteAllConfigs("no_config"));
  const auto version = [&] {
    return std::stoi(files.Query(files.Shipped(), "SELECT db_version_version FROM db_version", 1));
  };
  const int before = version();
  store->IncrementLocalDBVersion();
  EXPECT_EQ(version(), before + 1);
}

}  // namespace
