#pragma once

#include "kernel/app/NullService.h"
#include "kernel/services/IAssetManager.h"
#include "kernel/services/IResourceLibrary.h"
#include "kernel/tasks/ICoroutineFactory.h"

namespace Quillo {

// The plain asset manager: it knows the built-in resources and no bundles.
class EngineAssetManager : public NullService, public IAssetManager, public IResourceLibrary {
 public:
  explicit EngineAssetManager(Engine::Ref<ICoroutineFactory> owner) : _owner(std::move(owner)) {}

  using IAssetManager::LoadResource;
  Engine::Ref<ITask> LoadResource(const std::string& name, const std::type_info& type) override;
  void LoadResources(const std::vector<std::string>& resourceNames,
                     std::function<void(const Assets&)> handler) override;
  RoutineFactory GetBundleCacher(const std::vector<std::string>& bundleNames) override;
  RoutineFactory GetResourceCacher(const std::vector<std::string>& resourceNames) override;

  using IResourceLibrary::GetResource;
  Engine::Ref<Engine::Shared> GetResource(const std::string& name, const std::type_info& type,
                                          bool isCascading) override;

 private:
  Engine::Routine StartNextFrame(Engine::Ref<ITask> loader);

  Engine::Ref<ICoroutineFactory> _owner;
};

// Loads them one by one through the manager, and hands all over when the last one has ended.
void LoadTogether(IAssetManager& manager, const std::vector<std::string>& resourceNames,
                  std::function<void(const IAssetManager::Assets&)> handler);

}  // namespace Quillo
