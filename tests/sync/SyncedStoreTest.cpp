// What the server's answers bring into the store, and how another player takes over: two devices and what the server
// knows, without a network in between.

#include <gtest/gtest.h>

#include <algorithm>
#include <memory>
#include <optional>
#include <random>
#include <set>

#include "Rooms.h"
#include "characters/dress/ZunaDressStateModel.h"
#include "data/models/LevelStateModel.h"
#include "engine/device/Preferences.h"
#include "engine/world/RunState.h"
#include "framework/ads/AdSignals.h"
#include "game/record/GameRecordStateModel.h"
#include "server/Players.h"
#include "sync/PlayerChange.h"
#include "sync/SentRecords.h"
#include "sync/SyncAnswer.h"
#include "sync/SyncInfo.h"
#include "sync/SyncedStore.h"
#include "tests/data/TestGame.h"

using namespace Quillo;

namespace {

constexpr const char* Gold = "Character_goldNum";
constexpr const char* Zuna = "zuna|Zuna";
constexpr int FirstGold = 600;

// One run of the game on one device.
struct Launch : TestGame {
  explicit Launch(Server::Players& server) : server(server) {
    context.BindShared<Brisel::ZunaStoreUpdateStateSignal, Game::GameRecordStateModel, Brisel::ZunaDressStateModel>();
    record = Get<Game::GameRecordStateModel>();
    dress = Get<Brisel::ZunaDressStateModel>();
    player.Compare();
  }

  int GetGold() { return record->GetOrSetInt(Gold, FirstGold); }
  void Earn(int gold) { record->SetData(Gold, GetGold() + gold); }

  SyncAnswer Ask(const std::string& method, const std::vector<std::string>& path, const std::string& body = "") {
    const Server::Question question{method,
                                    path,
                                    {{"playerId", PlayerChange::PlayerId()},
                                     {"type", "PlayServices"},
                                     {"id", account},
                                     {"lastStateUpdate", store->LoadSyncInfo(SyncInfo::LastStateUpdate)},
                                     {"lastSharedUpdate", store->LoadSyncInfo(SyncInfo::LastSharedStateUpdate)}},
                                    store->LoadSyncInfo(SyncInfo::Token),
                                    body};
    return SyncAnswer::Read(server.Ask(question).text).value_or(SyncAnswer());
  }
  void Tell(const SyncedStore::News& news) {
    if (!news.shared.empty()) Get<SyncSharedStateSignal>()->Dispatch(news.shared);
    if (!news.states.empty()) Get<SyncStatesSignal>()->Dispatch(news.states);
  }
  void Connect() {
    const SyncAnswer login = Ask("POST", {"players", "login"});
    if (!login.playerId) return GoOnAs(PlayerChange::NewPlayer);
    const std::string id = *login.playerId;
    ASSERT_TRUE(player.Is(id) && player.LetIn(id, *login.token));
    const SyncAnswer answer = Ask("GET", {"players", id});
    if (!player.BeganAt(*answer.createdDate)) return GoOnAs(PlayerChange::NewPlayer);
    const auto news = synced.Take(answer);
    ASSERT_TRUE(news);
    Tell(*news);
    if (answer.runFullSync) {
      store->SetStateDataAsOutdated();
      Upload();
    }
    if (account.empty()) return;
    if (const auto owner = Ask("GET", {"players", id, "socialstate"}).playerId; owner != id) GoOnAs(*owner);
  }
  void GoOnAs(const std::string& id) {
    ASSERT_TRUE(player.GoOnAs(id));
    Connect();
  }
  enum class Fate { Arrives, AnswerIsLost, IsLost };
  void Upload(Fate fate = Fate::Arrives) {
    const auto body = synced.BeginUpload();
    ASSERT_TRUE(body);
    if (fate != Fate::IsLost) {
      const SyncAnswer answer = Ask("POST", {"players", PlayerChange::PlayerId()}, *body);
      if (fate == Fate::Arrives) return Tell(synced.Arrived(answer));
    }
    synced.GiveUpUpload();
  }
  void Meet() {
    Connect();
    Upload();
  }

  Server::Players& server;
  std::string account;
  Engine::Ref<SentRecords> sent = Engine::Make<SentRecords>(store);
  SyncedStore synced{store, sent, Engine::ConsoleLogger()};
  PlayerChange player{store, sent};
  Engine::Ref<Game::GameRecordStateModel> record;
  Engine::Ref<Brisel::ZunaDressStateModel> dress;
};

class TwoDevices : public testing::Test {
 protected:
  TwoDevices() {
    StartRooms();
    StartServer();
  }
  ~TwoDevices() override {
    run = nullptr;
    Engine::ResetRun();
    Engine::SetWallClock(nullptr);
  }

  // The game on the other device ends at once, as when it is killed.
  Launch& On(int device) {
    run = nullptr;
    Engine::ResetRun();
    Engine::SetWallClock([] { return Engine::DateTime::FromUnixSeconds(now).ToLocal(); });
    Engine::TheDevice().dataFolder = files.folder + "/device" + std::to_string(device);
    std::filesystem::create_directories(Engine::TheDevice().dataFolder);
    if (device > 0 && PlayerChange::PlayerId() == "0") Engine::Preferences::SetText("playerId", "1");
    run = std::make_unique<Launch>(*server);
    run->account = account;
    return *run;
  }

  // From a copy of its file, or without it.
  void StartServer(const std::string& copy = "") {
    server.reset();
    std::filesystem::remove(players);
    if (!copy.empty()) std::filesystem::copy(copy, players);
    server.emplace(
        players, [] { return ++now; }, [this] { return "token" + std::to_string(++logins); });
  }

  Lines silence;
  TestStore files;
  static inline std::int64_t now = 1'780'000'000;
  int logins = 0;
  std::string account;
  const std::string players = files.folder + "/players.db";
  std::optional<Server::Players> server;
  std::unique_ptr<Launch> run;
};

// One buys while it has no connection, the other one earns; an upload may arrive without its answer.
TEST_F(TwoDevices, WhatBothHaveEarnedAndBoughtAddsUp) {
  for (const Launch::Fate fate : {Launch::Fate::Arrives, Launch::Fate::AnswerIsLost, Launch::Fate::IsLost}) {
    SCOPED_TRACE(static_cast<int>(fate));
    Launch& one = On(0);
    one.Meet();
    const int begun = one.GetGold();
    const std::string dress = "dress" + std::to_string(now);
    one.Earn(2000);
    one.Upload(fate);
    one.Earn(-300);
    one.dress->PurchaseItem(dress);
    Launch& two = On(1);
    two.Meet();
    two.Earn(50);
    two.dress->PurchaseItem("gift" + dress);
    two.Upload(Launch::Fate::AnswerIsLost);
    two.Earn(7);
    for (const int device : {0, 1, 0}) On(device).Meet();
    for (const int device : {0, 1}) {
      EXPECT_EQ(On(device).GetGold(), begun + 1757);
      EXPECT_TRUE(run->dress->IsItemPurchased(dress));
      EXPECT_TRUE(run->dress->IsItemPurchased("gift" + dress));
    }
  }
}

// Both go on from one folder, so they count their uploads from the same number.
TEST_F(TwoDevices, ACopyOfAFolderIsAnotherDevice) {
  On(0).Meet();
  run->Earn(10);
  run->Upload();
  std::filesystem::copy(files.folder + "/device0", files.folder + "/device1", std::filesystem::copy_options::recursive);
  run->Earn(100);
  run->dress->PurchaseItem("dress");
  run->Upload();
  On(1).Earn(1000);
  run->dress->PurchaseItem("hat");
  run->Upload(Launch::Fate::IsLost);
  for (const int device : {1, 0}) {
    On(device).Meet();
    EXPECT_EQ(run->GetGold(), FirstGold + 1110);
    EXPECT_TRUE(run->dress->IsItemPurchased("dress"));
    EXPECT_TRUE(run->dress->IsItemPurchased("hat"));
  }
}

// Neither copy knows whether the other one will send what they have in common, or has done so.
TEST_F(TwoDevices, WhatACopyHoldsUnsentCountsOnce) {
  for (const int first : {0, 1}) {
    SCOPED_TRACE(first);
    On(0).Meet();
    const int begun = run->GetGold();
    run->Earn(100);
    run->Upload(Launch::Fate::IsLost);
    run->Earn(10);
    run->synced.NumberUnsent();
    std::filesystem::remove_all(files.folder + "/device1");
    std::filesystem::copy(files.folder + "/device0", files.folder + "/device1",
                          std::filesystem::copy_options::recursive);
    for (const int device : {first, 1 - first}) {
      On(device).Earn(1000 + device);
      run->Meet();
    }
    for (const int device : {0, 1}) {
      On(device).Meet();
      EXPECT_EQ(run->GetGold(), begun + 2111);
    }
  }
}

// Both have gone on since the server's file was copied; then it is put back, or all is lost. What she has is what both
// had at that time, and what each has earned since.
TEST_F(TwoDevices, AServerThatForgetsGetsEverythingAgain) {
  account = "hers";
  const std::string copy = files.folder + "/copy.db";
  int gold = FirstGold;
  std::vector<std::string> items;
  const auto play = [&](int device, int earned) {
    On(device).Meet();
    for (int times = 0; times < 9; ++times) {
      run->Earn(earned);
      gold += earned;
      run->dress->PurchaseItem(items.emplace_back("item" + std::to_string(++now)));
      run->Upload();
    }
  };
  for (const bool isLost : {false, true})
    for (const int first : {0, 1}) {
      SCOPED_TRACE(testing::Message() << (isLost ? "lost, " : "put back, ") << first << " comes first");
      play(0, 100);
      play(1, 7);
      std::filesystem::copy(players, copy, std::filesystem::copy_options::overwrite_existing);
      for (const int device : {0, 1, 1, 0}) play(device, 30 + device);
      StartServer(isLost ? "" : copy);
      for (const int device : {first, 1 - first}) play(device, 1000);
      for (const int device : {0, 1}) On(device).Meet();
      for (const int device : {0, 1}) {
        On(device).Meet();
        EXPECT_EQ(run->GetGold(), gold);
        const auto owned = run->dress->GetState()->purchasedItemIds;
        EXPECT_EQ(std::set<std::string>(owned.begin(), owned.end()), std::set<std::string>(items.begin(), items.end()));
        EXPECT_EQ(owned.size(), items.size());
      }
    }
}

// The first upload of both had nothing in it, and one of them has not met the server since.
TEST_F(TwoDevices, NewPlayersLoseNothingToAServerThatForgets) {
  account = "hers";
  for (const int device : {0, 1}) On(device).Meet();
  run->Earn(50);
  run->Upload();
  StartServer();
  On(1).Meet();
  On(0).Earn(300);
  run->Meet();
  for (const int device : {1, 0}) {
    On(device).Meet();
    EXPECT_EQ(run->GetGold(), FirstGold + 350);
  }
}

// Another VELVET_SEED plays another game.
TEST_F(TwoDevices, ManyPlaysWithGapsInTheConnectionLoseNothing) {
  const char* seed = std::getenv("VELVET_SEED");
  std::mt19937 random(seed ? std::atoi(seed) : 1);
  const auto upTo = [&](int most) { return static_cast<int>(random() % static_cast<unsigned>(most)); };
  int gold = FirstGold, mayspend[] = {0, 0};
  std::set<std::string> owned;
  std::string outfit;
  account = "hers";
  On(0).Meet();
  On(1).Meet();
  const std::string copy = files.folder + "/copy.db";
  std::filesystem::copy(players, copy);
  for (int play = 0; play < 60; ++play) {
    const int device = upTo(2);
    if (const int event = upTo(30); event == 0)
      StartServer(copy);
    else if (event < 3)
      std::filesystem::copy(players, copy, std::filesystem::copy_options::overwrite_existing);
    Launch& game = On(device);
    const bool isConnected = upTo(3) > 0;
    if (isConnected) game.Connect();
    for (int step = upTo(4); step >= 0; --step) {
      ++now;
      const int earned = upTo(100), price = std::min(mayspend[device], upTo(150));
      game.Earn(earned - price);
      gold += earned - price;
      mayspend[device] += earned - price;
      const std::string item = "item" + std::to_string(now);
      if (price > 0) game.dress->PurchaseItem(item), owned.insert(item);
      game.dress->UpdateRoleDressItems(Zuna, {outfit = item});
      if (isConnected && upTo(2) > 0) game.Upload(static_cast<Launch::Fate>(upTo(3)));
    }
  }
  for (const int device : {0, 1, 0}) On(device).Meet();
  for (const int device : {0, 1}) {
    Launch& game = On(device);
    EXPECT_EQ(game.GetGold(), gold);
    const auto items = game.dress->GetState()->purchasedItemIds;
    EXPECT_EQ(std::set<std::string>(items.begin(), items.end()), owned);
    EXPECT_EQ(items.size(), owned.size());
    EXPECT_EQ(game.dress->GetRoleDressItems(Zuna), std::vector{outfit});
  }
}

// Another program keeps the store for a while. What the device has told the server before still counts afterwards.
TEST_F(TwoDevices, ALockedStoreForgetsNothingThatWasSent) {
  On(0).Meet();
  run->Earn(100);
  run->Meet();
  On(1).Meet();
  run->Earn(30);
  run->Meet();
  On(0);
  run->Earn(5);
  run->store->SetIsPlayed(true);
  auto other = std::make_unique<SqlConnection>(files.Live());
  other->Execute({"BEGIN EXCLUSIVE", {}});
  SyncedStore synced(run->store, Engine::Make<SentRecords>(run->store), Engine::ConsoleLogger());
  for (SyncedStore* each : {&run->synced, &synced}) {
    EXPECT_FALSE(each->BeginUpload());
    EXPECT_FALSE(each->Take(SyncAnswer()));
  }
  other = nullptr;
  run->Connect();
  const auto body = synced.BeginUpload();
  ASSERT_TRUE(body);
  synced.Arrived(run->Ask("POST", {"players", "1"}, *body));
  for (const int device : {0, 1, 0}) {
    On(device).Meet();
    EXPECT_EQ(run->GetGold(), FirstGold + 135);
  }
}

// An older version did not number what it sent, and its last upload may have got lost.
TEST_F(TwoDevices, WhatAnOlderVersionHasBoughtStaysHers) {
  Launch& game = On(0);
  game.store->SaveSyncInfo(SyncInfo::SentRecords, R"({"state/dress":["1f2e",{"record":"{\"items\":[],\"a\":1}"},)"
                                                  R"({"record":"{\"items\":[\"skirt\"],\"a\":1}"}]})");
  SentRecords sent(game.store);
  const struct {
    const char *theirs, *before;
  } cases[] = {{R"({"a":1,"items":["skirt"]})", R"({"items":["skirt"],"a":1})"},
               {R"({"items":["hat"],"a":1,"sentBy":{"other":3}})", R"({"items":[],"a":1})"}};
  for (const auto& test : cases)
    EXPECT_TRUE(sent.Keep([&] {
      EXPECT_EQ(sent.Before("state", "dress", Engine::JsonNode::Parse(test.theirs))->ToJson(), test.before);
    }));
}

TEST_F(TwoDevices, ADownloadDuringAnUploadKeepsWhatWasPlayed) {
  On(0).Meet();
  On(1).Meet();
  Launch& game = On(0);
  game.Connect();
  LevelStateData level;
  level.id = "3";
  level.score = 90;
  game.Get<LevelStateModel>()->Save(level);
  game.Earn(50);
  const auto hangs = game.synced.BeginUpload();
  game.Connect();
  EXPECT_EQ(game.GetGold(), FirstGold + 50);
  game.Tell(game.synced.Arrived(game.Ask("POST", {"players", "1"}, *hangs)));
  game.Earn(1);
  game.Meet();
  EXPECT_EQ(On(1).GetGold(), FirstGold);
  run->Connect();
  EXPECT_EQ(run->GetGold(), FirstGold + 51);
  EXPECT_EQ(run->Get<LevelStateModel>()->GetLevel("3")->score, 90);
}

TEST_F(TwoDevices, AnotherPlayerGetsHerOwnAndNothingElse) {
  On(0).Meet();
  run->Earn(50);
  EXPECT_TRUE(run->player.HasUnsent());
  ASSERT_TRUE(run->synced.BeginUpload());
  EXPECT_TRUE(run->player.HasUnsent()) << "it has not arrived yet";
  run->synced.GiveUpUpload();
  run->Upload();
  EXPECT_FALSE(run->player.HasUnsent());
  Engine::Preferences::SetInt("TeamScore", 42);
  ASSERT_TRUE(run->player.ChangeTo("0"));
  EXPECT_EQ(Engine::Preferences::GetInt("TeamScore"), 0);

  // Whenever the small file is lost or older, the store knows whose records it holds.
  for (const char* shown : {"0", "1", "7"}) {
    Engine::Preferences::SetText("playerId", shown);
    Engine::Preferences::Save();
    On(0);
    EXPECT_EQ(PlayerChange::PlayerId(), "0") << shown;
  }
  run->Meet();
  EXPECT_EQ(PlayerChange::PlayerId(), "2");
  EXPECT_EQ(run->GetGold(), FirstGold);
  run->Earn(5);
  EXPECT_FALSE(run->player.Is("1")) << "a server that takes her for somebody else";
  run->Upload();

  ASSERT_TRUE(run->player.ChangeTo("1"));
  On(0);
  run->GetGold();  // begins with the first gold before the server has told of the player's
  run->Meet();
  EXPECT_EQ(run->GetGold(), FirstGold + 50);
}

TEST_F(TwoDevices, AServersClockThatWasFarAheadHidesNothing) {
  const std::int64_t today = std::exchange(now, 2'400'000'000);
  for (const int device : {0, 1}) On(device).Meet();
  now = today;
  On(0).dress->PurchaseItem("hat");
  run->Meet();
  On(1).Meet();
  EXPECT_TRUE(run->dress->IsItemPurchased("hat"));
}

// After a power cut.
TEST_F(TwoDevices, AServerBeginsAnewWithoutItsFile) {
  const std::string damaged = files.folder + "/damaged.db";
  Engine::WriteFile(damaged, std::string(9000, 'x'));
  StartServer(damaged);
  On(0).Meet();
  EXPECT_EQ(PlayerChange::PlayerId(), "1");
}

TEST_F(TwoDevices, ADeepRecordDoesNotEndTheServer) {
  On(0).Meet();
  const std::string deep = std::string(100'000, '[') + std::string(100'000, ']');
  const Server::Question question{
      "POST", {"players", "1"}, {}, run->store->LoadSyncInfo(SyncInfo::Token), R"({"playerData":{"a":)" + deep + "}}"};
  EXPECT_EQ(server->Ask(question).status, 400);
  run->Meet();
}

}  // namespace
