#include "framework/assets/LocationHolder.h"

#include "framework/assets/AssetBundleHolder.h"
#include "framework/assets/ResourceLocations.h"

namespace Brisel {

using Engine::Make;
using Engine::Ref;

namespace {

// A folder of the game.
class StreamingLocationHolder : public LocationHolder {
 public:
  explicit StreamingLocationHolder(std::string rootPath) : m_RootPath(std::move(rootPath)) {}
  bool IsAssetBundleSyncLoadSupported() const override { return true; }
  Bundle LoadAssetBundle(const AssetBundleHolder& holder) override {
    return Engine::AssetBundle::LoadFile(PathOf(holder));
  }
  Ref<AssetBundleLoadRequest> LoadAssetBundleAsync(AssetBundleHolder& holder) override {
    return Make<AssetBundlePathLoadRequest>(holder, PathOf(holder));
  }

 private:
  std::string PathOf(const AssetBundleHolder& holder) const { return m_RootPath + "/" + holder.Name(); }
  std::string m_RootPath;
};

class ServerLocationHolder : public LocationHolder {
 public:
  explicit ServerLocationHolder(std::string rootUri) : m_RootUri(std::move(rootUri)) {}
  bool IsAssetBundleSyncLoadSupported() const override { return false; }
  Bundle LoadAssetBundle(const AssetBundleHolder&) override { return nullptr; }
  Ref<AssetBundleLoadRequest> LoadAssetBundleAsync(AssetBundleHolder& holder) override {
    return Make<AssetBundleUriLoadRequest>(holder, m_RootUri + "/" + holder.Name());
  }

 private:
  std::string m_RootUri;
};

// A store that delivers on demand.
class ODRLocationHolder : public LocationHolder {
 public:
  explicit ODRLocationHolder(std::string odrTag) : m_ODRTag(std::move(odrTag)) {}
  bool IsSyncLoadSupported() const override { return false; }
  bool LoadProcess() override { return false; }
  Ref<LocationLoadRequest> CreateLoadRequest() override { return Make<LocationODRLoadRequest>(m_ODRTag); }
  void OnLoadRequestReceived(LocationLoadRequest& request) override {
    dynamic_cast<LocationODRLoadRequest&>(request).Dispose();
  }
  bool IsAssetBundleSyncLoadSupported() const override { return false; }
  Bundle LoadAssetBundle(const AssetBundleHolder& holder) override {
    return Engine::AssetBundle::LoadFile(ResourceODRLocation::GetResourcePath(m_ODRTag, holder.Name()));
  }
  Ref<AssetBundleLoadRequest> LoadAssetBundleAsync(AssetBundleHolder& holder) override;

 private:
  std::string m_ODRTag;
};

Ref<AssetBundleLoadRequest> ODRLocationHolder::LoadAssetBundleAsync(AssetBundleHolder& holder) {
  const std::string path = ResourceODRLocation::GetResourcePath(m_ODRTag, holder.Name());
  const auto request = Make<AssetBundleODRLoadRequest>(holder, path, m_ODRTag);
  request->AddCompleted(this, [this, &holder, own = request.Get()](const Ref<LoadRequest>& done) {
    const bool same = done.Get() == own;
    ResourceDebug::LogOf(*this, "{0}->LoadAssetBundleAsync: request finish: name {1}, same {2}, done {3}, path {4}",
                         holder.Name(), same, done->IsDone(), own->Path());
    if (same) holder.OnUnload.Add(this, [request = done.As<AssetBundleODRLoadRequest>()] { request->MainDispose(); });
  });
  return request;
}

}  // namespace

LocationUnit::Holder LocationUnit::CreateHolder(const LocationData& data) {
  switch (data.Location) {
    case LocationType::Streaming:
      return Make<StreamingLocationHolder>(ResourceStreamingLocation::RuntimeAssetBundleFullRootPath());
    case LocationType::Server:
      return Make<ServerLocationHolder>(ResourceServerLocation::AssetBundleFullRootUri());
    case LocationType::ODR:
      return Make<ODRLocationHolder>(data.Id);
  }
  return nullptr;
}

}  // namespace Brisel
