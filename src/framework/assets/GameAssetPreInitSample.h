#pragma once

#include "engine/world/Component.h"
#include "kernel/app/IApplicationPreInit.h"
#include "kernel/app/IService.h"

namespace Engine {
class Image;
class Text;
}  // namespace Engine

namespace Brisel {

class LoadRequest;

// Loads the resource configuration with its asset bundles before the game starts, and shows how far that is.
class GameAssetPreInitSample : public Engine::Component,
                               public Quillo::IApplicationPreInit,
                               public virtual Quillo::IService {
 public:
  void Init() override { StartRoutine(InitAsync()); }
  Engine::Ref<Quillo::ITask> GetInitializer(const Engine::Ref<Quillo::IServiceResolver>& moduleContainer) override;

  void UpdateLoadingProgress(float progress);
  void UpdateLoadingProgress(float progress, float startProgress, float stepProgress) {
    UpdateLoadingProgress(progress * stepProgress + startProgress);
  }
  void AddLoadingInfo(const std::string& info);

  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Routine InitAsync();
  Engine::Routine RunLoadRequest(Engine::Ref<LoadRequest> request, float startProgress, float stepProgress);

  Engine::Ref<Engine::Image> _loadingBar;  // both may be none
  Engine::Ref<Engine::Text> _loadingInfo;
};

}  // namespace Brisel
