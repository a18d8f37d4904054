/*
 * Waits in a routine, which the coroutine factory runs after Start and which Handle steps straight
 * to its end.
 */
#include "kernel/tasks/WaitTask.h"

#include <algorithm>

#include "engine/routine/Finally.h"
#include "engine/routine/Scheduler.h"
#include "engine/world/World.h"

namespace Quillo {

void WaitTask::Start(float) {
  _taskState = TaskState::Started;
  _startTime = static_cast<float>(Engine::RealTime());
  if (_coroutineFactory->StartCoroutine(Wait())->Over()) InvokeDone(TaskEnding::Cancelled);
}

Engine::Routine WaitTask::Wait() {
  // Runs when the routine is destroyed too, so a wait dropped halfway still ends the task, as
  // cancelled.
  const Engine::Finally objectIsGone([this] { InvokeDone(TaskEnding::Cancelled); });
  if (_time > 0) co_await Engine::Seconds(_time);
  for (int frame = 0; frame < _frames; ++frame) co_await Engine::NextFrame();
  InvokeDone(TaskEnding::Done);
}

TaskEnding WaitTask::Handle() {
  _taskState = TaskState::Started;
  Engine::Routine wait = Wait();
  while (!wait.Ended()) wait.Step();
  return TaskEnding::Done;
}

float WaitTask::Progress() const {
  // Frames don't count here: 0.5 s into a wait of 2 s gives 0.25.
  return _time > 0 ? std::min(1.0f, (static_cast<float>(Engine::RealTime()) - _startTime) / _time) : 1;
}

}  // namespace Quillo
