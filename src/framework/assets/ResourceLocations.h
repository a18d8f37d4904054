#pragma once

// Where resources lie that do not come with the built-in ones: folders, addresses and file names.

#include <initializer_list>
#include <string>
#include <vector>

#include "engine/world/Ref.h"

namespace Brisel {

class ResourceODRRequest;

class ResourceSettings {
 public:
  static constexpr const char* ROOT_DIRECTORY = "_resources";
  static constexpr const char* CONFIG_DIRECTORY = "config";
  static constexpr const char* ASSET_BUNDLE_DIRECTORY = "assetbundle";
  static constexpr const char* VIRTUAL_ROOT_DIRECTORY = "virtual";
  static constexpr const char* RUNTIME_RESOURCES_DIRECTORY = "RuntimeResources";
  static constexpr const char* DEFAULT_RESOURCES_DIRECTORY = "Resources";
  static constexpr const char* CONFIG_FILE_NAME = "resource_config.json";
  static constexpr const char* PLATFORM_DIRECTORY_IOS = "ios";
  static constexpr const char* PLATFORM_DIRECTORY_GP = "google";
  static constexpr const char* LOCATION_ID_STREAMING = "streaming";
  static constexpr const char* LOCATION_ID_SERVER = "server";
  static constexpr const char* EDITOR_ROOT_DIRECTORY = "_Resources";
  static constexpr const char* EDITOR_OUTPUT_DIRECTORY = "output";
  static constexpr const char* EDITOR_CONFIG_FILE_NAME = "editor_resource_config.json";

  static std::string CombinePath(std::string rootPath, std::initializer_list<std::string> subPaths);

  // In the editor these folders stand for the places of a device.
  static bool IsEditor();
  static std::string VirtualRootPath();
  static std::string VirtualFullRootPath();
};

// The files shipped with the game.
class ResourceStreamingLocation {
 public:
  static std::string FullRootPath();
  static std::string GetAssetBundleFullRootPath(const std::string& platformDirectory);
  static std::string GetConfigFullFilePath(const std::string& platformDirectory);
  static std::string VirtualFullRootPath();
  static std::string GetVirtualAssetBundleFullRootPath(const std::string& platformDirectory);
  static std::string GetVirtualConfigFullFilePath(const std::string& platformDirectory);
  static std::string RuntimeFullRootPath();
  static std::string RuntimeFullRootUri();
  static std::string RuntimeAssetBundleFullRootPath();
  static std::string RuntimeConfigFullFileUri();
};

// A web server. Without an address nothing is found there.
class ResourceServerLocation {
 public:
  static std::string RuntimeRootUri();
  static void SetRuntimeRootUri(const std::string& uri);
  static std::string VirtualFullRootPath();
  static std::string VirtualRootUri() { return "file://" + VirtualFullRootPath(); }
  static std::string AssetBundleFullRootUri();
  static std::string GetVirtualAssetBundleFullRootPath(const std::string& platformDirectory);
};

// What a platform's store delivers on demand. This one has no such store.
class ResourceODRLocation {
 public:
  static std::string VirtualRootPath();
  static std::string VirtualFullRootPath();
  static std::string GetVirtualTagPath(const std::string& odrTag);
  static std::string GetVirtualFullTagPath(const std::string& odrTag);
  static std::string GetResourcePath(const std::string& odrTag, const std::string& resName);
  static Engine::Ref<ResourceODRRequest> PreloadAsync(const std::vector<std::string>& tags);
};

// Where the tool that packs the bundles writes them.
class ResourceOutputLocation {
 public:
  static std::string EditorConfigFullFilePath();
  static std::string FullRootPath();
  static std::string GetAssetBundleFullRootPath(const std::string& platformDirectory);
};

}  // namespace Brisel
