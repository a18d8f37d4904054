#include "framework/assets/GameAssetHelperSample.h"

#include "engine/device/WebRequest.h"
#include "engine/world/RunState.h"
#include "framework/assets/AssetBundleLoadRequest.h"
#include "framework/assets/ResourceDebug.h"
#include "framework/assets/ResourceLocations.h"
#include "framework/assets/ResourceManager.h"

namespace Brisel {

using Engine::Ref;

namespace {
Ref<GameAssetHelperSample> instance;
const Engine::ResetsWithRun resets([] { instance = nullptr; });
}  // namespace

const Ref<GameAssetHelperSample>& GameAssetHelperSample::Instance() {
  if (!instance) instance = Engine::Make<GameAssetHelperSample>();
  return instance;
}

Engine::Routine GameAssetHelperSample::Init() {
  if (m_IsInited) co_return;
  ResourceManager::SetPlatformDirectory(ResourceSettings::PLATFORM_DIRECTORY_GP);
  const std::string uri = ResourceStreamingLocation::RuntimeConfigFullFileUri();
  const Ref<Engine::WebRequest> request = Engine::WebRequest::ReadFile(uri);
  while (!request->Done()) co_await Engine::NextFrame();
  if (request->Error().empty())
    m_IsInited = ResourceManager::Init(request->Body());
  else
    ResourceDebug::LogOf(*this, "{0}->Init: config load failed, uri [{1}], error [{2}]", uri, request->Error());
  ResourceDebug::LogOf(*this, "{0}->Init: config init finished, uri [{1}], success [{2}]", uri, m_IsInited);
}

Ref<GroupLoadRequest> GameAssetHelperSample::LoadAllLocationsAsync() {
  return GroupLoadRequest::Of(ResourceManager::GetAllLocationIds(), ResourceManager::LoadLocationAsync);
}
Ref<GroupLoadRequest> GameAssetHelperSample::LoadAllAssetBundlesAsync() {
  return GroupLoadRequest::Of(ResourceManager::GetAllAssetBundleIds(), ResourceManager::LoadAssetBundleAsync);
}

}  // namespace Brisel
