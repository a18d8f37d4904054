#include "ui/scenes/SceneTransition.h"

#include <algorithm>

#include "engine/device/Console.h"
#include "engine/world/Transform.h"
#include "engine/world/World.h"
#include "kernel/app/GameApplication.h"
#include "kernel/app/IApplicationEvents.h"
#include "kernel/logging/CoreLogger.h"
#include "kernel/logging/Debugger.h"
#include "kernel/logging/LoggerModules.h"

namespace Quillo {
namespace {

constexpr int Log = LoggerModules::SceneManager;

float Part(float elapsed, float duration) { return duration > 0 ? std::clamp(elapsed / duration, 0.0f, 1.0f) : 1; }

}  // namespace

void SceneTransition::WhenCreated() {
  SceneExit::WhenCreated();
  if (transitionName.empty()) transitionName = Engine::ShortClassName(typeid(*this));
  if (const auto application = GameApplication::Instance())
    application->ApplicationEvents()->LevelLoaded.Add(this, &SceneTransition::OnSceneLoaded);
}

void SceneTransition::OnActivate() {
  Debugger::Assert(_stage == Stage::Inactive, "Activated twice!");
  _now = Engine::TheWorld().Time();
  CoreLogger::LogDebug(Log, "{0} activated!", ObjectName());
  Object().KeepAcrossScenes();
  _stage = Stage::Out;
  _transitionOut = StartRoutine(TransitionOut());
}

void SceneTransition::HandleOut(float elapsedTime) { _progress = Part(elapsedTime, transitionOutMinimalDuration); }
void SceneTransition::HandleIn(float elapsedTime) { _progress = 1 - Part(elapsedTime, transitionInMinimalDuration); }

void SceneTransition::BeginStage(float& elapsed) {
  _transitionStartTime = _now = Engine::TheWorld().Time();
  elapsed = 0;
}

Engine::Routine SceneTransition::TransitionOut() {
  CoreLogger::LogInfo(Log, "starting transition out...");
  StartTransitionOut.Raise(this);
  OnStartTransitionOut();
  float elapsed;
  for (BeginStage(elapsed); elapsed < transitionOutMinimalDuration && _stage == Stage::Out; elapsed = StageTime()) {
    HandleOut(elapsed);
    co_await Engine::NextFrame();
    _now = Engine::TheWorld().Time();
  }
  CoreLogger::LogInfo(Log, _stage == Stage::Out ? "breaking from transition out - timeout..."
                                                : "breaking from transition out - stage changed...");
  _stage = Stage::Limbo;
  CoreLogger::LogInfo(Log, "ending transition out...");
  EndTransitionOut.Raise(this);
  OnEndTransitionOut();
  CoreLogger::LogInfo(Log, "transition out ended");
  GetTransform().SetParent(nullptr);
  _outDone = true;
  co_await Engine::NextFrame();
  _done = true;
}

void SceneTransition::OnSceneLoaded(int) {
  CoreLogger::LogInfo(Log, "Received Level Loaded event - stopping fade out if still running");
  if (_stage != Stage::Out && _stage != Stage::Limbo) return;  // a later scene changes nothing in one that uncovers
  _stage = Stage::In;
  if (!_outDone) {
    StopRoutine(_transitionOut);
    _outDone = true;
  }
  StartRoutine(TransitionIn());
}

Engine::Routine SceneTransition::TransitionIn() {
  CoreLogger::LogInfo(Log, "staring transition in...");
  StartTransitionIn.Raise(this);
  OnStartTransitionIn();
  CoreLogger::LogInfo(Log, "transition in started");
  float elapsed;
  for (BeginStage(elapsed); elapsed < transitionInMinimalDuration; elapsed = StageTime()) {
    HandleIn(elapsed);
    co_await Engine::NextFrame();
    _now = Engine::TheWorld().Time();
  }
  _stage = Stage::Done;
  CoreLogger::LogInfo(Log, "ending transition in...");
  EndTransitionIn.Raise(this);
  OnEndTransitionIn();
  CoreLogger::LogInfo(Log, "transition in ended");
  _inDone = true;
  co_await Engine::NextFrame();
  Object().Destroy();
}

RoutineFactory SceneTransition::WaitForFadeout() {
  return [self = Engine::Ref<SceneTransition>(this)] { return self->WaitFor(&SceneTransition::_outDone); };
}

RoutineFactory SceneTransition::WaitForFadein() {
  return [self = Engine::Ref<SceneTransition>(this)] { return self->WaitFor(&SceneTransition::_inDone); };
}

Engine::Routine SceneTransition::WaitFor(bool SceneTransition::*done) {
  while (!(this->*done)) co_await Engine::NextFrame();
}

void SceneTransition::Fields(Engine::Archive& fields) {
  SceneExit::Fields(fields);
  fields("transitionOutMinimalDuration", transitionOutMinimalDuration);
  fields("transitionInMinimalDuration", transitionInMinimalDuration)("transitionName", transitionName);
}

}  // namespace Quillo
