// Accounts that bring a player's progress along, friends, teams and countries, against the stand-in server.

#include <chrono>
#include <thread>

#include "data/models/RelationshipScoreStateModel.h"
#include "data/models/SocialStateModel.h"
#include "data/models/TeamStateModel.h"
#include "data/server/ServerTime.h"
#include "engine/device/Preferences.h"
#include "services/social/RequestsManager.h"
#include "sync/ModelSyncService.h"
#include "sync/RealtimeDto.h"
#include "sync/RegionalService.h"
#include "sync/SocialSync.h"
#include "sync/SocialSyncSignals.h"
#include "sync/TeamSyncService.h"
#include "sync/TopData.h"
#include "tests/sync/ServedGame.h"

using namespace Quillo;
using Server::Mishap;

namespace {

class Social : public ServedGame {
 protected:
  void Begin() {
    LeadToServer();
    StartServed();
    Play(1);
  }
  static std::string Player() { return Engine::Preferences::GetText("playerId", "0"); }
  void Link(const std::string& account) {
    Get<SocialSync>()->ConnectToNetwork({.network = SocialNetwork::Facebook, .userId = account});
  }

  // What a promise answers within a few seconds, or its error behind a "!".
  template <class T>
  std::string Answer(const Engine::Ref<Engine::Promise<T>>& promise, std::function<std::string(const T&)> text) {
    const auto answer = Engine::Make<Engine::Boxed<std::string>>("none");
    promise->Then(answer.Get(), [answer, text](const T& value) { answer->value = text(value); })
        .Catch(answer.Get(), [answer](const std::string& error) { answer->value = "!" + error; });
    Play(3);
    return answer->value;
  }
};

TEST_F(Social, AnAccountBringsHerProgressToTheNextDevice) {
  Begin();
  const std::string first = Player();
  Get<SocialStateModel>()->SetPlayerName("Ada");
  Play(7);
  Link("ada@network");
  Play(2);
  EXPECT_EQ(Get<SocialStateModel>()->GetFacebookId(), "ada@network");
  EXPECT_TRUE(Get<SocialSync>()->IsConnectedTo(SocialNetwork::Facebook));
  EXPECT_FALSE(Get<SocialSync>()->IsConnectedTo(SocialNetwork::NoNetwork));
  const int asked = server.Count("players/" + first + "/socialstate");
  Link("ada@network");  // known by now
  Play(7);
  EXPECT_EQ(server.Count("players/" + first + "/socialstate"), asked);
  Restart();
  {
    const TestStore other;
    Begin();
    EXPECT_NE(Player(), first);
    Get<SocialStateModel>()->SetEmail("ada@home");  // played here before the account was known
    Play(6);
    Link("ada@network");
    Play(12);
    EXPECT_EQ(Player(), first);
    EXPECT_EQ(Get<SocialStateModel>()->GetPlayerName(), "Ada");
    EXPECT_EQ(Get<SocialStateModel>()->GetEmail(), "ada@home");
    Restart();
  }
  Begin();
}

TEST_F(Social, HerDevicesFindEachOtherAgainByTheAccount) {
  const std::string folders[] = {Engine::TheDevice().dataFolder, store.folder + "/second"};
  std::filesystem::create_directories(folders[1]);
  const auto playOn = [&](int device, const std::string& name, const std::string& email) {
    Restart();
    Engine::TheDevice().dataFolder = folders[device];
    Begin();
    const auto social = Get<SocialStateModel>();
    if (social->GetFacebookId().empty()) Link("ada@network");
    Play(9);
    if (!name.empty()) social->SetPlayerName(name);
    if (!email.empty()) social->SetEmail(email);
    Play(12);
    return social->GetPlayerName() + " " + social->GetEmail();
  };
  Begin();
  playOn(0, "Ada", "");
  EXPECT_EQ(playOn(1, "", "ada@home"), "Ada ada@home");
  const std::string players = store.folder + "/players.db";
  for (const char* table : {"players", "records", "accounts"})
    TestStore::Execute(players, std::string("DELETE FROM ") + table);
  std::this_thread::sleep_for(std::chrono::seconds(1));  // players with one number differ in when they began
  playOn(0, "Ada L", "");
  EXPECT_EQ(playOn(1, "", "ada@school"), "Ada L ada@school");
  EXPECT_EQ(playOn(0, "", ""), "Ada L ada@school");
  EXPECT_EQ(Player(), "1");
}

// What is tried again goes to nobody who has taken over meanwhile.
TEST_F(Social, AnAccountIsNeverLinkedToTheNextPlayer) {
  Begin();
  const std::string first = Player();
  Play(6);
  server.Switch("players/" + first + "/socialstate", {.mishap = Mishap::Status, .number = 500});
  Link("ada@network");
  Get<ModelSyncService>()->SwitchUserAndRestartFlow("0");
  Play(9);
  EXPECT_NE(Player(), first);
  EXPECT_EQ(server.Count("players/" + Player() + "/socialstate"), 0);
  EXPECT_EQ(TestStore::Query(store.folder + "/players.db", "SELECT player FROM accounts WHERE id = 'ada@network'", 1),
            "");
}

TEST_F(Social, FriendsScoresComeOnceAnHour) {
  Begin();
  const auto sync = Get<SocialSync>();
  const auto scores = Get<RelationshipScoreStateModel>();
  const auto asked = [this] { return server.Count("players/" + Player() + "/realtionshipsScore"); };
  server.Switch("players/" + Player() + "/realtionshipsScore",
                {.mishap = Mishap::Text, .text = R"([{"id":"12","scores":[{"playerId":"7","score":40}]}])"});
  sync->RefreshRelationsScores("12");
  Play(1);
  ASSERT_TRUE(scores->GetScores("12"));
  EXPECT_EQ(scores->GetScores("12")->at(0).score, 40);
  sync->RefreshRelationsScores("12");
  Play(1);
  EXPECT_EQ(asked(), 1);
}

TEST_F(Social, OneOpenRequestAFriend) {
  Begin();
  const auto requests = Get<RequestsManager>();
  EXPECT_FALSE(requests->CheckStatus("8", RequestStatus::Sent)) << "there is none yet";
  EXPECT_EQ(requests->SendRequest({"8"}, RequestType::gift), 1);
  EXPECT_EQ(requests->SendRequest({"8", "9"}, RequestType::gift), 1);
  EXPECT_EQ(requests->SendRequest({"8"}, RequestType::invite), 1);
  EXPECT_TRUE(requests->CheckStatus("8", RequestStatus::Sent));
  EXPECT_FALSE(requests->CheckStatus("8", RequestStatus::Claimed));
  EXPECT_EQ(requests->SendRequest({}, RequestType::gift), 0);

  GameOverDto message;
  message.score = 1;
  EXPECT_EQ(message.Serialize(), std::string("\1\0\0\0", 4));
  EXPECT_EQ(PingDto().Serialize(), "");
  EXPECT_THROW(ReadyDto().Desserialize("abc"), std::exception);
}

TEST_F(Social, ATeamIsFoundJoinedAndHelped) {
  Begin();
  const auto teams = Get<ITeamSyncService>();
  const auto number = [](const std::int32_t& value) { return std::to_string(value); };
  const std::function<std::string(const std::vector<TeamData>&)> names = [](const std::vector<TeamData>& found) {
    std::string text;
    for (const TeamData& team : found) text += team.teamInfo->name + ",";
    return text;
  };
  EXPECT_EQ(Answer<std::int32_t>(teams->UpdateTeamScore(5), number)[0], '!') << "she has no team yet";
  EXPECT_EQ(Answer(teams->GetTeamsByName("velvet s"), names), "Velvet Stars,");
  EXPECT_EQ(Answer<TeamStateData>(teams->JoinTeam("2"), [](const auto& state) { return state.teamInfo->name; }),
            "Golden Needles");
  EXPECT_EQ(Get<TeamStateModel>()->GetTeamId(), "2");
  EXPECT_EQ(Answer<std::int32_t>(teams->UpdateTeamScore(5), number), "5");
  EXPECT_EQ(Answer<std::int32_t>(teams->UpdateTeamScore(37), number), "42");
  EXPECT_EQ(Answer(teams->GetTopTeams(true), names), "Golden Needles,Velvet Stars,Silk Road,");
  EXPECT_EQ(Answer<TopData>(teams->RefreshTopIds(), [](const TopData& top) { return top.topTeams.at(0); }), "2");
  server.Switch("teams/2", {.mishap = Mishap::Status, .number = 404});
  EXPECT_EQ(Answer<TeamData>(teams->GetTeamData("2"), [](const auto&) { return ""; }), "!42");

  server.Switch("teams/3/players", {.mishap = Mishap::Text, .text = R"({"message":"Too many requests"})"});
  EXPECT_EQ(Answer<TeamStateData>(teams->JoinTeam("3"), [](const auto&) { return ""; })[0], '!');
  EXPECT_EQ(Get<TeamStateModel>()->GetTeamId(), "2");

  const auto clock = Get<ServerTime>();
  for (const auto& [now, hours] : {std::pair("2015-01-01T23:00:00Z", 1.0), {"2015-01-02T00:00:00Z", 0.0}}) {
    clock->Set(now);
    EXPECT_EQ(teams->TimeUntilNextTeamScoreReset().TotalHours(), hours);
  }

  const auto region = Get<RegionalService>();
  const std::function<std::string(const std::string&)> same = [](const std::string& text) { return text; };
  EXPECT_EQ(Answer(region->GetCountryName(false), same), "France");
  server.Switch("country", {.mishap = Mishap::Text, .text = R"({"country":"BA"})"});
  EXPECT_EQ(Answer(region->RefreshCountryCode(), same), "BA");
  EXPECT_EQ(Answer(region->GetCountryName(true), same), "Bosnia and H... TRUNCATED");
  server.Switch("country", {.mishap = Mishap::Text, .text = "<html>"});
  EXPECT_EQ(Answer(region->RefreshCountryCode(), same), "!<html>");
}

}  // namespace
