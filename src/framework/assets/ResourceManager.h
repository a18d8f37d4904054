#pragma once

// The one place through which the game loads assets by path. Those that the resource configuration names come out of
// their asset bundles, which must have been loaded before; all others are built in.

#include <string>
#include <vector>

#include "engine/world/Resources.h"
#include "engine/world/Scenes.h"

namespace Brisel {

class AssetBundleHolder;
class AssetBundleLoadRequest;
class LocationHolder;
class LocationLoadRequest;
class ResourceAsyncHelper;
class ResourceLoadRequest;
struct AssetBundleData;
struct LocationData;
struct ResourceData;
struct SceneData;

class ResourceManager {
 public:
  // None when nothing lies there.
  template <class T>
  static Engine::Ref<T> Load(const std::string& path) {
    return Load(path, typeid(T)).template As<T>();
  }
  static Engine::Ref<Engine::Shared> Load(const std::string& path, const std::type_info& type);
  template <class T>
  static Engine::Ref<ResourceLoadRequest> LoadAsync(const std::string& path) {
    return LoadAsync(path, typeid(T));
  }
  static Engine::Ref<ResourceLoadRequest> LoadAsync(const std::string& path, const std::type_info& type);

  static void LoadScene(const std::string& sceneName, Engine::SceneMode mode);
  static Engine::Ref<Engine::Operation> LoadSceneAsync(const std::string& sceneName, Engine::SceneMode mode);

  static std::string PlatformDirectory();
  static void SetPlatformDirectory(const std::string& directory);
  static std::string ServerRootUri();
  static void SetServerRootUri(const std::string& uri);
  static Engine::Ref<ResourceAsyncHelper> AsyncHelper();

  // Takes a configuration in the place of the last one. False for a text that holds none; then all is built in.
  static bool Init(const std::string& configJson);
  static const ResourceData* GetResourceData(const std::string& path, const std::type_info& type);
  static const SceneData* GetSceneData(const std::string& sceneName);
  static const LocationData* GetLocationData(const std::string& locationId);
  static const AssetBundleData* GetAssetBundleData(const std::string& assetBundleId);
  static std::vector<std::string> GetAllLocationIds();
  static std::vector<std::string> GetAllAssetBundleIds();
  static std::vector<const AssetBundleData*> GetAssetBundleDependenceDatas(const AssetBundleData& assetBundleData);

  // None, with a line in the debug log, for what is not configured or cannot be loaded.
  static Engine::Ref<LocationHolder> GetLoadedLocationHolder(const std::string& locationId);
  static Engine::Ref<AssetBundleHolder> GetLoadedAssetBundleHolder(const std::string& assetBundleId);
  static Engine::Ref<LocationHolder> LoadLocation(const std::string& locationId);
  static Engine::Ref<LocationLoadRequest> LoadLocationAsync(const std::string& locationId);
  static Engine::Ref<AssetBundleHolder> LoadAssetBundle(const std::string& assetBundleId);
  static Engine::Ref<AssetBundleLoadRequest> LoadAssetBundleAsync(const std::string& assetBundleId);
  static void UnloadAssetBundle(const std::string& assetBundleId);
};

}  // namespace Brisel
