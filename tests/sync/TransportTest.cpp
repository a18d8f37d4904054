// How the game's requests reach its server, and what it makes of the answers.

#include "engine/device/Preferences.h"
#include "kernel/app/GameApplication.h"
#include "sync/ConnectionHandler.h"
#include "sync/NetworkCheck.h"
#include "sync/VelaAnalyticsEventType.h"
#include "tests/sync/ServedGame.h"

using namespace Quillo;
using Server::Mishap;
using Type = ConnectionHandler::RequestType;

namespace {

class Transport : public ServedGame {
 protected:
  Transport() {
    LeadToServer();
    StartServed();
    EXPECT_TRUE(Get<NetworkCheck>());  // knows whom to ask when the server is silent
    handler = Get<ConnectionHandler>();
  }

  // All answers of one request, as "result text".
  std::vector<std::string> Ask(Type type, const std::string& data = "", const SocialConnectData& account = {}) {
    const auto answers = Engine::Make<Engine::Boxed<std::vector<std::string>>>();
    const auto note = [answers](RequestResult result, const std::string& text) {
      answers->value.push_back(Engine::NameOf(result) + " " + text);
    };
    GameApplication::Instance()->GetCoroutineFactory()->StartCoroutine(
        handler->SendRequest(type, note, data, account, "Rank"));
    Play(3);
    return answers->value;
  }

  Engine::Ref<ConnectionHandler> handler;
};

TEST_F(Transport, JudgesEachAnswerAndTriesAgainWhatMayPass) {
  const struct {
    Server::Fault fault;
    std::string path;
    std::string answer;
    int sends;
  } cases[] = {
      {{}, "", R"(Ok {"country":"FR"})", 1},
      {{Mishap::Status, 100}, "country", "Ok {}", 1},
      {{Mishap::Status, 17}, "country", "ClientUpdateRequired {}", 1},
      {{Mishap::Status, 403}, "country", "403 {}", 1},
      {{Mishap::Status, 500, "busy"}, "country", "InternalServerError busy", 3},
      {{Mishap::Status, 500, "busy", 1}, "country", R"(Ok {"country":"FR"})", 2},
      {{Mishap::Error, 17, "get it"},
       "country",
       R"(OkWithErrorInside {"error":{"message":"get it","type":"Error","code":17,"title":"Error","when":""}})",
       1},
      {{Mishap::Web, 500}, "country", "InternalServerError 500 Internal Server Error", 3},
      {{Mishap::Web, 500, R"({"error":{"code":17}})"}, "country", R"(OkWithErrorInside {"error":{"code":17}})", 1},
      {{Mishap::Web, 503, R"({"error":"busy"})"}, "country", "InternalServerError 503 Service Unavailable", 3},
      {{Mishap::Web, 201}, "country", "InternalServerError {}", 3},
      {{Mishap::Text, 0, "<html>Welcome</html>"}, "country", "Ok <html>Welcome</html>", 1},
      {{Mishap::Text, 0, R"({"country":"FR","error":null})"}, "country", R"(Ok {"country":"FR","error":null})", 1},
      {{Mishap::Cut}, "country", "CantReachServer Server returned nothing (no headers, no data)", 3},
      {{Mishap::Cut}, "", "NoInternet Server returned nothing (no headers, no data)", 3},
  };
  for (const auto& test : cases) {
    SCOPED_TRACE(test.answer);
    server.SwitchAllOff();
    server.Forget();
    server.Switch(test.path, test.fault);
    EXPECT_EQ(Ask(Type::GetCountry), std::vector{test.answer});
    EXPECT_EQ(server.Count("country"), test.sends);
  }
}

TEST_F(Transport, AnswersGoToWhoAsked) {
  server.Switch("country", {.mishap = Mishap::Held, .times = 1});
  std::vector<std::string> order;
  const auto ask = [&](Type type) {
    const auto note = [&order](RequestResult, const std::string& text) { order.push_back(text.substr(0, 10)); };
    GameApplication::Instance()->GetCoroutineFactory()->StartCoroutine(handler->SendRequest(type, note));
  };
  ask(Type::GetCountry);
  ask(Type::GetVersion);
  Play(1);
  EXPECT_EQ(order, std::vector<std::string>{"{}"});
  server.Release();
  Play(1);
  EXPECT_EQ(order, (std::vector<std::string>{"{}", R"({"country")"}));
}

TEST_F(Transport, SendsWhatItSaysAndLogsNoSecret) {
  SocialConnectData account{.network = SocialNetwork::Facebook,
                            .email = "a@b.example",
                            .photoUrl = "http://p/?a=1&b=2",
                            .userName = "Zoë & co",
                            .userId = "7&type=NoNetwork",
                            .userToken = "secret+/=",
                            .firstTimeConnect = true};
  Engine::TheDevice().debugBuild = false;
  server.Forget();
  Ask(Type::ConnectToSocialNetwork, "", account);
  Ask(Type::GetRelationshipsScores, "../12?x");
  Ask(Type::UploadConfig, "[\"é\"]");
  GameApplication::Instance()->GetCoroutineFactory()->StartCoroutine(
      handler->SendAnalyticsReport(VelaAnalyticsEventType::CustomReport, "{}", "custom/end"));
  Play(1);

  std::map<std::string, Server::GameServer::Seen> seen;
  for (const auto& each : server.Received()) seen[each.target.substr(0, each.target.find('?'))] = each;
  const std::string id = Engine::Preferences::GetText("playerId", "0");
  const auto& social = seen["/players/" + id + "/socialstate"];
  EXPECT_EQ(social.target.substr(social.target.find('?')),
            "?type=Facebook&id=7%26type=NoNetwork&socialToken=secret%2B%2F=&playerName=Zo%C3%AB+%26+co&"
            "playerEmail=a%40b.example&playerImage=http%3A%2F%2Fp%2F%3Fa%3D1%26b%3D2");
  EXPECT_EQ(social.body, "FirstTimeConnect");
  EXPECT_TRUE(seen.contains("/players/" + id + "/realtionshipsScore/..%2F12%3Fx"));
  EXPECT_EQ(seen["/admin/gamedata/Rank"].body, "[\"é\"]");
  EXPECT_EQ(seen["/admin/gamedata/Rank"].headers["Content-Length"], "6");
  EXPECT_EQ(seen["/admin/gamedata/Rank"].headers["Content-Type"], "application/json");
  EXPECT_EQ(seen["/custom/end"].body, "{}");

  const std::string token = Get<IGameDB>()->LoadSyncInfo("token");
  ASSERT_FALSE(token.empty());
  for (const std::string& secret :
       {token, std::string("secret"), std::string("Zo%C3"), std::string("a%40b"), std::string("7%26")})
    EXPECT_EQ(Count(secret), 0) << secret;
}

}  // namespace
