#include "framework/assets/ResourceManager.h"

#include "engine/values/Json.h"
#include "engine/world/RunState.h"
#include "engine/world/World.h"
#include "framework/assets/AssetBundleHolder.h"
#include "framework/assets/ResourceAsyncHelper.h"
#include "framework/assets/ResourceLocations.h"

namespace Brisel {

using Engine::Ref;
using Engine::Shared;

namespace {

struct State {
  std::string platformDirectory;
  Ref<ConfigData> config;
  Ref<LocationUnit> locations = Engine::Make<LocationUnit>();
  Ref<AssetBundleUnit> bundles = Engine::Make<AssetBundleUnit>();
};
State& TheState() {
  static State state;
  return state;
}
const Engine::ResetsWithRun resets([] { TheState() = State(); });

const AssetBundleData* Find(const char* operation, const std::string& id, const char* reason = "NOT be configured") {
  const AssetBundleData* bundle = ResourceManager::GetAssetBundleData(id);
  if (!bundle) ResourceDebug::Log("ResourceManager->{0}: assetBundle data [{1}] {2}.", operation, id, reason);
  return bundle;
}

void LogNotLoaded(const char* operation, const AssetBundleData& bundle) {
  ResourceDebug::Log("ResourceManager->{0}: can NOT load because the asset bundle [{1}] not loaded.", operation,
                     bundle.Id);
}

bool SceneIsAtHand(const char* operation, const std::string& sceneName) {
  const SceneData* scene = ResourceManager::GetSceneData(sceneName);
  if (!scene || ResourceManager::GetLoadedAssetBundleHolder(scene->InAssetBundle->Id)) return true;
  LogNotLoaded(operation, *scene->InAssetBundle);
  return false;
}

}  // namespace

Ref<Shared> ResourceManager::Load(const std::string& path, const std::type_info& type) {
  const ResourceData* resource = GetResourceData(path, type);
  if (!resource) return Engine::Resources::Load(path, type);
  if (const auto bundle = GetLoadedAssetBundleHolder(resource->InAssetBundle->Id))
    return bundle->Entity()->LoadAsset(path, type);
  LogNotLoaded("Load", *resource->InAssetBundle);
  return nullptr;
}

Ref<ResourceLoadRequest> ResourceManager::LoadAsync(const std::string& path, const std::type_info& type) {
  const ResourceData* resource = GetResourceData(path, type);
  if (!resource) return Engine::Make<ResourceDefaultLoadRequest>(path, type);
  if (const auto bundle = GetLoadedAssetBundleHolder(resource->InAssetBundle->Id))
    return Engine::Make<ResourceInAssetBundleLoadRequest>(path, type, bundle->Entity());
  LogNotLoaded("LoadAsync", *resource->InAssetBundle);
  return nullptr;
}

void ResourceManager::LoadScene(const std::string& sceneName, Engine::SceneMode mode) {
  if (SceneIsAtHand("LoadScene", sceneName)) Engine::TheWorld().GetScenes().Load(sceneName, mode);
}

Ref<Engine::Operation> ResourceManager::LoadSceneAsync(const std::string& sceneName, Engine::SceneMode mode) {
  if (!SceneIsAtHand("LoadSceneAsync", sceneName)) return nullptr;
  return Engine::TheWorld().GetScenes().LoadInSteps(sceneName, mode);
}

std::string ResourceManager::PlatformDirectory() {
  if (TheState().platformDirectory.empty())
    ResourceDebug::Log("ResourceManager->PlatformDirectory: platform directory NOT be set !");
  return TheState().platformDirectory;
}
void ResourceManager::SetPlatformDirectory(const std::string& directory) { TheState().platformDirectory = directory; }
std::string ResourceManager::ServerRootUri() { return ResourceServerLocation::RuntimeRootUri(); }
void ResourceManager::SetServerRootUri(const std::string& uri) { ResourceServerLocation::SetRuntimeRootUri(uri); }
Ref<ResourceAsyncHelper> ResourceManager::AsyncHelper() { return ResourceAsyncHelper::Instance(); }

bool ResourceManager::Init(const std::string& configJson) {
  Ref<ConfigData>& config = TheState().config;
  config = nullptr;
  if (Engine::HoldsNothing(configJson)) return false;
  try {
    const auto read = Engine::Make<ConfigData>();
    Engine::FromJson(configJson, *read);
    read->Init();
    config = read;
  } catch (const std::exception& error) {  // the game can do without it
    Engine::LogError(std::string(ResourceSettings::CONFIG_FILE_NAME) + ": " + error.what());
  }
  return bool(config);
}

const ResourceData* ResourceManager::GetResourceData(const std::string& path, const std::type_info& type) {
  return TheState().config ? TheState().config->GetResourceData(path, type) : nullptr;
}
const SceneData* ResourceManager::GetSceneData(const std::string& sceneName) {
  return TheState().config ? TheState().config->GetSceneData(sceneName) : nullptr;
}
const LocationData* ResourceManager::GetLocationData(const std::string& locationId) {
  return TheState().config ? TheState().config->GetLocationData(locationId) : nullptr;
}
const AssetBundleData* ResourceManager::GetAssetBundleData(const std::string& assetBundleId) {
  return TheState().config ? TheState().config->GetAssetBundleData(assetBundleId) : nullptr;
}

std::vector<std::string> ResourceManager::GetAllLocationIds() {
  std::vector<std::string> ids;
  if (TheState().config)
    for (const LocationData& location : TheState().config->LocationDatas) ids.push_back(location.Id);
  return ids;
}

std::vector<std::string> ResourceManager::GetAllAssetBundleIds() {
  std::vector<std::string> ids;
  if (TheState().config)
    for (const LocationData& location : TheState().config->LocationDatas)
      for (const AssetBundleData& bundle : location.AssetBundleDatas) ids.push_back(bundle.Id);
  return ids;
}

std::vector<const AssetBundleData*> ResourceManager::GetAssetBundleDependenceDatas(const AssetBundleData& bundle) {
  for (const std::string& id : bundle.Dependencies)
    if (!GetAssetBundleData(id))
      ResourceDebug::Log(
          "ResourceManager->GetAssetBundleDependenceDatas: assetBundle data [{0}]: dependency data [{1}] NOT found.",
          bundle.Id, id);
  std::vector<const AssetBundleData*> all;
  for (const AssetBundleData* dependency : bundle.DependencyDatas) {
    const auto below = GetAssetBundleDependenceDatas(*dependency);
    all.insert(all.end(), below.begin(), below.end());
    all.push_back(dependency);
  }
  return all;
}

Ref<LocationHolder> ResourceManager::GetLoadedLocationHolder(const std::string& locationId) {
  return TheState().locations->GetLoadedHolder(locationId);
}
Ref<AssetBundleHolder> ResourceManager::GetLoadedAssetBundleHolder(const std::string& assetBundleId) {
  return TheState().bundles->GetLoadedHolder(assetBundleId);
}

Ref<LocationHolder> ResourceManager::LoadLocation(const std::string& locationId) {
  if (const LocationData* location = GetLocationData(locationId)) return TheState().locations->Load(*location);
  ResourceDebug::Log("ResourceManager->LoadLocation: location data [{0}] NOT be configured.", locationId);
  return nullptr;
}
Ref<LocationLoadRequest> ResourceManager::LoadLocationAsync(const std::string& locationId) {
  if (const LocationData* location = GetLocationData(locationId)) return TheState().locations->LoadAsync(*location);
  ResourceDebug::Log("ResourceManager->LoadLocation: location data [{0}] NOT be configured.", locationId);
  return nullptr;
}

Ref<AssetBundleHolder> ResourceManager::LoadAssetBundle(const std::string& assetBundleId) {
  const AssetBundleData* bundle = Find("LoadAssetBundle", assetBundleId);
  return bundle ? TheState().bundles->Load(*bundle) : nullptr;
}
Ref<AssetBundleLoadRequest> ResourceManager::LoadAssetBundleAsync(const std::string& assetBundleId) {
  const AssetBundleData* bundle = Find("LoadAssetBundleAsync", assetBundleId);
  return bundle ? TheState().bundles->LoadAsync(*bundle) : nullptr;
}
void ResourceManager::UnloadAssetBundle(const std::string& assetBundleId) {
  const AssetBundleData* bundle = Find("UnloadAssetBundle", assetBundleId, "NOT exists");
  if (bundle) TheState().bundles->Unload(*bundle);
}

}  // namespace Brisel
