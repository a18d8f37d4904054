/*
 * Moves a task to its final state and tells the listeners of Done how it ended.
 */
#include "kernel/tasks/BaseTask.h"

namespace Quillo {

void BaseTask::InvokeDone(TaskEnding ending) {
  if (_taskState == TaskState::Done) return;
  // State and ending are stored before the event is raised, so a listener that queries the task
  // sees it finished, and one that calls InvokeDone again changes nothing.
  _taskState = TaskState::Done;
  _ending = ending;
  Done.Raise(ending);
}

}  // namespace Quillo
