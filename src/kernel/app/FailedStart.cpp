#include "kernel/app/FailedStart.h"

#include "engine/play/Program.h"
#include "engine/world/RunState.h"
#include "engine/world/World.h"
#include "kernel/app/GameApplication.h"
#include "kernel/logging/CoreLogger.h"

namespace Quillo {
namespace {

constexpr int ExitCode = 3;
constexpr float SecondsToRead = 6;

bool failed = false;
const Engine::ResetsWithRun resets([] { failed = false; });

class FailedStart : public Engine::Component {
 public:
  void WhenStarted() override { StartRoutine(EndSoon()); }

 private:
  Engine::Routine EndSoon() {
    co_await Engine::RealSeconds(SecondsToRead);
    Engine::EndProgram(ExitCode);
  }
};

}  // namespace

void FailStart(const std::string& reason) {
  if (std::exchange(failed, true)) return;
  CoreLogger::LogCritical("Init", "the game cannot start: {0}", reason);
  const auto message = GameApplication::LoadFrameworkResource<Engine::GameObject>("StartFailed");
  if (!message) return Engine::EndProgram(ExitCode);
  Engine::SetFrameRate(30);
  Engine::Instantiate(message)->Add<FailedStart>();
}

bool StartHasFailed() { return failed; }

}  // namespace Quillo
