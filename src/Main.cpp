// The game as a program.

#include <unistd.h>

#include <cstdio>
#include <exception>
#include <filesystem>
#include <optional>
#include <stdexcept>

#include "Rooms.h"
#include "engine/device/Device.h"
#include "engine/device/LogFile.h"
#include "engine/play/Options.h"
#include "engine/play/Program.h"
#include "engine/world/Scenes.h"
#include "engine/world/TemplateFile.h"
#include "framework/language/ZunaLanguageSetting.h"
#include "game/shell/ZunaCurrentBundleVersion.h"
#include "sync/StandInServer.h"

namespace {

// A scene of the game needs the game around it, so the boot leads there. Those made for tests bring what they need.
void StartInTheGame(Engine::Options& options) {
  // Boot and Upload start as they are asked for, without a detour through the boot.
  if (options.scene == "Boot" || options.scene == "Upload") return;
  // A name that Exists denies stays the scene to start with. An empty name goes on to the next
  // line, so the program starts in Boot with an empty opening.
  if (!options.scene.empty() && !Engine::Scenes::Exists(options.scene)) return;
  // With "Map" as the scene, the opening becomes "Map" and the scene becomes "Boot".
  options.opening = std::exchange(options.scene, "Boot");
}

std::string FolderOf(const Engine::Options& options) {
  return options.data.empty() ? Engine::TheDevice().dataFolder : options.data;
}

// Nothing that the player does would be kept there.
bool IsOnFullDisk(const std::string& folder) {
  // The folder may not exist yet, and space() needs a place that does, so the walk climbs to the
  // nearest parent that exists. The path is made absolute first because a short relative one would
  // soon run out of parents.
  std::error_code ignored;
  std::filesystem::path place = std::filesystem::absolute(folder);
  while (!std::filesystem::exists(place, ignored) && place.has_relative_path()) place = place.parent_path();
  // When space() fails it reports the largest possible number, so a disk that cannot be measured
  // counts as not full.
  return std::filesystem::space(place, ignored).available < 1'000'000;
}

// Whoever plays with her hands has a quiet terminal. Answers where the log is, or nothing.
std::string KeepLog(const Engine::Options& options) {
  // With a script or something to show, the disk is not looked at either.
  if (!options.script.empty() || !options.show.empty()) return "";
  // Checked before the log is opened. The error ends in the catch of main, which prints it and
  // returns 1.
  if (IsOnFullDisk(FolderOf(options)))
    throw std::runtime_error("The disk is full. Please make some room and start the game again.");
  const std::string file = FolderOf(options) + "/log.txt";
  return Engine::KeepLog(file, options.debug) ? file : "";
}

}  // namespace

int main(int count, char** words) {
  try {
    Engine::Options options = Engine::ReadOptions(count, words);
    if (options.help) {
      std::fputs(Engine::OptionsHelp().c_str(), stdout);
      return 0;
    }
    StartRooms();
    if (!options.fields.empty()) {
      std::fputs(Engine::FieldsOf(options.fields).c_str(), stdout);
      return 0;
    }
    Engine::TheDevice().bundleVersion = Game::ZunaCurrentBundleVersion::version;
    StartInTheGame(options);
    const std::string log = KeepLog(options);
    std::optional<Quillo::StandInServer> server;
    if (options.server)
      server.emplace(options.players.empty() ? "build/players.db" : options.players,
                     options.steps ? (options.now.empty() ? "2026-05-01T10:00:00" : options.now) : "");
    const int code = Engine::RunProgram(options, Brisel::ZunaLanguageSetting::LoadLanguage);
    // The server has to be gone before execv, which replaces the process without running any
    // destructors.
    server.reset();
    if (code != 0 && !log.empty()) std::fprintf(stderr, "The game has ended early. %s tells why.\n", log.c_str());
    // The same words are handed over, so the new run gets the same options. execv returns only
    // when it fails, and then the program ends with its code as usual.
    if (Engine::ProgramRestarts() && options.script.empty()) execv("/proc/self/exe", words);
    return code;
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
  }
}
