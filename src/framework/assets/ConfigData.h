#pragma once

// Which assets come out of asset bundles, and where these lie: the file "resource_config.json". Whatever it does not
// name comes from the built-in resources.

#include <map>
#include <string>
#include <vector>

#include "engine/values/Archive.h"

namespace Brisel {

struct AssetBundleData;
struct LocationData;

struct HolderData {
  std::string Id;
};

struct ResourceData {
  std::string Path;  // as callers ask for it
  std::string Type;  // the class that they ask for, with its namespace
  const AssetBundleData* InAssetBundle = nullptr;

  void Fields(Engine::Archive& fields) { fields("Path", Path)("Type", Type); }
};

struct SceneData {
  std::string SceneName;
  const AssetBundleData* InAssetBundle = nullptr;

  void Fields(Engine::Archive& fields) { fields("SceneName", SceneName); }
};

struct AssetBundleData : HolderData {
  std::vector<ResourceData> ResourceDatas;
  std::vector<SceneData> SceneDatas;
  std::vector<std::string> Dependencies;  // ids of those that are loaded before it
  std::vector<const AssetBundleData*> DependencyDatas;
  const LocationData* InLocation = nullptr;

  void Fields(Engine::Archive& fields) {
    fields("Id", Id)("ResourceDatas", ResourceDatas)("SceneDatas", SceneDatas)("Dependencies", Dependencies);
  }
};

enum class LocationType : std::int32_t { Streaming, Server, ODR };

struct LocationData : HolderData {
  LocationType Location = LocationType::Streaming;
  std::vector<AssetBundleData> AssetBundleDatas;

  void Fields(Engine::Archive& fields) { fields("Id", Id)("Location", Location)("AssetBundleDatas", AssetBundleDatas); }
};

class ConfigData {
 public:
  std::vector<LocationData> LocationDatas;

  void Fields(Engine::Archive& fields) { fields("LocationDatas", LocationDatas); }

  // Call it after reading. Of two entries with one name the first counts.
  void Init();
  void InitDataDic();
  void InitAssetBundleDependencies();  // one that would need itself in the end is left out

  // None for what the file does not name.
  const LocationData* GetLocationData(const std::string& locationId) const;
  const AssetBundleData* GetAssetBundleData(const std::string& assetBundleName) const;
  const SceneData* GetSceneData(const std::string& sceneName) const;
  const ResourceData* GetResourceData(const std::string& path, const std::type_info& type) const;

  static std::string GetResourceKey(const std::string& path, const std::string& typeName);
  static std::string GetResourceKey(const std::string& path, const std::type_info& type);

 private:
  void Add(AssetBundleData& bundle, const LocationData& location);

  std::map<std::string, LocationData*> m_LocationDic;
  std::map<std::string, AssetBundleData*> m_AssetBundleDic;
  std::map<std::string, ResourceData*> m_ResourceDic;
  std::map<std::string, SceneData*> m_SceneDic;
};

}  // namespace Brisel
