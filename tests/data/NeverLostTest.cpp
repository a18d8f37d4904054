// What can happen to a player's folder, and what the player still has afterwards: gold, clothes, the outfit, and what
// the server does not know yet. Each case begins with a folder that was played in. The models tell the details; the
// game that players start shows that it opens, and that it holds the same.

#include <fcntl.h>
#include <gtest/gtest.h>
#include <sys/resource.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <fstream>
#include <functional>
#include <numeric>
#include <random>
#include <regex>
#include <thread>

#include "characters/dress/ZunaDressStateModel.h"
#include "data/db/SyncUpdates.h"
#include "data/models/CurrencyStateModel.h"
#include "data/models/LevelStateModel.h"
#include "engine/device/FolderLock.h"
#include "framework/ads/AdSignals.h"
#include "game/record/GameRecordStateModel.h"
#include "tests/data/TestGame.h"

namespace {

using Files = TestStore;
using Hold = std::shared_ptr<void>;  // what lasts until the start is over

struct Launch : TestGame {
  Launch() {
    context.BindShared<Brisel::ZunaStoreUpdateStateSignal, Game::GameRecordStateModel, Brisel::ZunaDressStateModel>();
    record = Get<Game::GameRecordStateModel>();
    dress = Get<Brisel::ZunaDressStateModel>();
  }

  Engine::Ref<Game::GameRecordStateModel> record;
  Engine::Ref<Brisel::ZunaDressStateModel> dress;

  std::string Holds() {
    std::string text = std::to_string(record->Glod()) + " gold, " + record->GetString("album");
    const auto owned = dress->GetState();
    for (const std::string& id : owned->purchasedItemIds) text += ", " + id;
    for (const std::string& id : dress->GetRoleDressItems("zuna|Zuna")) text += ", wears " + id;
    const auto level = Get<Quillo::LevelStateModel>()->GetSharedStateItem("7");
    text += level ? ", level " + std::to_string(level->score) : ", no level";
    return text + ", as " + store->LoadSyncInfo("token") + ", since " + store->LoadSyncInfo("createdDate");
  }
};

void PlayInto() {
  Launch run;
  run.record->SetGlod(5000);
  run.record->SetData("album", std::string(9000, 'x'));  // more than one page of the file
  run.dress->PurchaseItems({"hiphop_dress_006", "skirt_004"}, true);
  run.dress->UpdateRoleDressItems("zuna|Zuna", {"skirt_004", "shoes_001"});
  Quillo::LevelStateData level;
  level.id = "7";
  level.score = 3;
  run.Get<Quillo::LevelStateModel>()->Save(level);
  run.store->SaveSyncInfo("token", "zoe");
  run.store->SaveSyncInfo("createdDate", "monday");
  run.store->Terminate();
}

// Fields of the game's record as another version, a server or an accident leaves them.
std::function<Hold(const Files&)> Field(const std::string& name, const std::string& json) {
  return [=](const Files& files) {
    files.Execute(files.Live(), "UPDATE state SET state_data = json_set(state_data, '$." + name + "', json('" + json +
                                    "')) WHERE state_id = 'GameRecordState'");
    return nullptr;
  };
}

std::function<Hold(const Files&)> Text(const std::string& record, const std::string& text) {
  return [=](const Files& files) {
    files.Execute(files.Live(), "UPDATE state SET state_data = '" + text + "' WHERE state_id = '" + record + "'");
    return nullptr;
  };
}

constexpr std::streamoff PageSize = 4096;

void Destroy(const std::string& file, std::streamoff page) {
  std::fstream bytes(file, std::ios::in | std::ios::out | std::ios::binary);
  bytes.seekp(page * PageSize) << std::string(PageSize, '\xA5');
}

std::function<Hold(const Files&)> DamageOfTable(const std::string& name) {
  return [=](const Files& files) {
    const std::string root =
        files.Query(files.Live(), "SELECT rootpage FROM sqlite_master WHERE name = '" + name + "'", 1);
    Destroy(files.Live(), std::stol(root) - 1);
    return nullptr;
  };
}

// The page where the text lies last.
std::function<Hold(const Files&)> DamageAround(const std::string& text) {
  return [=](const Files& files) {
    const std::size_t place = Engine::ReadFile(files.Live())->rfind(text);
    EXPECT_NE(place, std::string::npos);
    Destroy(files.Live(), static_cast<std::streamoff>(place) / PageSize);
    return nullptr;
  };
}

Hold Upgrade(const Files& files) {
  files.Execute(files.Live(), "UPDATE db_version SET db_version_version = 1");
  return nullptr;
}

Hold Downgrade(const Files& files) {
  files.Execute(files.Live(), "UPDATE db_version SET db_version_version = 99");
  return Field("fromTomorrow", "{\"a\": [1]}")(files);
}

// No file can grow beyond its first page.
Hold FullDisk(const Files& files) {
  Upgrade(files);
  signal(SIGXFSZ, SIG_IGN);
  rlimit usual{};
  getrlimit(RLIMIT_FSIZE, &usual);
  const rlimit tight{PageSize, usual.rlim_max};
  setrlimit(RLIMIT_FSIZE, &tight);
  return Hold(nullptr, [usual](void*) { setrlimit(RLIMIT_FSIZE, &usual); });
}

// As another user's: for the administrator no folder is closed.
Hold ReadOnly(const Files& files) {
  const std::string folder = std::filesystem::path(files.Live()).parent_path();
  chmod(files.Live().c_str(), 0444);
  chmod(folder.c_str(), 0555);
  const uid_t usual = geteuid();
  if (usual == 0) EXPECT_EQ(seteuid(65534), 0);
  EXPECT_THROW(Engine::WriteFile(folder + "/file", ""), std::exception);
  return Hold(nullptr, [=, live = files.Live()](void*) {
    if (usual == 0) EXPECT_EQ(seteuid(usual), 0);
    chmod(folder.c_str(), 0755);
    chmod(live.c_str(), 0644);
  });
}

// Another program holds the file for longer than the game waits.
Hold Locked(const Files& files) {
  const auto other = std::make_shared<Quillo::SqlConnection>(files.Live());
  other->Execute({"BEGIN EXCLUSIVE", {}});
  return other;
}

struct Failure {
  const char* name;
  std::function<Hold(const Files&)> happens;
  const char* logged;
};

const std::vector<Failure>& Failures() {
  static const std::vector<Failure> failures = {
      {"nothing", [](const Files&) { return nullptr; }, "GameDB opens"},
      {"a fraction where a whole number stands", Field("totalTime", "12.5"), "record.totalTime: expected"},
      {"a number that is too large", Field("totalTime", "3000000000"), "record.totalTime: expected"},
      {"no date", Field("dailyTime", "\"\""), "record.dailyTime: expected"},
      {"a text where a number stands", Field("totalSessionNum", "\"many\""), "record.totalSessionNum: expected"},
      {"an object where a list stands", Field("nailAchievementsList", "{}"), "record.nailAchievementsList: expected"},
      {"half a record", Text("GameRecordState", "{\"m_CurGlod\":50"), "cannot read GameRecordState, taking it as"},
      {"no record at all", Text("zunaDressState", "[]"), "cannot read zunaDressState, taking it as"},
      {"half a row that the server also keeps",
       [](const Files& files) {
         files.Execute(files.Live(), "UPDATE level_state SET level_state_data = substr(level_state_data, 1, 9)");
         return nullptr;
       },
       "cannot read 7, taking it as"},
      {"a lock during the read", Locked, "Error in GameRecordStateModel.Load"},
      {"an upgrade", Upgrade, "DB UPDATE DONE to Version"},
      {"an upgrade on a full disk", FullDisk, "goes on with the database it has"},
      {"a newer version before", Downgrade, "vesion =99"},
      {"a folder that cannot be written", ReadOnly, "readonly database"},
      {"the table of records is damaged", DamageOfTable("state"), "rescued 0 rows of state from"},
      {"the version is damaged", DamageOfTable("db_version"), "rescued 16 rows of state from"},
      {"one record is damaged", DamageAround("m_CurGlod"), "cannot read all of"},
      {"clothes are damaged", DamageAround("hiphop_dress_006"), "cannot read all of"},
      {"settings are damaged", DamageOfTable("item_config"), "rescued 16 rows of state from"},
      {"the head is damaged", [](const Files& files) { return Destroy(files.Live(), 0), nullptr; },
       "cannot read all of"},
      {"the file is gone", [](const Files& files) { return std::filesystem::remove(files.Live()), nullptr; },
       "rescued 16 rows of state from"},
  };
  return failures;
}

TEST(NeverLost, WhateverHappensToTheFolder) {
  const int usualWait = std::exchange(Quillo::SqlConnection::waitForLockMs, 1);
  for (const Failure& failure : Failures()) {
    SCOPED_TRACE(failure.name);
    const Lines log;
    const Files files;
    PlayInto();
    const std::string before = Launch().Holds();
    EXPECT_EQ(before.substr(0, 12), "5000 gold, x");
    {
      lines.clear();
      Hold lasting = failure.happens(files);
      Launch run;
      lasting = nullptr;
      EXPECT_TRUE(
          std::ranges::any_of(lines, [&](const std::string& line) { return line.find(failure.logged) != line.npos; }));
      run.record->SetShowHowToPlay(false);  // anything that saves the record
      run.dress->PurchaseItem("skirt_004", true);
      run.dress->Save();
      EXPECT_EQ(run.Holds(), before);
    }
    EXPECT_EQ(Launch().Holds(), before) << "at the next start";
  }
  Quillo::SqlConnection::waitForLockMs = usualWait;
}

// The program as players have it, which plays a script in the folder. Answers its exit code.
class PlayedProgram {
 public:
  PlayedProgram(const Files& files, const std::string& script) : log_(files.folder + ".played") {
    Engine::WriteFile(log_ + ".txt", script);
    const int out = open((log_ + ".log").c_str(), O_CREAT | O_WRONLY | O_CLOEXEC, 0644);
    process_ = fork();
    if (process_ != 0) {
      close(out);
      return;
    }
    dup2(out, 1);
    dup2(out, 2);
    if (setresuid(geteuid(), geteuid(), geteuid()) != 0) _exit(126);
    execl("build/release/velvet-line", "velvet-line", "--offscreen", "--steps", "--seed", "1", "--now",
          "2026-05-01T10:00:00", "--data", files.folder.c_str(), "--script", (log_ + ".txt").c_str(), nullptr);
    _exit(127);
  }

  ~PlayedProgram() {
    for (const char* ending : {".txt", ".log"}) std::filesystem::remove(log_ + ending);
  }

  int Ends() const {
    int status = 0;
    waitpid(process_, &status, 0);
    return WIFEXITED(status) ? WEXITSTATUS(status) : 1000 + WTERMSIG(status);
  }
  std::string Log() const { return *Engine::ReadFile(log_ + ".log"); }

 private:
  std::string log_;
  pid_t process_;
};

constexpr const char* Begin =
    "wait scene CoverPage 20\n"
    "guide over\n"
    "enter DressupHiphop\n"
    "wait scene DressupHiphop 20\n"
    "wait 0.5\n"
    "tap at 683 400\n"
    "wait 3\n"
    "gold 5045\n"
    "fans 77\n"
    "tap item hiphop_dress_006\n"
    "wait 2\n"
    "expect worn hiphop_dress_006\n"
    "quit\n";

// She wears it still, and she can take it off and put it on again without buying it once more. The wait is for the
// message that nothing can be saved.
constexpr const char* GoOn =
    "wait scene CoverPage 60\n"
    "expect earned 5000 77\n"
    "enter DressupHiphop\n"
    "wait scene DressupHiphop 20\n"
    "wait 6\n"
    "tap at 683 400\n"
    "wait 3\n"
    "expect worn hiphop_dress_006\n"
    "tap item hiphop_dress_006\n"
    "expect not worn hiphop_dress_006\n"
    "tap item hiphop_dress_006\n"
    "expect worn hiphop_dress_006\n"
    "expect earned 5000 77\n"
    "quit\n";

TEST(NeverLost, NorInTheGameThatPlayersStart) {
  const Files played;
  const PlayedProgram first(played, Begin);
  ASSERT_EQ(first.Ends(), 0) << first.Log();
  const auto start = [&](const std::function<Hold(const Files&)>& happens, double lasting) {
    const Files files;
    std::filesystem::copy(played.folder + "/DB", files.folder + "/DB");
    std::filesystem::copy(played.folder + "/preferences.json", files.folder);
    Hold hold = happens(files);
    std::error_code closed;  // an administrator's tests go on as somebody who may not even read a game in /root
    if (!std::filesystem::exists(std::filesystem::current_path(), closed)) return;
    const PlayedProgram game(files, GoOn);
    if (lasting > 0) std::this_thread::sleep_for(std::chrono::duration<double>(lasting));
    if (lasting > 0) hold = nullptr;
    const int code = game.Ends();
    hold = nullptr;
    EXPECT_EQ(code, 0) << game.Log();
  };
  for (const Failure& failure : Failures()) {
    SCOPED_TRACE(failure.name);
    const bool locked = failure.logged == std::string("Error in GameRecordStateModel.Load");
    start(failure.happens, locked ? 2.5 : 0);
  }
}

// A play up to a random moment: as a rule one in which something still moves.
std::string Part(const std::string& play, std::minstd_rand& random) {
  std::vector<std::string> lines;
  std::ifstream file("tests/play/" + play + ".txt");
  for (std::string line; std::getline(file, line);)
    if (!line.starts_with("shot") && !line.starts_with("#")) lines.push_back(line + "\n");
  const std::size_t count = 3 + random() % (lines.size() - 3);
  return std::accumulate(lines.begin(), lines.begin() + static_cast<std::ptrdiff_t>(count), std::string()) + "wait " +
         std::to_string(static_cast<double>(random() % 120) / 30) + "\n";
}

// Where the system ends the game without a word, its player has as much as after closing it. But
// for the visit that ends then: when the player was seen last, and that the studio closes behind the player.
// VELVET_KILLS says how often it is tried.
TEST(NeverLost, HowTheGameEndsMakesNoDifference) {
  const char* wanted = std::getenv("VELVET_KILLS");
  std::minstd_rand random(wanted ? std::random_device()() : 1);
  const char* const plays[] = {"contest", "first-cover", "progress", "shop"};
  for (int i = 0; i < (wanted ? std::atoi(wanted) : 4); ++i) {
    const std::string part = Part(plays[i % 4], random);
    SCOPED_TRACE(plays[i % 4] + (":\n" + part));
    const Files killed, closed;
    const PlayedProgram first(killed, part + "die\n"), second(closed, part + "quit\n");
    EXPECT_EQ(first.Ends(), 1000 + SIGKILL) << first.Log();
    EXPECT_EQ(second.Ends(), 0) << second.Log();
    const auto has = [](const Files& files) {
      const std::string records = files.Query(files.Live(), "SELECT state_id, state_data FROM state", 2);
      static const std::regex visit(R"(,?\\"(Last_LevelGame|CoverShoot_RecordTime)\\":\\"\d*\\")");
      return std::regex_replace(records, visit, "");
    };
    EXPECT_EQ(has(killed), has(closed));
  }
}

TEST(NeverLost, WhatOnlyAnotherVersionKnows) {
  const Lines log;
  const Files files;
  PlayInto();
  Downgrade(files);
  Launch().record->SetGlod(6000);
  const std::string saved =
      "SELECT json_extract(state_data, '$.m_CurGlod'), json_extract(state_data, "
      "'$.fromTomorrow') FROM state WHERE state_id = 'GameRecordState'";
  EXPECT_EQ(files.Query(files.Live(), saved, 2), "6000|{\"a\":[1]}\n");
}

// Items come and go, and what another version knows of one stays with it.
TEST(NeverLost, WhatOnlyAnotherVersionKnowsOfAnItem) {
  Quillo::CurrencyStateData record;
  const Engine::JsonRest rest =
      Engine::FromSavedJson(R"({"currencies":[{"type":0,"key":"a","value":1,"new":1},{"type":0,"key":"b","value":2},)"
                            R"({"type":0,"key":"b","value":3,"new":3},{"type":0,"key":"c","value":4,"new":[4]}]})",
                            record, [](const std::string& misfit) { ADD_FAILURE() << misfit; });
  record.currencies.erase(record.currencies.begin());
  record.currencies.back().value = 5;
  EXPECT_EQ(Engine::ToJson(record, &rest),
            R"({"currencies":[{"type":0,"key":"b","value":2},{"type":0,"key":"b","value":3,"new":3},)"
            R"({"type":0,"key":"c","value":5,"new":[4]}]})");
}

TEST(NeverLost, ARecordThatCouldNotBeReadComesBeforeItIsChanged) {
  const Lines log;
  const Files files;
  PlayInto();
  const int usualWait = std::exchange(Quillo::SqlConnection::waitForLockMs, 1);
  {
    Hold lock = Locked(files);
    Launch run;
    EXPECT_NE(run.record->Glod(), 5000);
    lock = nullptr;
    for (int frame = 0; frame < 32; ++frame) run.world.Frame(Engine::TicksPerSecond / 30);
    EXPECT_EQ(run.record->Glod(), 5000);
    run.record->SetGlod(5100);
  }
  EXPECT_EQ(Launch().record->Glod(), 5100);
  Quillo::SqlConnection::waitForLockMs = usualWait;
}

// Another program locks the file when another device's records have just come.
TEST(NeverLost, WhatIsBoughtRightAfterADownload) {
  const Lines log;
  const Files files;
  PlayInto();
  const int usualWait = std::exchange(Quillo::SqlConnection::waitForLockMs, 1);
  {
    Launch run;
    run.store->SyncState("GameRecordState", R"({"m_CurGlod":6000})");
    run.store->SyncState("zunaDressState", R"({"purchasedItemIds":["hat_001"]})");
    Hold lock = Locked(files);
    run.Get<Quillo::SyncStatesSignal>()->Dispatch({"GameRecordState", "zunaDressState"});
    run.record->SetGlod(run.record->Glod() - 40);
    run.dress->PurchaseItem("hat_002");
    lock = nullptr;
    for (int frame = 0; frame < 32; ++frame) run.world.Frame(Engine::TicksPerSecond / 30);
    run.store->SaveUnsaved();
  }
  const Launch next;
  EXPECT_EQ(next.record->Glod(), 5960);
  EXPECT_EQ(next.dress->GetState()->purchasedItemIds, (std::vector<std::string>{"hat_001", "hat_002"}));
  Quillo::SqlConnection::waitForLockMs = usualWait;
}

TEST(NeverLost, OnlyAPlayerWhoIsForgottenLeavesNothingBehind) {
  const Lines log;
  const Files files;
  PlayInto();
  DamageOfTable("item_config")(files);
  Launch();
  Text("GameRecordState", "half a record")(files);
  Launch run;
  const std::filesystem::path folder = std::filesystem::path(files.Live()).parent_path();
  const auto inFolder = [&] {
    std::string names;
    for (const char* name : {"game.db", "lastSound.db", "game.db.unreadable"})
      names += std::filesystem::exists(folder / name) ? "1" : "0";
    return names;
  };
  const std::string kept = "SELECT COUNT(*) FROM state WHERE state_id LIKE '%.unreadable%'";
  EXPECT_EQ(inFolder(), "111");
  EXPECT_EQ(files.Query(files.Live(), kept, 1), "1\n");
  run.store->ForgetPlayer();
  EXPECT_EQ(inFolder(), "110");
  for (const char* file : {"/game.db", "/lastSound.db"}) {
    EXPECT_EQ(files.Query(folder.string() + file, kept, 1), "0\n");
    EXPECT_EQ(files.Query(folder.string() + file, "SELECT DISTINCT state_data FROM state", 1), "{}\n");
  }
}

// Another device may have changed since what comes from the copy.
TEST(NeverLost, TheServerIsAskedForWhatOnlyACopyHad) {
  const std::string sent = R"({"state/GameRecordState":1,"state/socialState":2})";
  const struct {
    std::function<Hold(const Files&)> happens;
    std::string since, sent;
  } cases[] = {{[](const Files&) { return nullptr; }, "monday", sent},
               {Text("GameRecordState", "half a record"), "", R"({"state/socialState":2})"},
               {DamageOfTable("state"), "", "{}"}};
  for (const auto& test : cases) {
    const Lines log;
    const Files files;
    PlayInto();
    Launch().store->SaveSyncInfo("lastStateUpdate", "monday");
    Launch().store->SaveSyncInfo("sentRecords", sent);
    Launch();
    test.happens(files);
    const Launch run;
    EXPECT_EQ(run.store->LoadSyncInfo("lastStateUpdate"), test.since);
    EXPECT_EQ(run.store->LoadSyncInfo("sentRecords"), test.sent);
  }
}

TEST(NeverLost, WhatCannotBeReadIsKept) {
  const Lines log;
  const Files files;
  PlayInto();
  std::filesystem::remove(std::filesystem::path(files.Live()).parent_path() / "lastSound.db");
  Text("GameRecordState", "half a record")(files);
  Launch().record->SetGlod(7);
  Launch().record->SetGlod(8);
  EXPECT_EQ(files.Query(files.Live(), "SELECT state_id, state_sync FROM state WHERE state_data = 'half a record'", 2),
            "GameRecordState.unreadable1|3\n");
}

TEST(NeverLost, TwoGamesDoNotShareAFolder) {
  const Files files;
  {
    const Engine::FolderLock first(files.folder, 0);
    EXPECT_FALSE(first.IsTakenByOther());
    EXPECT_TRUE(Engine::FolderLock(files.folder, 0).IsTakenByOther());
    EXPECT_FALSE(Engine::FolderLock(files.folder + "/another", 0).IsTakenByOther());
  }
  EXPECT_FALSE(Engine::FolderLock(files.folder, 0).IsTakenByOther());
}

// Reads that looked through an object for each of its members would not end.
TEST(NeverLost, LargeObjectsAreReadAtOnce) {
  std::string text = "{\"roleDressItemIds\":{\"a\":[]";
  for (int i = 0; i < 30'000; ++i) text += ",\"" + std::to_string(i) + "\":[]";
  text += "}}";
  Brisel::ZunaDressStateData record;
  Engine::FromJson(text, record);
  EXPECT_EQ(record.roleDressItemIds.size(), 30'001u);
  EXPECT_EQ(Engine::JsonNode::Parse(text)["roleDressItemIds"].Members().size(), 30'001u);
  EXPECT_EQ(Quillo::DataElement::Parse(text)["roleDressItemIds"]->Count(), 30'001);
}

}  // namespace
