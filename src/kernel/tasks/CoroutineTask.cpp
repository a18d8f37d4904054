/*
 * Advances an action's routine from within an outer one, Controller, so that time limit, cancel
 * and errors become at most one reported ending. Start launches Controller on the factory's
 * object, and its first step runs within that call, so the task can be over before Start returns.
 * Controller then alternates between waiting for what the work last asked for and Step. Endings on
 * this path meet in End, which lets only the first through. Handle bypasses all this and loops
 * over the work directly.
 */
#include "kernel/tasks/CoroutineTask.h"

#include "engine/device/Console.h"
#include "engine/routine/Finally.h"
#include "engine/values/Format.h"
#include "engine/world/World.h"
#include "kernel/logging/CoreLogger.h"
#include "kernel/logging/Debugger.h"
#include "kernel/logging/LoggerModules.h"

namespace Quillo {

void CoroutineTask::Init(Engine::Ref<ICoroutineFactory> coroutineFactory, Engine::Ref<IEnumerableAction> serialAction) {
  _coroutineFactory = std::move(coroutineFactory);
  _serialAction = std::move(serialAction);
  _name = _serialAction ? _serialAction->Name() : "[Unknown]";
}

void CoroutineTask::Start(float timeout) {
  _taskState = TaskState::Started;
  _startTime = Engine::TheWorld().Time();
  // Becomes a point in game time: started at 100 with a timeout of 5, the task is late once the
  // time exceeds 105.
  if (timeout > 0) _timeout = _startTime + timeout;
  const auto routine = _coroutineFactory->StartCoroutine(Controller());
  if (routine->Over()) End(TaskEnding::Cancelled);  // its object is inactive and refused it
}

Engine::Routine CoroutineTask::Controller() {
  // Whoever waits for the task hears of it too when its object goes.
  const Engine::Finally objectIsGone([this] { End(TaskEnding::Cancelled); });

  Engine::Routine work;
  if (!Step(work)) co_return End(TaskEnding::Exception);
  while (!work.Ended()) {
    ++_countIterations;
    // The loop condition comes first, so work that ends in a late step still reports Done.
    if (Engine::TheWorld().Time() > _timeout) co_return End(TaskEnding::Timeout);
    if (_cancelRequested) co_return End(TaskEnding::Cancelled);
    if (_taskState == TaskState::Paused) {
      co_await Engine::NextFrame();
      continue;
    }
    Debugger::Assert(_taskState == TaskState::Started, "task should have stopped already!");
    co_await work.LastWait();
    if (!Step(work)) co_return End(TaskEnding::Exception);
  }
  End(TaskEnding::Done);
}

bool CoroutineTask::Step(Engine::Routine& work) {
  try {
    if (_countIterations == 0) {
      // Counted before Run, so that an error while the routine is being made is also reported as
      // one of the first iteration.
      _countIterations = 1;
      Debugger::Assert(_serialAction != nullptr, "");
      work = _serialAction->Run();
    }
    work.Step();
    return true;
  } catch (...) {
    // Must be set before the rethrow: unwinding Controller runs its Finally, and End has to stay
    // silent then.
    _raising = ExceptionHandling == TaskFactory::ExceptionHandling::Raise;
    if (_raising) throw;
    Report(Engine::CaughtText());
    return false;
  }
}

void CoroutineTask::Report(const std::string& error) {
  const bool isError = ExceptionHandling == TaskFactory::ExceptionHandling::ReportAsError;
  const CoreLogger::Level& level = isError ? CoreLogger::LogError : CoreLogger::LogNotice;
  if (_countIterations == 1)
    level(LoggerModules::Tasks, "exception raised by task [{0}]: {1})", _name, error);
  else
    level(LoggerModules::Tasks, "exception raised by task [{0}] during iteration #{1}: {2})", _name, _countIterations,
          error);
}

void CoroutineTask::End(TaskEnding ending) {
  if (_taskState == TaskState::Done || _raising) return;
  // The time is in place while InvokeDone runs, except for Cancelled, which gets it only
  // afterwards.
  if (ending != TaskEnding::Cancelled) _doneTime = Engine::TheWorld().Time();
  InvokeDone(ending);
  _doneTime = Engine::TheWorld().Time();
}

// Measures in real time, does not look at a cancel, and returns the ending without InvokeDone.
// Errors of the work go to the caller.
TaskEnding CoroutineTask::Handle() {
  _startTime = static_cast<float>(Engine::RealTime());
  if (!_serialAction) return TaskEnding::Done;
  Engine::Routine work = _serialAction->Run();
  while (true) {
    work.Step();
    _doneTime = static_cast<float>(Engine::RealTime());
    if (work.Ended()) return TaskEnding::Done;
    if (_doneTime > _timeout) return TaskEnding::Timeout;
  }
}

std::string CoroutineTask::ToString() const {
  return Engine::Format("[Task: Routine={0}, State={1}]", _serialAction ? _serialAction->Name() : "", _taskState);
}

float CoroutineTask::Progress() const { return _serialAction ? _serialAction->EstimateProgress(_countIterations) : 0; }

}  // namespace Quillo
