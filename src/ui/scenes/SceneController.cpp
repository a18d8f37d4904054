/*
 * Runs the start and the end of one scene. At the start a routine polls the entries once a frame,
 * then gathers the resource libraries, subscribes to the back button and raises SceneStarted.
 * PrepareToUnload starts a second routine that unsubscribes, runs the exits side by side and then
 * marks the scene ready to unload. AddEntry and AddExit bring in work from elsewhere, which must
 * arrive before the routine that collects it.
 */
#include "ui/scenes/SceneController.h"

#include <algorithm>

#include "engine/world/RunState.h"
#include "engine/world/Scenes.h"
#include "engine/world/World.h"
#include "kernel/app/GameApplication.h"
#include "kernel/logging/CoreLogger.h"
#include "kernel/logging/LoggerModules.h"
#include "kernel/services/IBackButtonService.h"
#include "kernel/tasks/EnumerableAction.h"
#include "ui/scenes/SceneEntry.h"
#include "ui/scenes/SceneExit.h"

namespace Quillo {

using Engine::Ref;

namespace {

constexpr int Log = LoggerModules::SceneManager;

struct Run {
  std::vector<SceneController*> s_activeControllers;
  Ref<SceneController> s_current;  // reads none once it is gone
};
Run run;
const Engine::ResetsWithRun resets([] { run = {}; });

// How long something has taken, for the log.
struct Stopwatch {
  double start = Engine::RealTime();
  std::int64_t startFrame = Engine::TheWorld().GetClock().frame;
  double Seconds() const { return Engine::RealTime() - start; }
  std::int64_t Frames() const { return Engine::TheWorld().GetClock().frame - startFrame; }
};

template <class T>
std::vector<Ref<T>> Join(std::vector<Ref<T>> all, const std::vector<Ref<T>>& more) {
  all.insert(all.end(), more.begin(), more.end());
  return all;
}

}  // namespace

// When the newest controller goes, an older one still in the list does not take over; the
// application answers instead. Callers have to allow for null.
Ref<ISceneController> SceneController::Current() {
  if (run.s_current) return run.s_current;
  return GameApplication::Instance();
}

std::string SceneController::SceneName() const {
  return sceneName.empty() ? Engine::TheWorld().GetScenes().Active() : sceneName;
}

Ref<IDispatcher> SceneController::Dispatcher() { return Ref(this); }
Ref<ITaskFactory> SceneController::GetTaskFactory() { return Ref(this); }
Ref<ICoroutineFactory> SceneController::GetCoroutineFactory() { return Ref(this); }

void SceneController::WhenCreated() {
  TaskFactory::WhenCreated();
  const auto sameName = [this](const SceneController* other) { return other->SceneName() == SceneName(); };
  // Checked before this controller joins the list, or it would find its own name. Both cases only
  // warn, and the new controller still becomes current.
  if (std::ranges::any_of(run.s_activeControllers, sameName))
    CoreLogger::LogWarning(Log, "scene controller with name {0} already active!", SceneName());
  else if (!run.s_activeControllers.empty())
    CoreLogger::LogWarning(Log, "scene controller {0} awakening while there are other active controllers!",
                           SceneName());
  run.s_activeControllers.push_back(this);

  const Ref<ISceneController> before = Current();
  CoreLogger::LogDebug(Log, "scene controller for scene {0} awakening and setting itself current instead of {1}",
                       SceneName(), before ? before->SceneName() : "null");
  run.s_current = this;
}

void SceneController::WhenStarted() {
  TaskFactory::WhenStarted();
  StartRoutine(Init());
}

void SceneController::WhenDestroyed() {
  CoreLogger::LogDebug(Log, "scene controller {0} going down!", SceneName());
  std::erase(run.s_activeControllers, this);
  TaskFactory::WhenDestroyed();
}

Engine::Routine SceneController::Init() {
  const Stopwatch watch;
  // The list is fixed here: an entry that appears below the object later is not waited for.
  const auto entries = Join(GetAllBelow<ISceneEntry>(), _pendingEntries);
  CoreLogger::LogDebug(Log, "scene {0} Starting Init with {1} scene entries", SceneName(), entries.size());
  _inEntry = true;
  // The wait follows the check, so at least one frame passes even without entries. If the last
  // entry is found done in frame 10, the scene goes on in frame 11.
  while (_inEntry) {
    // An entry destroyed meanwhile reads as null and counts as done, or the scene would never
    // start.
    _inEntry = !std::ranges::all_of(entries, [](const Ref<ISceneEntry>& entry) { return !entry || entry->Done(); });
    co_await Engine::NextFrame();
  }
  _readyToRun = true;
  // By now an entry that is also a library, such as AssetPreloader, has its assets. Until this
  // point GetResource answers null.
  _resourceLibraries = GetAllBelow<IResourceLibrary>();
  std::erase(_resourceLibraries, Ref<IResourceLibrary>(Ref(this)));  // asking itself would never end
  _pendingEntries.clear();

  if (handleBackButton && GameApplication::Instance()) SubscribeToBackButtonEvent();
  SceneStarted.Raise();
  CoreLogger::LogDebug(Log, "Init Done - took {0} seconds, {1} frames", watch.Seconds(), watch.Frames());
}

// Returns without waiting for the exits; the caller has to poll ReadyToUnload.
void SceneController::PrepareToUnload() {
  CoreLogger::LogDebug(Log, "scene {0} received PrepareToUnload - calling Terminate", SceneName());
  StartRoutine(Terminate());
}

Engine::Routine SceneController::Terminate() {
  const Stopwatch watch;
  const auto exits = Join(GetAllBelow<ISceneExit>(), _pendingExits);
  CoreLogger::LogDebug(Log, "scene {0} Starting Terminate with {1} exits", SceneName(), exits.size());
  _inExit = true;
  UnSubscribeFromBackButtonEvent();
  std::vector<RoutineFactory> sequences;
  for (const Ref<ISceneExit>& exit : exits)
    if (exit) sequences.push_back(exit->ExitSequence());
  // The exits run at the same time, so exits of 1 and 3 seconds take about 3 together. One that
  // never ends keeps _readyToUnload false.
  co_await GameApplication::Instance()->GetCoroutineFactory()->StartCoroutine(EnumerableAction::Parallelize(sequences));
  _readyToUnload = true;
  _inExit = false;
  _pendingExits.clear();
  CoreLogger::LogDebug(Log, "Terminate Done in {0} seconds, {1} frames", watch.Seconds(), watch.Frames());
}

void SceneController::OnSceneClosing() {
  if (_readyToUnload)
    CoreLogger::LogDebug(Log, "scene {0} received SceneClosing", SceneName());
  else
    CoreLogger::LogWarning(Log, "scene {0} received SceneClosing without being ready!", SceneName());
}

// False means that Init is already polling its fixed list and the entry was not taken.
bool SceneController::AddEntry(const Ref<ISceneEntry>& entry) {
  if (!_inEntry) _pendingEntries.push_back(entry);
  return !_inEntry;
}

bool SceneController::AddExit(const Ref<ISceneExit>& exit) {
  if (!_inExit) _pendingExits.push_back(exit);
  return !_inExit;
}

Ref<Engine::Shared> SceneController::GetResource(const std::string& name, const std::type_info& type, bool) {
  // The first library that answers wins, so their order decides when two hold the same name.
  for (const Ref<IResourceLibrary>& library : _resourceLibraries)
    if (library)
      if (const Ref<Engine::Shared> resource = library->GetResource(name, type, false)) return resource;
  return nullptr;
}

void SceneController::SubscribeToBackButtonEvent() {
  GameApplication::Instance()->GetBackButtonService()->AddListener(Ref(this));
}

void SceneController::UnSubscribeFromBackButtonEvent() {
  // Init subscribes after it has set _readyToRun, so before that it has added no listener to
  // remove.
  if (_readyToRun) GameApplication::Instance()->GetBackButtonService()->RemoveListener(Ref(this));
}

bool SceneController::HandleBackButtonPress() {
  GameApplication::Instance()->GetBackButtonService()->DefaultBackButtonAction();
  return true;
}

void SceneController::Fields(Engine::Archive& fields) {
  TaskFactory::Fields(fields);
  fields("handleBackButton", handleBackButton)("sceneName", sceneName);
}

}  // namespace Quillo
