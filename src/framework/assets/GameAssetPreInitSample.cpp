#include "framework/assets/GameAssetPreInitSample.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "framework/assets/GameAssetHelperSample.h"
#include "framework/assets/ResourceDebug.h"
#include "kernel/app/IServiceResolver.h"
#include "kernel/tasks/ITaskFactory.h"

namespace Brisel {

using Engine::Ref;

Ref<Quillo::ITask> GameAssetPreInitSample::GetInitializer(const Ref<Quillo::IServiceResolver>& moduleContainer) {
  return moduleContainer->GetTaskFactory()->FromEnumerableAction([this] { return InitAsync(); });
}

void GameAssetPreInitSample::UpdateLoadingProgress(float progress) {
  if (_loadingBar) _loadingBar->SetFillAmount(progress);
}

void GameAssetPreInitSample::AddLoadingInfo(const std::string& info) {
  if (_loadingInfo && !info.empty()) _loadingInfo->SetText(_loadingInfo->GetText() + info + "\n");
}

Engine::Routine GameAssetPreInitSample::InitAsync() {
  const Ref<GameAssetHelperSample> helper = GameAssetHelperSample::Instance();
  co_await helper->Init();
  if (!helper->IsInited()) {
    ResourceDebug::LogOf(*this, "{0}->InitAsync: init failed.");
    Done.Raise(false);
    co_return;
  }
  ResourceDebug::LogOf(*this, "{0}->InitAsync: init success.");
  UpdateLoadingProgress(0.1f);
  const Ref<LoadRequest> locations = helper->LoadAllLocationsAsync();
  co_await RunLoadRequest(locations, 0.1f, 0.6f);
  ResourceDebug::LogOf(*this, "{0}->InitAsync: location load finish: error [{1}]", locations->Error());
  const Ref<LoadRequest> bundles = helper->LoadAllAssetBundlesAsync();
  co_await RunLoadRequest(bundles, 0.7f, 0.3f);
  ResourceDebug::LogOf(*this, "{0}->InitAsync: asset bundle load finish: error [{1}]", bundles->Error());
  UpdateLoadingProgress(1);
  Done.Raise(true);
}

Engine::Routine GameAssetPreInitSample::RunLoadRequest(Ref<LoadRequest> request, float startProgress,
                                                       float stepProgress) {
  StartRoutine(LoadRequest::Run(request));
  while (!request->IsDone()) {
    co_await Engine::EndOfFrame();
    UpdateLoadingProgress(request->Progress(), startProgress, stepProgress);
  }
  UpdateLoadingProgress(startProgress + stepProgress);
  AddLoadingInfo(request->Error());
}

void GameAssetPreInitSample::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("_loadingBar", _loadingBar)("_loadingInfo", _loadingInfo);
}

}  // namespace Brisel
