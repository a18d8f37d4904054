// The game as a program.

#include <cstdio>
#include <exception>
#include <optional>

#include "Rooms.h"
#include "engine/device/Device.h"
#include "engine/play/Options.h"
#include "engine/play/Program.h"
#include "game/shell/ZunaCurrentBundleVersion.h"
#include "sync/StandInServer.h"

int main(int count, char** words) {
  try {
    Engine::Options options = Engine::ReadOptions(count, words);
    if (options.help) {
      std::fputs(Engine::OptionsHelp().c_str(), stdout);
      return 0;
    }
    StartRooms();
    Engine::TheDevice().bundleVersion = Game::ZunaCurrentBundleVersion::version;
    if (options.scene.empty()) options.scene = "Boot";
    std::optional<Quillo::StandInServer> server;
    if (options.server)
      server.emplace(options.players.empty() ? "build/players.db" : options.players,
                     options.steps ? (options.now.empty() ? "2026-05-01T10:00:00" : options.now) : "");
    return Engine::RunProgram(options);
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
  }
}
