// Progress that follows the player: over restarts, bad connections and other devices, with the real transport, a real
// server and real databases.

#include <random>

#include "data/models/LevelStateModel.h"
#include "data/models/SocialStateModel.h"
#include "data/server/ServerTime.h"
#include "engine/device/Preferences.h"
#include "kernel/signals/FlowDisconnectReason.h"
#include "kernel/signals/SyncSignals.h"
#include "sync/ModelSyncService.h"
#include "tests/sync/ServedGame.h"

using namespace Quillo;
using Server::Mishap;

namespace {

class Sync : public ServedGame {
 protected:
  void Begin(const std::string& connection = "") {
    LeadToServer();
    if (!connection.empty()) {
      Engine::WriteFile(store.folder + "/resources/LocalFramework/Config/connection.json", connection);
      Engine::Resources::SetFolders(
          {store.folder + "/resources", "tests/content/started/resources", "content/resources"});
    }
    EXPECT_LT(StartServed(), 10);
  }
  // The game ends at once, as when it is killed.
  void Again(const std::string& connection = "") {
    Restart();
    Begin(connection);
  }

  void Name(const std::string& name) { Get<SocialStateModel>()->SetPlayerName(name); }
  std::string Name() { return Get<SocialStateModel>()->GetPlayerName(); }
  void Score(const std::string& level, int score) {
    LevelStateData row;
    row.id = level;
    row.score = score;
    Get<LevelStateModel>()->SetLevel(row);
  }
  int Score(const std::string& level) { return Get<LevelStateModel>()->GetLevel(level)->score; }

  // What the server has of a player.
  std::string Kept(const std::string& player, const std::string& record, const std::string& member) const {
    return TestStore::Query(store.folder + "/players.db",
                            "SELECT json_extract(data, '$." + member + "') FROM records WHERE player = " + player +
                                " AND id = '" + record + "'",
                            1);
  }
  std::string Player() const { return Engine::Preferences::GetText("playerId", "0"); }
  int Unsent() const {
    int count = 0;
    for (const char* table : {"state", "level_state"})
      for (const char letter : TestStore::Query(Live(), "SELECT " + std::string(table) + "_sync FROM " + table, 1))
        count += letter == '1' || letter == '2';
    return count;
  }
  static std::string Live() { return Engine::TheDevice().dataFolder + "/DB/game.db"; }
  int Uploads() const {
    int count = 0;
    for (const auto& seen : server.Received())
      count += seen.method == "POST" && seen.target.find("?lastStateUpdate") != std::string::npos;
    return count;
  }
  std::string LastUpload() const {
    std::string body;
    for (const auto& seen : server.Received())
      if (seen.method == "POST" && seen.target.find("?lastStateUpdate") != std::string::npos) body = seen.body;
    return body;
  }

  static constexpr const char* OnDemand = R"(
      {"server": "http://stand-in/", "syncType": "ondemand", "networkCheckUrl": "http://stand-in/reachable"})";
};

// The folder may be copied before the next start. What is numbered counts once then.
TEST_F(Sync, WhatIsNotSentYetIsNumberedWhenTheGameEnds) {
  Begin();
  Name("Last Word");
  Restart();
  const std::string sent =
      TestStore::Query(Live(), "SELECT sync_info_value FROM sync_info WHERE sync_info_key = 'sentRecords'", 1);
  EXPECT_NE(sent.find("Last Word"), std::string::npos);
}

TEST_F(Sync, FollowsThePlayerToTheNextDevice) {
  Begin();
  Play(1);
  ASSERT_EQ(Player(), "1");
  EXPECT_EQ(Get<ServerTime>()->GetAsServerString().substr(0, 2), "20");
  Name("Ada");
  Score("3", 70);
  Play(7);
  EXPECT_EQ(Kept("1", "socialState", "playerName"), "Ada\n");
  EXPECT_EQ(Kept("1", "3", "score"), "70\n");
  Play(6);
  EXPECT_EQ(LastUpload(), R"({"playerData":{}})") << "nothing is sent twice";
  EXPECT_EQ(Unsent(), 0);

  server.Switch("", {.mishap = Mishap::Cut});  // on the way, without a connection
  Play(6);
  Name("Ada L");
  Score("3", 90);
  Restart();
  server.SwitchAllOff();
  Begin();
  EXPECT_EQ(Name(), "Ada L");
  Play(7);
  EXPECT_EQ(Name(), "Ada L");
  EXPECT_EQ(Kept("1", "socialState", "playerName"), "Ada L\n");
  EXPECT_EQ(Player(), "1");

  Restart();
  {
    const TestStore other;
    Engine::Preferences::SetText("playerId", "1");
    Begin();
    Play(1);
    EXPECT_EQ(Name(), "Ada L");
    EXPECT_EQ(Score("3"), 90);
    Name("Ada K");
    Play(7);
    Restart();
  }
  Begin();
  Play(1);
  EXPECT_EQ(Name(), "Ada K");
}

TEST_F(Sync, EveryChangeArrivesWhateverBecomesOfTheAnswers) {
  Begin();
  Play(7);
  const Server::Fault faults[] = {{.mishap = Mishap::Status, .number = 500},
                                  {.mishap = Mishap::Status, .number = 401},
                                  {.mishap = Mishap::Error, .number = 3},
                                  {.mishap = Mishap::Lost},
                                  {.mishap = Mishap::Cut},
                                  {.mishap = Mishap::Text, .text = "<html>Welcome to our cafe</html>"},
                                  {.mishap = Mishap::Held}};
  int score = 100;
  for (const Server::Fault& fault : faults) {
    SCOPED_TRACE(static_cast<int>(fault.mishap));
    const std::string clock = Get<ServerTime>()->GetAsServerString();
    Score("5", ++score);
    Name("before");
    server.Switch("players/1?", {});
    server.Switch("players/1", fault);
    Play(8);
    Name("after");  // while the answer is on its way, or after it was lost
    Score("5", ++score);
    server.SwitchAllOff();
    server.Release();
    EXPECT_GE(Get<ServerTime>()->GetAsServerString(), clock);
    world->Pause(true);
    world->Pause(false);
    Play(8);
    EXPECT_EQ(Name(), "after");
    EXPECT_EQ(Score("5"), score);
    EXPECT_EQ(Kept("1", "socialState", "playerName"), "after\n");
    EXPECT_EQ(Kept("1", "5", "score"), std::to_string(score) + "\n");
    EXPECT_EQ(Unsent(), 0);
  }
}

// The network is looked at every few seconds: of the two short gaps, one at least falls between two looks.
TEST_F(Sync, GoesOnByItselfWhenTheNetworkIsBack) {
  for (const char* connection : {"", OnDemand}) {
    SCOPED_TRACE(connection);
    Begin(connection);
    Play(7);
    const auto sync = Get<ModelSyncService>();
    for (const float away : {12.0f, 2.0f, 2.0f}) {
      Engine::SendRequestsHere("stand-in", 1);  // where nobody answers
      Name("away at " + std::to_string(seconds));
      sync->SyncData();
      Play(away);
      LeadToServer();
      Play(11);
      EXPECT_EQ(Kept(Player(), "socialState", "playerName"), Name() + "\n") << away;
    }
    Restart();
  }
  Begin();
}

TEST_F(Sync, HearsOfTheNetworkWhileARequestIsStillFailing) {
  Begin();
  Play(1);
  Name("Ada");
  server.Switch("players/1", {.mishap = Mishap::Status, .number = 500, .times = 3});
  const int before = Uploads();
  Until([&] { return Uploads() > before; });
  Dispatch<NetworkConnectionChangedSignal>(true);
  Play(8);
  EXPECT_EQ(Kept("1", "socialState", "playerName"), "Ada\n");
}

TEST_F(Sync, AnEditorTakesOverSettingsOnly) {
  Begin(OnDemand);
  Play(1);
  Name("Ada");
  server.Switch("players/1", {.mishap = Mishap::Text, .text = R"({
      "gameData": {"general_parameter_config": [{"id": "Hats", "type": "int", "value": "3"}]},
      "playerData": {"socialState": {"playerName": "Zoe"}}})"});
  Get<ModelSyncService>()->Init(true);
  Get<ModelSyncService>()->RestartFlow(false);
  Play(1);
  EXPECT_EQ(Name(), "Ada");
  const std::string hats = "SELECT count(*) FROM general_parameter_config WHERE general_parameter_config_id = 'Hats'";
  EXPECT_EQ(TestStore::Query(Live(), hats, 1), "1\n");
}

// A broken server, or somebody on the way, may answer anything.
TEST_F(Sync, GarbageTakesNothingAway) {
  Begin();
  Play(1);
  Name("Ada");
  Score("6", 60);
  Play(7);
  const std::string deep = R"({"x":)" + std::string(200'000, '[') + std::string(200'000, ']') + "}";
  for (const std::string record :
       {"null", "5", "[]", "{}", R"({"data":"not Base64"})", R"({"data":"bnVsbA=="})", deep.c_str()}) {
    SCOPED_TRACE(record.substr(0, 30));
    server.Switch("players/1", {.mishap = Mishap::Text, .text = R"({"playerData":{"socialState":)" + record + "}}"});
    Get<ModelSyncService>()->RestartFlow(false);
    Play(1);
    EXPECT_EQ(Name(), "Ada");
    server.Switch("players/1",
                  {.mishap = Mishap::Text, .text = R"({"listStateData":{"level_state":[{"id":"6","data":"e30="}]}})"});
    Get<ModelSyncService>()->RestartFlow(false);
    Play(1);
    EXPECT_EQ(Score("6"), 60);
  }
}

// Gateways send errors of their own, with a good status.
TEST_F(Sync, WhatTheServerDidNotSayIsNoAnswer) {
  const std::string errors[] = {R"({"error":"Service unavailable"})", R"({"message":"Too many requests"})",
                                R"({ "error" : {"code": 3}})"};
  Begin();
  Play(1);
  for (const std::string& error : errors) {
    SCOPED_TRACE(error);
    const auto name = [&](const char* step) { return error + step; };
    Name(name("sent"));
    TestStore::Execute(store.folder + "/players.db",
                       "UPDATE records SET data = json_set(data, '$.facebookId', 'zoe'), time = (SELECT time + 1 FROM "
                       "players) WHERE id = 'socialState'");
    server.Switch("players/1", {.mishap = Mishap::Text, .text = error});
    Play(7);
    server.SwitchAllOff();
    server.Switch("players/1", {.mishap = Mishap::Text, .text = error, .times = 1});
    for (int times = 0; times < 2; ++times) {
      world->Pause(true);
      world->Pause(false);
      Play(7);
    }
    EXPECT_EQ(Kept("1", "socialState", "playerName"), name("sent") + "\n");
    EXPECT_EQ(Kept("1", "socialState", "facebookId"), "zoe\n");
  }
}

TEST_F(Sync, TheServerMayHaveLittleToTell) {
  Begin();
  Play(1);
  for (const char* answer : {"{}", R"({"createdDate":"long ago"})"}) {
    SCOPED_TRACE(answer);
    Name(answer);
    server.Switch("players/1", {.mishap = Mishap::Text, .text = answer});
    Get<ModelSyncService>()->RestartFlow(true);
    Play(7);
    EXPECT_EQ(Player(), "1");
    EXPECT_EQ(Unsent(), 0);
    const int uploads = Uploads();
    Play(7);
    EXPECT_GT(Uploads(), uploads) << "it goes on";
  }
}

TEST_F(Sync, AServerThatTakesHerForSomebodyElseGetsNothingOfHers) {
  Begin();
  Play(1);
  Name("Ada");
  Play(7);
  const auto sync = Get<ModelSyncService>();
  sync->SwitchUserAndRestartFlow("0");
  Play(7);
  Name("Zoe");
  Play(7);
  sync->SwitchUserAndRestartFlow("1");
  Play(7);
  Restart();
  TestStore::Execute(store.folder + "/players.db", "UPDATE players SET token = 'zoes' WHERE id = 2");
  for (const auto& [times, player] : {std::pair(1, "1"), {2, "3"}}) {
    server.Switch("players/login",
                  {.mishap = Mishap::Text, .text = R"({"playerId":2,"token":"zoes"})", .times = times});
    Begin();
    Name("Ada L");
    Play(12);
    EXPECT_EQ(Name(), "Ada L");
    EXPECT_EQ(Kept(player, "socialState", "playerName"), "Ada L\n");
    EXPECT_EQ(Kept("2", "socialState", "playerName"), "Zoe\n");
    Restart();
  }
  Begin();
}

// Two devices in turn switch something on and off again: what this one sent once is news when the other one sends it.
TEST_F(Sync, WhatAnotherDeviceTurnsBackStaysSo) {
  Begin();
  Play(1);
  Name("Ada");
  Play(7);
  for (const char* theirs : {"Zoe", "Ada"}) {
    TestStore::Execute(store.folder + "/players.db",
                       "UPDATE records SET data = json_set(data, '$.playerName', '" + std::string(theirs) +
                           "'), time = (SELECT time + 1 FROM players) WHERE id = 'socialState'");
    Get<ModelSyncService>()->RestartFlow(true);
    Play(3);
    EXPECT_EQ(Name(), theirs);
  }
}

// One device was away while the other one was played: each keeps what it has changed.
TEST_F(Sync, TwoDevicesChangeOneRecord) {
  Begin();
  Play(1);
  const auto social = Get<SocialStateModel>();
  Name("Ada");
  social->SetNetworkUserId(SocialNetwork::Facebook, "ada");
  Play(7);
  server.Switch("", {.mishap = Mishap::Cut});
  Play(6);
  Name("Ada L");
  social->SetNetworkUserId(SocialNetwork::GameCenter, "here");
  TestStore::Execute(store.folder + "/players.db",
                     "UPDATE records SET data = json_set(data, '$.facebookId', 'zoe', '$.gameCenterId', 'there'), "
                     "time = (SELECT time + 1 FROM players) WHERE id = 'socialState'");
  Restart();
  server.SwitchAllOff();
  Begin();
  Play(7);
  for (const bool again : {false, true}) {
    EXPECT_EQ(Name(), "Ada L") << again;
    EXPECT_EQ(Get<SocialStateModel>()->GetNetworkUserId(SocialNetwork::Facebook), "zoe");
    EXPECT_EQ(Get<SocialStateModel>()->GetNetworkUserId(SocialNetwork::GameCenter), "there") << "both have changed it";
    EXPECT_EQ(Kept("1", "socialState", "playerName"), "Ada L\n");
    EXPECT_EQ(Kept("1", "socialState", "facebookId"), "zoe\n");
    Restart();
    Begin();
    Play(7);
  }
}

// What the other device has changed is still on the server then, and must not be sent over.
TEST_F(Sync, ADownloadThatFindsNoRoomIsAskedForAgain) {
  Begin();
  Play(1);
  Name("Ada");
  Play(7);
  TestStore::Execute(store.folder + "/players.db",
                     "UPDATE records SET data = json_set(data, '$.facebookId', 'zoe'), time = (SELECT time + 1 FROM "
                     "players) WHERE id = 'socialState'");
  TestStore::Execute(Live(),
                     "CREATE TRIGGER full BEFORE UPDATE ON sync_info WHEN new.sync_info_key = 'lastSharedStateUpdate' "
                     "BEGIN SELECT RAISE(FAIL, 'full'); END");
  Name("Ada L");
  Get<ModelSyncService>()->RestartFlow(false);
  Play(7);
  EXPECT_EQ(Kept("1", "socialState", "facebookId"), "zoe\n");
  TestStore::Execute(Live(), "DROP TRIGGER full");
  world->Pause(true);
  world->Pause(false);
  Play(8);
  EXPECT_EQ(Name(), "Ada L");
  EXPECT_EQ(Get<SocialStateModel>()->GetNetworkUserId(SocialNetwork::Facebook), "zoe");
  EXPECT_EQ(Kept("1", "socialState", "playerName"), "Ada L\n");
  EXPECT_EQ(Kept("1", "socialState", "facebookId"), "zoe\n");
}

// The copy that the device keeps may be older than what the server has.
TEST_F(Sync, ADamagedRecordComesBackAsItWasSentLast) {
  Begin();
  Play(1);
  Name("Ada");
  Score("4", 40);
  Play(7);
  Restart();
  for (const char* damage : {"UPDATE state SET state_data = '{\"half' WHERE state_id = 'socialState'",
                             "UPDATE level_state SET level_state_data = '{\"half'"})
    TestStore::Execute(Live(), damage);
  Begin();
  Play(7);
  EXPECT_EQ(Name(), "Ada");
  EXPECT_EQ(Score("4"), 40);
  EXPECT_EQ(Kept("1", "socialState", "playerName"), "Ada\n");
  EXPECT_EQ(Kept("1", "4", "score"), "40\n");
}

TEST_F(Sync, ASilentServerDoesNotHoldTheStart) {
  server.Switch("version", {.mishap = Mishap::Held});
  LeadToServer();
  world->GetScenes().Load("Boot");
  const auto told = [] { return Count("GameConnector.HandleErrorResponse (result=CantReachServer") > 0; };
  const float seconds = Until(told);
  EXPECT_GE(seconds, 10);
  EXPECT_LT(seconds, 11);
  server.SwitchAllOff();
  server.Release();
}

// Two devices are played in turn, each counting in a member of its own, and the server fares badly now and then.
// Another VELVET_SEED plays another game.
TEST_F(Sync, TwoDevicesLoseNothingToEachOther) {
  const char* seed = std::getenv("VELVET_SEED");
  std::mt19937 random(seed ? std::atoi(seed) : 1);
  const auto upTo = [&](int most) { return static_cast<int>(random() % static_cast<unsigned>(most)); };
  const std::string folders[] = {Engine::TheDevice().dataFolder, store.folder + "/second"};
  int reached[] = {0, 0};
  const auto counter = [this](int device) {
    const auto social = Get<SocialStateModel>();
    return std::atoi((device == 0 ? social->GetPlayerName() : social->GetFacebookName()).c_str());
  };
  const auto count = [&](int device) {
    const std::string next = std::to_string(++reached[device]);
    device == 0 ? Get<SocialStateModel>()->SetPlayerName(next) : Get<SocialStateModel>()->SetFacebookName(next);
  };
  const auto spoil = [&] {
    const Server::Fault faults[] = {{.mishap = Mishap::None},
                                    {.mishap = Mishap::Status, .number = 500},
                                    {.mishap = Mishap::Status, .number = 401},
                                    {.mishap = Mishap::Lost},
                                    {.mishap = Mishap::Cut}};
    Server::Fault fault = faults[upTo(5)];
    fault.times = upTo(5);
    server.SwitchAllOff();
    server.Switch("players", fault);
  };
  const auto playOn = [&](int device, int steps) {
    Engine::TheDevice().dataFolder = folders[device];
    if (Player() == "0" && device == 1) Engine::Preferences::SetText("playerId", "1");
    Begin();
    Play(steps == 0 ? 8 : static_cast<float>(upTo(3)));
    EXPECT_EQ(counter(device), reached[device]);
    for (; steps > 0; --steps) {
      spoil();
      count(device);
      Play(static_cast<float>(upTo(8)));
      EXPECT_EQ(counter(device), reached[device]);
    }
    Restart();
  };

  std::filesystem::create_directories(folders[1]);
  for (const int device : {0, 1}) playOn(device, 0);
  for (int round = 0; round < 10; ++round) playOn(upTo(2), 1 + upTo(3));
  server.SwitchAllOff();
  for (const int device : {0, 1, 0}) playOn(device, 0);
  Begin();
  EXPECT_EQ(counter(0), reached[0]);
  EXPECT_EQ(counter(1), reached[1]);
}

// Another program keeps the player's file for some seconds.
TEST_F(Sync, ALockedStoreHoldsNobodyUpAndLosesNothing) {
  Begin();
  Play(4);
  const int usualWait = std::exchange(SqlConnection::waitForLockMs, 10'000);
  {
    SqlConnection other(Live());
    other.Execute({"BEGIN EXCLUSIVE", {}});
    const auto begin = std::chrono::steady_clock::now();
    Name("Ada");
    Get<ModelSyncService>()->RestartFlow(false);
    const auto waits = [&] { return std::chrono::steady_clock::now() - begin > std::chrono::seconds(10); };
    EXPECT_GT(Until(waits, 9), 9);
  }
  SqlConnection::waitForLockMs = usualWait;
  Play(40);
  EXPECT_EQ(Kept("1", "socialState", "playerName"), "Ada\n");
}

// The second try of an upload finds the file locked, and still says whose it is.
TEST_F(Sync, ALockDuringAnUploadDoesNotEndTheConnection) {
  Begin();
  Play(4);
  const int before = server.Count("players/1");
  server.Switch("players/1", {.mishap = Mishap::Lost, .times = 1});
  Name("Ada");
  Until([&] { return server.Count("players/1") > before; }, 9);
  {
    SqlConnection other(Live());
    other.Execute({"BEGIN EXCLUSIVE", {}});
    Until([&] { return server.Count("players/1") > before + 1; }, 9);
    Play(1);
  }
  Name("Zoe");
  Play(12);
  EXPECT_EQ(Kept("1", "socialState", "playerName"), "Zoe\n");
}

TEST_F(Sync, ASlowServerHoldsNobodyUp) {
  server.Switch("players/login", {.mishap = Mishap::Held, .times = 1});
  LeadToServer();
  const float seconds = StartServed();
  EXPECT_GE(seconds, 5);
  EXPECT_LT(seconds, 7);
  Play(3);
  EXPECT_EQ(server.Count("players/login"), 1);
  server.Release();
  Play(4);
  EXPECT_EQ(server.Count("players/login"), 2) << "the first answer came too late";
  Name("Ada");
  Play(7);
  EXPECT_EQ(Kept(Player(), "socialState", "playerName"), "Ada\n");
  EXPECT_EQ(Count("InitCommand: VELA Initialisation is done"), 1);
}

TEST_F(Sync, AFailedLoginDoesNotHoldTheStart) {
  for (const Server::Fault& fault : {Server::Fault{.mishap = Mishap::Status, .number = 401}, {.mishap = Mishap::Cut}}) {
    server.Switch("players", fault);
    LeadToServer();
    EXPECT_LT(StartServed(), 5);
    Name("Ada");
    Restart();
    server.SwitchAllOff();
    Begin();
    Play(7);
    EXPECT_EQ(Name(), "Ada");
    EXPECT_EQ(Kept(Player(), "socialState", "playerName"), "Ada\n");
    Name("");
    Restart();
  }
  Begin();
}

TEST_F(Sync, WhoCannotBeForgottenPlaysOn) {
  Begin();
  Play(1);
  Name("Ada");
  Play(7);
  TestStore::Execute(Live(),
                     "CREATE TRIGGER full BEFORE UPDATE ON state WHEN new.state_data = '{}' "
                     "BEGIN SELECT RAISE(FAIL, 'full'); END");
  Get<ModelSyncService>()->SwitchUserAndRestartFlow("0");
  Play(3);
  TestStore::Execute(Live(), "DROP TRIGGER full");
  Name("Ada L");
  for (int times = 0; times < 2; ++times) {
    Play(7);
    EXPECT_EQ(Name(), "Ada L");
    EXPECT_EQ(Player(), "1");
    world->Pause(true);
    world->Pause(false);
  }
  EXPECT_EQ(Kept("1", "socialState", "playerName"), "Ada L\n");
}

TEST_F(Sync, AnotherPlayerGetsNothingOfTheOneBefore) {
  for (const char* connection : {"", OnDemand}) {
    SCOPED_TRACE(connection);
    Begin(connection);
    Play(1);
    const std::string first = Player();
    const auto sync = Get<ModelSyncService>();
    sync->SyncData();
    Play(7);
    Name("First");
    Score("8", 80);
    server.Switch("players/" + first, {.mishap = Mishap::Status, .number = 500, .times = 3});
    sync->SwitchUserAndRestartFlow("0");
    Play(3);
    EXPECT_EQ(Player(), first) << "she stays as long as her changes have not arrived";
    EXPECT_EQ(Name(), "First");
    world->Pause(true);
    world->Pause(false);
    Play(12);
    const std::string second = Player();
    EXPECT_NE(second, first);
    EXPECT_EQ(Name(), "");
    EXPECT_EQ(Score("8"), 0);
    EXPECT_EQ(Kept(first, "socialState", "playerName"), "First\n");
    EXPECT_EQ(Kept(first, "8", "score"), "80\n");
    EXPECT_NE(Kept(second, "socialState", "playerName"), "First\n");
    EXPECT_EQ(Kept(second, "8", "score"), "");
    Name("Second");
    sync->SyncData();
    Play(7);
    sync->SwitchUserAndRestartFlow(first);
    Play(7);
    EXPECT_EQ(Name(), "First");
    EXPECT_EQ(Score("8"), 80);
    EXPECT_EQ(Kept(second, "socialState", "playerName"), "Second\n");
    sync->SwitchUserAndRestartFlow("0");
    Play(7);
    Restart();
  }
  Begin();
}

TEST_F(Sync, TellsWhyItLeftTheServer) {
  const struct {
    RequestResult result;
    std::string answer;
    FlowDisconnectReason reason;
  } cases[] = {
      {RequestResult::NoInternet, "", FlowDisconnectReason::NoInternet},
      {RequestResult::CantReachServer, "", FlowDisconnectReason::CantReachServer},
      {RequestResult::UnAuthorized, "", FlowDisconnectReason::ExpiredToken},
      {RequestResult::InternalServerError, "", FlowDisconnectReason::ServerInternalError},
      {RequestResult::NotFound, "", FlowDisconnectReason::ServerInternalError},  // as before
      {RequestResult::OkWithErrorInside, R"({"error":{"code":17}})", FlowDisconnectReason::ClientUpdateStarted},
      {RequestResult::OkWithErrorInside, R"({"error":{"code":401}})", FlowDisconnectReason::ExpiredToken},
      {RequestResult::OkWithErrorInside, R"({"error":{"code":"x)", FlowDisconnectReason::ExpiredToken},
  };
  Begin();
  Play(1);
  auto heard = FlowDisconnectReason::Undefined;
  Get<ConnectionDisconnectedSignal>()->Add(&world->GetScenes(), [&](FlowDisconnectReason reason) { heard = reason; });
  for (const auto& test : cases) {
    Get<ModelSyncService>()->HandleErrorResponse(test.result, test.answer);
    EXPECT_EQ(heard, test.reason) << test.answer;
  }

  // A server that has lost its players gets this one's progress anew.
  Name("Ada");
  Score("2", 20);
  const std::string before = Player();
  TestStore::Execute(store.folder + "/players.db", "UPDATE players SET id = 70 WHERE id = " + before);
  world->Pause(true);
  world->Pause(false);
  Play(9);
  EXPECT_EQ(Player(), "71");
  EXPECT_EQ(Kept("71", "socialState", "playerName"), "Ada\n");
  EXPECT_EQ(Kept("71", "2", "score"), "20\n");

  // So does one that has given the player's number to somebody else since.
  TestStore::Execute(store.folder + "/players.db", "UPDATE players SET created = created + 60, time = time + 60");
  TestStore::Execute(store.folder + "/players.db",
                     "UPDATE records SET data = '{\"playerName\":\"Eve\"}', time = time + 60 WHERE id = 'socialState'");
  Get<ModelSyncService>()->RestartFlow(true);
  Play(9);
  EXPECT_EQ(Player(), "72");
  EXPECT_EQ(Name(), "Ada");
  EXPECT_EQ(Kept("72", "socialState", "playerName"), "Ada\n");
}

}  // namespace
