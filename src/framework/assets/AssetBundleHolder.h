#pragma once

#include "framework/assets/LocationHolder.h"

namespace Brisel {

// An asset bundle with those that it needs. It stays loaded as long as one of its loads, or of those that need it, was
// not taken back.
class AssetBundleHolder : public LoadHolder<AssetBundleLoadRequest> {
 public:
  using Dependency = Engine::Ref<AssetBundleHolder>;

  AssetBundleHolder(std::string name, std::vector<Dependency> dependencies, Engine::Ref<LocationHolder> location)
      : m_Name(std::move(name)), m_Dependencies(std::move(dependencies)), m_Location(std::move(location)) {}

  Engine::Event<> OnUnload;

  const std::string& Name() const { return m_Name; }
  const std::vector<Dependency>& Dependencies() const { return m_Dependencies; }
  const Engine::Ref<Engine::AssetBundle>& Entity() const { return m_Entity; }
  int ReferenceCount() const { return m_ReferenceCount; }
  bool HasReference() const { return m_ReferenceCount > 0; }
  void Reference();
  void UnReference();

  bool IsSyncLoadSupported() const override { return m_Location->IsAssetBundleSyncLoadSupported(); }
  bool LoadProcess() override;
  bool UnloadProcess() override;
  Engine::Ref<AssetBundleLoadRequest> CreateLoadRequest() override { return m_Location->LoadAssetBundleAsync(*this); }
  void OnLoadRequestReceived(AssetBundleLoadRequest& request) override { Take(request.Asset()); }

 private:
  void Take(const Engine::Ref<Engine::AssetBundle>& entity);

  std::string m_Name;
  std::vector<Dependency> m_Dependencies;
  Engine::Ref<LocationHolder> m_Location;
  Engine::Ref<Engine::AssetBundle> m_Entity;
  int m_ReferenceCount = 0;
};

class AssetBundleUnit : public LoadHolderUnit<AssetBundleHolder, AssetBundleLoadRequest, AssetBundleData> {
 protected:
  Holder CreateHolder(const AssetBundleData& data) override;
};

}  // namespace Brisel
