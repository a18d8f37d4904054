// The game as a program.

#include <cstdio>
#include <exception>

#include "Rooms.h"
#include "engine/device/Device.h"
#include "engine/play/Options.h"
#include "engine/play/Program.h"
#include "engine/world/Scenes.h"
#include "engine/world/World.h"
#include "game/shell/ZunaCurrentBundleVersion.h"

int main(int count, char** words) {
  try {
    const Engine::Options options = Engine::ReadOptions(count, words);
    if (options.help) {
      std::fputs(Engine::OptionsHelp().c_str(), stdout);
      return 0;
    }
    StartRooms();
    Engine::TheDevice().bundleVersion = Game::ZunaCurrentBundleVersion::version;
    return Engine::RunProgram(
        options,
        [](const Engine::Options& given) {
          if (given.scene.empty()) Engine::TheWorld().GetScenes().Load("Boot");
        },
        [] {});
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
  }
}
