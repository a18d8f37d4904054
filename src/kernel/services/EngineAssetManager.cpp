/*
 * Fetches built-in resources at once and wraps each in a loader task, so that callers can wait for
 * it as a task. The task starts on the next frame unless the caller starts it first. LoadTogether
 * works with whatever IAssetManager it is given and gathers the results of many such tasks.
 */
#include "kernel/services/EngineAssetManager.h"

#include "engine/world/Resources.h"
#include "kernel/app/GameApplication.h"
#include "kernel/logging/CoreLogger.h"
#include "kernel/services/ResourceLoader.h"
#include "kernel/tasks/EnumerableAction.h"

namespace Quillo {

using Engine::Ref;

Ref<Engine::Shared> EngineAssetManager::GetResource(const std::string& name, const std::type_info& type,
                                                    bool isCascading) {
  if (isCascading)
    if (const Ref<Engine::Shared> resource = GameApplication::LoadFrameworkResource(name, type)) return resource;
  const Ref<Engine::Shared> resource = Engine::Resources::Load(name, type);
  // The second load, for any type, only decides about the warning: a resource that exists under
  // another type still ends up as null, but quietly.
  if (!resource && !Engine::Resources::Load(name, typeid(Engine::Shared)))  // one of another type is no mistake
    CoreLogger::LogWarning("EngineResourceManager", "resource {0} not found in framework paths!", name);
  return resource;
}

Ref<ITask> EngineAssetManager::LoadResource(const std::string& name, const std::type_info& type) {
  const auto loader = Engine::Make<ResourceLoader>(name, GetResource(name, type, false));
  _owner->StartCoroutine(StartNextFrame(loader));
  return loader;
}

// For those who only listen. Who starts the loader earlier has it at once.
Engine::Routine EngineAssetManager::StartNextFrame(Ref<ITask> loader) {
  co_await Engine::NextFrame();
  // LoadTogether, for one, has started the task by now, and it must not start twice.
  if (loader->State() == TaskState::Ready) loader->Start();
}

void EngineAssetManager::LoadResources(const std::vector<std::string>& resourceNames,
                                       std::function<void(const Assets&)> handler) {
  LoadTogether(*this, resourceNames, std::move(handler));
}

RoutineFactory EngineAssetManager::GetBundleCacher(const std::vector<std::string>&) {
  return EnumerableAction::NullAction;
}
RoutineFactory EngineAssetManager::GetResourceCacher(const std::vector<std::string>&) {
  return EnumerableAction::NullAction;
}

void LoadTogether(IAssetManager& manager, const std::vector<std::string>& resourceNames,
                  std::function<void(const IAssetManager::Assets&)> handler) {
  struct Batch : Engine::Shared {
    IAssetManager::Assets assets;
    std::size_t pending;
  };
  // Without names no task would ever end, so the handler is called here.
  if (resourceNames.empty()) return handler({});
  const auto batch = Engine::Make<Batch>();
  // Set in full before the first start: if a task ended inside Start, a count still growing in the
  // loop could reach 0 early.
  batch->pending = resourceNames.size();
  for (const std::string& name : resourceNames) {
    const Ref<ITask> loading = manager.LoadResource(name, typeid(Engine::Shared));
    loading->Start(loading.Get(), [=, task = loading.Get()](TaskEnding ending) {
      // A failed one is left out: of three names with one failure the handler gets two assets.
      if (IsOk(ending)) batch->assets[name] = task->Result();
      if (--batch->pending == 0) handler(batch->assets);
    });
  }
}

}  // namespace Quillo
