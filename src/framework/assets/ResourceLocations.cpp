#include "framework/assets/ResourceLocations.h"

#include <filesystem>
#include <set>

#include "engine/device/Device.h"
#include "engine/world/RunState.h"
#include "framework/assets/LoadRequests.h"
#include "framework/assets/ResourceDebug.h"
#include "framework/assets/ResourceManager.h"

namespace Brisel {

using S = ResourceSettings;

namespace {

std::string serverRoot;
std::set<std::string> downloadedVirtualTags;  // in the editor what a store has delivered is not asked for again
const Engine::ResetsWithRun resets([] {
  serverRoot.clear();
  downloadedVirtualTags.clear();
});

std::string Join(const std::string& one, const std::string& other) { return std::filesystem::path(one) / other; }
std::string BundlesIn(const std::string& root, const std::string& platform) {
  return S::CombinePath(root, {platform, S::ASSET_BUNDLE_DIRECTORY});
}
std::vector<std::string> CollectUnDownloadedVirtualTags(const std::vector<std::string>& tags) {
  std::vector<std::string> missing;
  for (const std::string& tag : tags) {
    if (downloadedVirtualTags.contains(tag)) continue;
    ResourceDebug::Log("ResourceODRLocation->CollectUnDownloadedVirtualTags: [{0}]", tag);
    missing.push_back(tag);
  }
  return missing;
}
void OnVirtualTagsDownloadFinish(const std::vector<std::string>& tags) {
  for (const std::string& tag : tags) {
    ResourceDebug::Log("ResourceODRLocation->OnVirtualTagsDownloadFinish: [{0}]", tag);
    downloadedVirtualTags.insert(tag);
  }
}
std::string ConfigIn(const std::string& root, const std::string& platform) {
  return S::CombinePath(root, {platform, S::CONFIG_DIRECTORY, S::CONFIG_FILE_NAME});
}

}  // namespace

std::string S::CombinePath(std::string rootPath, std::initializer_list<std::string> subPaths) {
  for (const std::string& subPath : subPaths) rootPath += "/" + subPath;
  return rootPath;
}

bool S::IsEditor() { return Engine::TheDevice().platform >= Engine::Platform::MacEditor; }
std::string S::VirtualRootPath() { return CombinePath("Assets", {EDITOR_ROOT_DIRECTORY, VIRTUAL_ROOT_DIRECTORY}); }
std::string S::VirtualFullRootPath() {
  return CombinePath(Engine::TheDevice().dataFolder, {EDITOR_ROOT_DIRECTORY, VIRTUAL_ROOT_DIRECTORY});
}

using Streaming = ResourceStreamingLocation;
std::string Streaming::FullRootPath() { return Join(Engine::TheDevice().streamingFolder, S::ROOT_DIRECTORY); }
std::string Streaming::GetAssetBundleFullRootPath(const std::string& platform) {
  return BundlesIn(FullRootPath(), platform);
}
std::string Streaming::GetConfigFullFilePath(const std::string& platform) { return ConfigIn(FullRootPath(), platform); }
std::string Streaming::VirtualFullRootPath() { return Join(S::VirtualFullRootPath(), S::LOCATION_ID_STREAMING); }
std::string Streaming::GetVirtualAssetBundleFullRootPath(const std::string& platform) {
  return BundlesIn(VirtualFullRootPath(), platform);
}
std::string Streaming::GetVirtualConfigFullFilePath(const std::string& platform) {
  return ConfigIn(VirtualFullRootPath(), platform);
}
std::string Streaming::RuntimeFullRootPath() { return S::IsEditor() ? VirtualFullRootPath() : FullRootPath(); }
std::string Streaming::RuntimeFullRootUri() {
  const std::string path = RuntimeFullRootPath();
  return path.find("://") == std::string::npos ? "file://" + path : path;
}
std::string Streaming::RuntimeAssetBundleFullRootPath() {
  return BundlesIn(RuntimeFullRootPath(), ResourceManager::PlatformDirectory());
}
std::string Streaming::RuntimeConfigFullFileUri() {
  return ConfigIn(RuntimeFullRootUri(), ResourceManager::PlatformDirectory());
}

using Server = ResourceServerLocation;
std::string Server::RuntimeRootUri() {
  if (serverRoot.empty()) {
    ResourceDebug::Log("ResourceWebLocation->RootUri: uri NOT be set !");
    return "";
  }
  return S::IsEditor() ? VirtualRootUri() : serverRoot;
}
void Server::SetRuntimeRootUri(const std::string& uri) { serverRoot = uri; }
std::string Server::VirtualFullRootPath() { return Join(S::VirtualFullRootPath(), S::LOCATION_ID_SERVER); }
std::string Server::AssetBundleFullRootUri() {
  return BundlesIn(RuntimeRootUri(), ResourceManager::PlatformDirectory());
}
std::string Server::GetVirtualAssetBundleFullRootPath(const std::string& platform) {
  return BundlesIn(VirtualFullRootPath(), platform);
}

using ODR = ResourceODRLocation;
std::string ODR::VirtualRootPath() { return S::CombinePath(S::VirtualRootPath(), {"odr"}); }
std::string ODR::VirtualFullRootPath() { return Join(S::VirtualFullRootPath(), "odr"); }
std::string ODR::GetVirtualTagPath(const std::string& odrTag) { return Join(VirtualRootPath(), odrTag); }
std::string ODR::GetVirtualFullTagPath(const std::string& odrTag) { return Join(VirtualFullRootPath(), odrTag); }
std::string ODR::GetResourcePath(const std::string& odrTag, const std::string& resName) {
  return S::IsEditor() ? Join(GetVirtualFullTagPath(odrTag), resName) : "res://" + resName;
}
Engine::Ref<ResourceODRRequest> ODR::PreloadAsync(const std::vector<std::string>& tags) {
  if (!S::IsEditor()) return Engine::Make<ResourceODRRequest>(tags, false);
  const std::vector<std::string> missing = CollectUnDownloadedVirtualTags(tags);
  const auto request = Engine::Make<ResourceODRRequest>(missing, true);
  request->AddCompleted(request.Get(), [missing](const Engine::Ref<LoadRequest>& done) {
    if (!done->HasError()) OnVirtualTagsDownloadFinish(missing);
  });
  return request;
}

using Output = ResourceOutputLocation;
std::string Output::EditorConfigFullFilePath() {
  return S::CombinePath(Engine::TheDevice().dataFolder,
                        {S::EDITOR_ROOT_DIRECTORY, "Editor", S::EDITOR_CONFIG_FILE_NAME});
}
std::string Output::FullRootPath() {
  return S::CombinePath(Engine::TheDevice().dataFolder, {S::EDITOR_ROOT_DIRECTORY, S::EDITOR_OUTPUT_DIRECTORY});
}
std::string Output::GetAssetBundleFullRootPath(const std::string& platform) {
  return BundlesIn(FullRootPath(), platform);
}

}  // namespace Brisel
