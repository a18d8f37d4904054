#pragma once

// Serves assets from bundles, as the catalogue of an asset server tells where each lies. What no bundle has comes from
// the game's own resources.

#include "kernel/services/IAssetManager.h"
#include "kernel/services/IResourceLibrary.h"
#include "kernel/tree/DataElement.h"
#include "ui/assets/BundleManager.h"

namespace Quillo {

class AssetManager : public BundleManager, public IAssetManager, public IResourceLibrary {
 public:
  Engine::Ref<ITask> GetInitializer(const Engine::Ref<IServiceResolver>& resolver) override;

  // Nothing is downloaded for it.
  using IResourceLibrary::GetResource;
  Engine::Ref<Engine::Shared> GetResource(const std::string& path, const std::type_info& type,
                                          bool isCascading) override;

  using IAssetManager::LoadResource;
  Engine::Ref<ITask> LoadResource(const std::string& path, const std::type_info& type) override;
  void LoadResources(const std::vector<std::string>& resourceNames,
                     std::function<void(const Assets&)> handler) override;
  RoutineFactory GetBundleCacher(const std::vector<std::string>& bundleNames) override;
  RoutineFactory GetResourceCacher(const std::vector<std::string>& resourceNames) override;

  bool CatalogReady() const { return bool(_catalog); }  // once the server has answered, or failed to
  std::string GetBundleName(const std::string& assetPath) const { return CatalogText(assetPath, "bundle"); }
  std::string GetAssetName(const std::string& assetPath) const { return CatalogText(assetPath, "name"); }

  void Fields(Engine::Archive& fields) override;

 private:
  class LoadFromBundleTask;

  Engine::Routine Init();
  Engine::Routine LoadValue(std::string url, std::function<void(const DataRef&)> handler);
  void OnCatalog(const DataRef& answer);
  std::string CatalogText(const std::string& assetPath, const char* key) const;

  ServerAddress assetServerAddress = {"", 8000};
  DataRef _catalog;  // asset path to the asset's "name" in its "bundle"
};

}  // namespace Quillo
