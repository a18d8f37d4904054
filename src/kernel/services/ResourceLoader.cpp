/*
 * Presents an asset that is already at hand as a task: progress is 1 from construction, and Start
 * ends the task at once and then hands out the result.
 */
#include "kernel/services/ResourceLoader.h"

#include "engine/values/Format.h"
#include "engine/world/World.h"
#include "kernel/logging/CoreLogger.h"
#include "kernel/logging/LoggerModules.h"

namespace Quillo {

ResourceLoader::ResourceLoader(const std::string& name, Engine::Ref<Engine::Shared> resource)
    : _resource(std::move(resource)) {
  // Without a resource the name is left out: "hero" gives "ResourceLoader:hero" when found and
  // "ResourceLoader:" when missing.
  _name = Engine::Format("ResourceLoader:{0}", _resource ? name : "");
  _startTime = Engine::TheWorld().Time();
  _progress = 1;
}

void ResourceLoader::Start(float) {
  // InvokeDone ignores a task that is already done, so setting this state first lets a repeated
  // Start report again.
  _taskState = TaskState::Started;
  _startTime = Engine::TheWorld().Time();
  // Listeners of Done run before those of ResultSet; for a missing asset only Done is raised.
  InvokeDone(TaskEnding::Done);
  if (_resource) ResultSet.Raise(_resource);
}

void ResourceLoader::Cancel() {
  CoreLogger::LogWarning(LoggerModules::SceneManager, "resource loader {0} received Cancel, which is not supported!",
                         _name);
}

}  // namespace Quillo
