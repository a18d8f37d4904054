#pragma once

// A started game that has the stand-in server behind it. Each step waits for the answers that are on their way, but not
// for those that the test holds back: so nothing here depends on how busy the machine is.

#include "engine/device/WebRequest.h"
#include "server/GameServer.h"
#include "tests/services/StartedGame.h"

class ServedGame : public StartedGame {
 protected:
  ServedGame() : server(store.folder + "/players.db") {}

  // Before each start.
  void LeadToServer() const {
    const std::string address = server.Address();
    Engine::SendRequestsHere("stand-in", std::stoi(address.substr(address.rfind(':') + 1)));
    Engine::Resources::SetFolders({"server/resources", "tests/content/started/resources", "content/resources"});
  }

  // What the launch before it was still waiting for comes no more.
  void Restart() {
    StartedGame::Restart();
    server.Release();
  }

  void Step() {
    while (Engine::RequestsUnderWay() > server.Held()) {
      Engine::WaitForRequests(2);
      Engine::StepRequests();
    }
    Frame();
  }
  void Play(float length) {
    for (float frame = 0; frame < length * 30; ++frame) Step();
  }

  // Answers after how many game seconds it was so, or a large number.
  template <class Condition>
  float Until(Condition condition, float most = 30) {
    for (float frame = 0; frame < most * 30; Step(), ++frame)
      if (condition()) return frame / 30;
    return 1e6f;
  }

  // Answers how many seconds it took to the opening scene.
  float StartServed() {
    world->GetScenes().Load("Boot");
    return Until([this] { return world->GetScenes().Active() == "CoverPage"; });
  }
  Server::GameServer server;
};
