#include "engine/play/Program.h"

#ifdef __GLIBC__
#include <malloc.h>
#endif

#include <chrono>
#include <cstdio>
#include <optional>
#include <thread>

#include "engine/audio/Room.h"
#include "engine/canvas/PointerInput.h"
#include "engine/device/Console.h"
#include "engine/device/Device.h"
#include "engine/device/WebRequest.h"
#include "engine/device/Window.h"
#include "engine/play/Options.h"
#include "engine/play/Script.h"
#include "engine/play/Stats.h"
#include "engine/render/Room.h"
#include "engine/routine/Finally.h"
#include "engine/values/DateTime.h"
#include "engine/values/Random.h"
#include "engine/world/Resources.h"
#include "engine/world/RunState.h"
#include "engine/world/Scenes.h"
#include "engine/world/World.h"

namespace Engine {
namespace {

constexpr Ticks FrameLength = TicksPerSecond / 30;

std::optional<int> exitCode;
bool restarts = false;
std::string openingScene;
const ResetsWithRun resets([] { openingScene.clear(); });
int frameRate = 30;
bool (*sceneHasBegun)(const std::string&) = nullptr;

// Pictures are large, and come and go: asking the system for their memory each time takes as long as unpacking them.
void KeepMemory() {
#ifdef __GLIBC__
  mallopt(M_ARENA_MAX, 1);
  mallopt(M_MMAP_THRESHOLD, 32 << 20);
  mallopt(M_TRIM_THRESHOLD, 128 << 20);
#endif
}

// The clocks of a run in steps: they stand still within a frame.
double steppedTime = 0;
DateTime startOfRun;

void SetClocks(const Options& options) {
  if (options.steps) {
    steppedTime = 0;
    SetRealClock([] { return steppedTime; });
  }
  if (!options.now.empty())
    startOfRun = DateTime::Parse(options.now).ToUtc();
  else if (options.steps)
    startOfRun = DateTime(2026, 5, 1, 10);
  if (options.steps || !options.now.empty())
    SetWallClock([] { return startOfRun.WithKind(TimeKind::Utc).AddSeconds(RealTime()); });
  if (options.seed || options.steps) Random::SeedAll(static_cast<std::uint64_t>(options.seed.value_or(1)));
}

// `later 24`: the wall clock of a run in steps goes forward by so many hours.
ScriptTurn PutClockForward(const ScriptCall& call) {
  startOfRun = startOfRun.AddSeconds(call.Number(0) * 3600);
  return ScriptTurn::Done;
}

// How long the last frame took, and waits until the next one is due.
class Pace {
 public:
  explicit Pace(bool steps) : steps_(steps) {}

  Ticks Next() {
    if (steps_) {
      FinishRequests();  // a slow server must not change the run
      steppedTime += 1.0 / 30;
      return FrameLength;
    }
    const int rate = frameRate > 0 ? frameRate : 30;
    const double due = last_ + 1.0 / rate;
    if (RealTime() < due) Window::Show();  // there is time: no need to let the player wait for it
    const double now = RealTime();
    if (now < due && frameRate > 0) std::this_thread::sleep_for(std::chrono::duration<double>(due - now));
    // A frame that is a little late lasts as long as any other, so motions keep an even pace.
    const double passed = RealTime() - last_;
    const int frames = static_cast<int>(passed * rate + 0.5);
    last_ = passed > 0.1 ? RealTime() : last_ + static_cast<double>(frames) / rate;
    return frames * TicksPerSecond / rate;
  }

 private:
  bool steps_;
  double last_ = RealTime() - 1.0 / 30;
};

void HandleWindowEvent(const WindowEvent& event) {
  switch (event.kind) {
    case WindowEvent::Kind::Closed:
      LogWarning("the game ends: its window was closed, or the system asked for it");
      return EndProgram(0);
    case WindowEvent::Kind::Focused:
      TheWorld().Focus(event.down);
      break;
    case WindowEvent::Kind::Hidden:
      TheWorld().Pause(event.down);
      HushSpeakers(event.down);
      break;
    default:
      break;
  }
  ThePointers().Take(event);
}

// Scenes made for tests are found when the game has none of that name.
void FindTestScenes(const std::string& scene) {
  if (scene.empty() || Scenes::Exists(scene)) return;
  Scenes::SetFolders({"content/scenes", "tests/content/scenes"});
  std::vector<std::string> folders = Resources::Folders();
  folders.push_back("tests/content/resources");
  Resources::SetFolders(folders);
}

// The program ends with the script, with 1 when something did not hold.
void Step(Script& script, const World& world) {
  try {
    script.Step(world.Time());
    if (script.Over()) EndProgram(0);
  } catch (const ScriptFailure& failure) {
    std::fprintf(stderr, "%s\n", failure.what());
    EndProgram(1);
  }
}

int RunWorld(const Options& options, void (*begin)()) {
  World world;
  if (!options.steps) world.GetScenes().readingTime = 0.008;
  std::optional<Script> script;
  if (!options.script.empty()) script.emplace(options.script);
  if (begin) begin();
  FindTestScenes(options.scene);
  if (!options.scene.empty()) world.GetScenes().Load(options.scene);

  Pace pace(options.steps);
  while (!exitCode) {
    const Ticks passed = pace.Next();
    if (script) Step(*script, world);
    world.Frame(passed);
    CountFrame();
  }
  PrintLastStats();
  world.Quit();
  return *exitCode;
}

}  // namespace

void RegisterProgram() {
  OnStep(Step::Window, [] { Window::PollEvents(HandleWindowEvent); });
  AddScriptLine("later", PutClockForward);
}

int RunProgram(const Options& options, void (*begin)()) {
  const Finally leave([usual = TheDevice()] { TheDevice() = usual; });  // tests run several
  KeepMemory();
  exitCode.reset();
  restarts = false;
  frameRate = 30;
  openingScene = options.opening;
  if (!options.data.empty()) TheDevice().KeepEverythingIn(options.data);
  TheDevice().debugBuild = options.debug;
  if (!options.language.empty()) TheDevice().language = options.language;
  if (options.steps) {  // the same on every machine
    TheDevice().hasNetwork = [] { return false; };
    TheDevice().markOfData = [] { return std::string("here"); };
  }
  SetClocks(options);
  Window::Open({.width = options.width, .height = options.height, .offscreen = options.offscreen});
  SetDrawing(!options.offscreen);
  if (!options.offscreen) OpenSpeakers();
  FindTestScenes(options.show);
  if (begin && !options.show.empty()) begin();
  const int code =
      options.show.empty() ? RunWorld(options, begin) : ShowAsset(options.show, options.shot, options.clip, options.at);
  CloseSpeakers();
  ResetRun();
  SetRealClock(nullptr);
  SetWallClock(nullptr);
  return code;
}

void EndProgram(int code) {
  if (!exitCode || *exitCode == 0) exitCode = code;
}
const std::string& OpeningScene() { return openingScene; }
void SetOpeningScene(const std::string& name) { openingScene = name; }

void RestartProgram() {
  restarts = true;
  EndProgram(0);
}
bool ProgramRestarts() { return restarts; }

bool ProgramEnds() { return exitCode.has_value(); }

void SetFrameRate(int framesPerSecond) { frameRate = framesPerSecond; }

bool SceneHasBegun(const std::string& name) {
  return sceneHasBegun ? sceneHasBegun(name) : TheWorld().GetScenes().Active() == name;
}
void SetSceneBegun(bool (*hasBegun)(const std::string& name)) { sceneHasBegun = hasBegun; }

}  // namespace Engine
