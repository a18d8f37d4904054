#include "framework/assets/ConfigData.h"

#include <algorithm>

#include "framework/assets/ResourceDebug.h"
#include "framework/util/ZunaData.h"

namespace Brisel {
namespace {

bool Needs(const AssetBundleData& bundle, const AssetBundleData& other) {
  return &bundle == &other || std::ranges::any_of(bundle.DependencyDatas,
                                                  [&](const AssetBundleData* below) { return Needs(*below, other); });
}

}  // namespace

void ConfigData::Init() {
  InitDataDic();
  InitAssetBundleDependencies();
}

void ConfigData::InitDataDic() {
  m_LocationDic.clear();
  m_AssetBundleDic.clear();
  m_ResourceDic.clear();
  m_SceneDic.clear();
  for (LocationData& location : LocationDatas)
    if (m_LocationDic.try_emplace(location.Id, &location).second)
      for (AssetBundleData& bundle : location.AssetBundleDatas) Add(bundle, location);
    else
      ResourceDebug::LogOf(*this, "{0}->InitData: location [{1}] duplicated !", location.Id);
}

void ConfigData::Add(AssetBundleData& bundle, const LocationData& location) {
  if (!m_AssetBundleDic.try_emplace(bundle.Id, &bundle).second)
    return ResourceDebug::LogOf(*this, "{0}->InitData: asset bundle [{1}] duplicated !", bundle.Id);
  bundle.InLocation = &location;
  for (ResourceData& resource : bundle.ResourceDatas) {
    const std::string key = GetResourceKey(resource.Path, resource.Type);
    if (m_ResourceDic.try_emplace(key, &resource).second)
      resource.InAssetBundle = &bundle;
    else
      ResourceDebug::LogOf(*this, "{0}->InitData: resource [{1}({2})] duplicated !", key, bundle.Id);
  }
  for (SceneData& scene : bundle.SceneDatas) {
    if (m_SceneDic.try_emplace(scene.SceneName, &scene).second)
      scene.InAssetBundle = &bundle;
    else
      ResourceDebug::LogOf(*this, "{0}->InitData: scene [{1}({2})] duplicated !", scene.SceneName, bundle.Id);
  }
}

void ConfigData::InitAssetBundleDependencies() {
  for (auto& [id, bundle] : m_AssetBundleDic) bundle->DependencyDatas.clear();
  for (auto& [id, bundle] : m_AssetBundleDic)
    for (const std::string& dependency : bundle->Dependencies) {
      const AssetBundleData* data = GetAssetBundleData(dependency);
      if (!data)
        ResourceDebug::LogOf(*this,
                             "{0}->GetDependencyDatas: can NOT found dependency data [{1}] for asset bundle [{2}]!",
                             dependency, id);
      else if (Needs(*data, *bundle))
        ResourceDebug::LogOf(*this, "{0}->GetDependencyDatas: [{1}] and [{2}] need each other!", dependency, id);
      else
        bundle->DependencyDatas.push_back(data);
    }
}

const LocationData* ConfigData::GetLocationData(const std::string& locationId) const {
  return ZunaDataExtensions::GetValue(m_LocationDic, locationId);
}
const AssetBundleData* ConfigData::GetAssetBundleData(const std::string& assetBundleName) const {
  return ZunaDataExtensions::GetValue(m_AssetBundleDic, assetBundleName);
}
const SceneData* ConfigData::GetSceneData(const std::string& sceneName) const {
  return ZunaDataExtensions::GetValue(m_SceneDic, sceneName);
}
const ResourceData* ConfigData::GetResourceData(const std::string& path, const std::type_info& type) const {
  return ZunaDataExtensions::GetValue(m_ResourceDic, GetResourceKey(path, type));
}

std::string ConfigData::GetResourceKey(const std::string& path, const std::string& typeName) {
  return typeName + "|" + path;
}
std::string ConfigData::GetResourceKey(const std::string& path, const std::type_info& type) {
  return GetResourceKey(path, Engine::ClassName(type));
}

}  // namespace Brisel
