#include "kernel/app/FailedStart.h"

#include <filesystem>
#include <optional>

#include "engine/canvas/Text.h"
#include "engine/device/Console.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/device/FolderLock.h"
#include "engine/play/Program.h"
#include "engine/world/RunState.h"
#include "engine/world/World.h"
#include "kernel/app/GameApplication.h"
#include "kernel/logging/CoreLogger.h"

namespace Quillo {
namespace {

constexpr int ExitCode = 3;
constexpr float SecondsToRead = 6;

constexpr const char* CannotStart = "The game cannot start. Please ask a grown-up for help.";
constexpr const char* CannotSave = "The game cannot save here. Please ask a grown-up for help.";
constexpr const char* IsOpen = "The game is already open.";

bool failed = false;
bool canSave = true;
std::optional<Engine::FolderLock> playersFolder;
const Engine::ResetsWithRun resets([] {
  failed = false;
  canSave = true;
  playersFolder.reset();
});

// Gives the player time to read, and then goes, with or without the program.
class Message : public Engine::Component {
 public:
  void WhenStarted() override { StartRoutine(GoSoon()); }

 private:
  Engine::Routine GoSoon() {
    co_await Engine::RealSeconds(SecondsToRead);
    if (failed) Engine::EndProgram(ExitCode);
    if (!failed) Object().Destroy();
  }
};

bool Tell(const char* text) {
  const auto message = GameApplication::LoadFrameworkResource<Engine::GameObject>("StartFailed");
  if (!message) return false;
  const auto shown = Engine::Instantiate(message);
  if (const auto label = shown->GetBelow<Engine::Text>()) label->SetText(text);
  shown->Add<Message>();
  return true;
}

void FailStart(const std::string& reason, const char* told) {
  if (std::exchange(failed, true)) return;
  CoreLogger::LogCritical("Init", "the game cannot start: {0}", reason);
  if (!Tell(told)) Engine::EndProgram(ExitCode);
}

// Tried out, since a full disk shows in no other way. What comes from a backup may be closed to changes.
bool CanSaveIn(const std::string& folder) {
  const std::string file = folder + "/writable";
  std::error_code ignored;
  std::filesystem::permissions(folder, std::filesystem::perms::owner_write, std::filesystem::perm_options::add,
                               ignored);
  try {
    Engine::WriteFile(file, std::string(4096, ' '));
    std::filesystem::remove(file);
    return true;
  } catch (const std::exception& error) {
    Engine::LogError(error.what());
    return false;
  }
}

}  // namespace

void FailStart(const std::string& reason) { FailStart(reason, canSave ? CannotStart : CannotSave); }

bool TakePlayersFolder() {
  const std::string& folder = Engine::TheDevice().dataFolder;
  playersFolder.emplace(folder);
  if (playersFolder->IsTakenByOther()) {
    FailStart("another running game has the folder " + folder, IsOpen);
    return false;
  }
  canSave = CanSaveIn(folder) && CanSaveIn(folder + "/DB");
  Engine::TheDevice().hasLocks = playersFolder->HasFileLocks("DB/game.db");
  if (!canSave) Tell(CannotSave);
  return true;
}

bool StartHasFailed() { return failed; }

}  // namespace Quillo
