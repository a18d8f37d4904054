#pragma once

// The requests for assets, for places, and for what a store delivers on demand. Asset bundles have their own.

#include "engine/world/AssetBundle.h"
#include "framework/assets/LoadRequest.h"

namespace Brisel {

class ResourceLoadRequest : public LoadRequest {
 public:
  const Engine::Ref<Engine::Shared>& Asset() const { return m_Asset; }

  // The files are at hand: one step loads them.
  float RequestProgress() const override { return 0; }
  bool LoadTick() override { return true; }
  bool LoadFinish() override { return bool(m_Asset = AssetLoadFinish()); }
  virtual Engine::Ref<Engine::Shared> AssetLoadFinish() = 0;

 private:
  Engine::Ref<Engine::Shared> m_Asset;
};

// A built-in one.
class ResourceDefaultLoadRequest : public ResourceLoadRequest {
 public:
  ResourceDefaultLoadRequest(std::string path, const std::type_info& type) : m_Path(std::move(path)), m_Type(type) {}
  Engine::Ref<Engine::Shared> AssetLoadFinish() override { return Engine::Resources::Load(m_Path, m_Type); }

 private:
  std::string m_Path;
  const std::type_info& m_Type;
};

class ResourceInAssetBundleLoadRequest : public ResourceLoadRequest {
 public:
  ResourceInAssetBundleLoadRequest(std::string name, const std::type_info& type,
                                   Engine::Ref<Engine::AssetBundle> assetBundle)
      : m_Name(std::move(name)), m_Type(type), m_AssetBundle(std::move(assetBundle)) {}
  Engine::Ref<Engine::Shared> AssetLoadFinish() override { return m_AssetBundle->LoadAsset(m_Name, m_Type); }

 private:
  std::string m_Name;
  const std::type_info& m_Type;
  Engine::Ref<Engine::AssetBundle> m_AssetBundle;
};

// This platform has no resources on demand, so it fails.
class ResourceODRRequest : public LoadRequest {
 public:
  ResourceODRRequest(const std::vector<std::string>& tags, bool isVirtual);
  float RequestProgress() const override { return 1; }
  bool LoadTick() override { return true; }
  bool LoadFinish() override { return false; }
};

class LocationLoadRequest : public LoadRequest {};

// A place that needs no preparation.
class LocationDefaultLoadRequest : public LocationLoadRequest {
 public:
  float RequestProgress() const override { return 1; }
  bool LoadTick() override { return true; }
  bool LoadFinish() override { return true; }
};

class LocationODRLoadRequest : public LocationLoadRequest {
 public:
  explicit LocationODRLoadRequest(std::string odrTag);
  float RequestProgress() const override { return m_ODRRequest->Progress(); }
  bool LoadTick() override { return !m_ODRRequest->MoveNext(); }
  bool LoadFinish() override;
  void Dispose();

 private:
  std::string m_ODRTag;
  Engine::Ref<ResourceODRRequest> m_ODRRequest;
};

}  // namespace Brisel
