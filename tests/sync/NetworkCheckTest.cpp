// Whether the internet can be reached, as a server on this machine says.

#include "engine/device/WebRequest.h"
#include "kernel/services/IModalityManager.h"
#include "kernel/signals/SyncSignals.h"
#include "sync/NetworkCheck.h"
#include "tests/data/TestStore.h"
#include "tests/engine/WebServer.h"
#include "tests/ui/UiWorld.h"

namespace Quillo {
namespace {

// Checks how the game learns whether it is online, with a local web server in place of the
// internet. Start puts the address into the configuration and notes each change signal as a line;
// Finish lets open requests end and keeps only those lines. The tests then move time by frames and
// compare the changes told with the requests that the server received. With an empty address the
// device's own answer is used instead.
struct NetworkCheckTest : UiWorld {
  // A check with that address in the general parameters.
  Engine::Ref<NetworkCheck> Start(const std::string& address) {
    const auto database = store.Start();
    database->SaveConfig("general_parameter_config", "NetworkCheckUrl",
                         R"({"id": "NetworkCheckUrl", "type": "string", "value": ")" + address + "\"}");
    // The database and the listener must be in place before the check is asked for, so that it
    // finds this address and its first change is heard.
    context->Rebind<IGameDB>().ToValue(database).CrossContext();
    context->GetInstance<NetworkConnectionChangedSignal>()->Add(
        &*application, [](bool connected) { lines.push_back(connected ? "connected" : "disconnected"); });
    lines.clear();
    return context->GetInstance<NetworkCheck>();
  }
  void Finish() {
    // A frame comes before each look, so that a request due now is begun and counted. The frame
    // after the loop lets the last answer be handled.
    for (Frame(); Engine::RequestsUnderWay(); Frame()) Engine::WaitForRequests(50);
    Frame();
    // "disconnected" ends with the same word, so both kinds of change stay and other lines of the
    // log go.
    std::erase_if(lines, [](const std::string& line) { return !line.ends_with("connected"); });
  }

  TestStore store;
  using Expected = std::vector<std::string>;
};

TEST_F(NetworkCheckTest, AsksEveryFiveSecondsAndTellsOnlyOfChanges) {
  auto server = std::make_unique<WebServer>(WebServer::Answers{
      {"/net", "HTTP/1.1 500 Broken\r\nContent-Length: 4\r\n\r\noops"}});  // an error page came through the net, too
  const auto check = Start(server->Address("/net"));
  EXPECT_FALSE(check->HasInternetConnection()) << "nobody has answered yet";
  Finish();
  EXPECT_TRUE(check->HasInternetConnection());
  // The next question falls between 140 and 160 frames after the answer: the first stretch ends
  // just short of it, the second goes past it.
  Frames(140);
  EXPECT_EQ(server->Received().size(), 1u);
  Frames(20);
  Finish();
  EXPECT_EQ(server->Received().size(), 2u);
  EXPECT_EQ(Taken(), Expected{"connected"});

  server.reset();
  // Two rounds go unanswered, but only the first is a change, so one line is expected.
  for (int i = 0; i < 2; ++i) {
    Frames(160);
    Finish();
  }
  EXPECT_EQ(Taken(), Expected{"disconnected"});
  check->ShowNoConnectionPopup();
  EXPECT_EQ(GameApplication::Instance()->GetModalityManager()->ModalName(), "GenericDialog");
}

TEST_F(NetworkCheckTest, WithoutAnAddressTheDeviceIsAskedAndNothingLeavesIt) {
  Engine::TheDevice().hasNetwork = [] { return true; };
  const auto check = Start("");
  bool answer = false;
  check->CheckInternetConnectionAsync([&](bool connected) { answer = connected; });
  // Without a request the callback runs within the call itself, so the answer can be read at once.
  EXPECT_TRUE(answer && check->HasInternetConnection());
  Engine::TheDevice().hasNetwork = [] { return false; };
  // A change on the device is noticed only at the next regular look, so that much time has to
  // pass.
  Frames(160);
  EXPECT_FALSE(check->HasInternetConnection());
  EXPECT_FALSE(Engine::RequestsUnderWay());
  check->SetFakeNoConnection(true);
  EXPECT_FALSE(check->IsFakingNoConnection()) << "only debug builds fake it";
}

}  // namespace
}  // namespace Quillo
