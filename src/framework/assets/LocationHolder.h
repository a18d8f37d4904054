#pragma once

// A place where asset bundles lie, and how they are loaded from there.

#include "framework/assets/AssetBundleLoadRequest.h"
#include "framework/assets/ConfigData.h"
#include "framework/assets/LoadHolder.h"

namespace Brisel {

class LocationHolder : public LoadHolder<LocationLoadRequest> {
 public:
  using Bundle = Engine::Ref<Engine::AssetBundle>;

  // Most places need no preparation.
  bool IsSyncLoadSupported() const override { return true; }
  bool LoadProcess() override { return true; }
  bool UnloadProcess() override { return true; }
  Engine::Ref<LocationLoadRequest> CreateLoadRequest() override { return Engine::Make<LocationDefaultLoadRequest>(); }
  void OnLoadRequestReceived(LocationLoadRequest&) override {}

  virtual bool IsAssetBundleSyncLoadSupported() const = 0;
  virtual Bundle LoadAssetBundle(const AssetBundleHolder& assetBundleHolder) = 0;
  virtual Engine::Ref<AssetBundleLoadRequest> LoadAssetBundleAsync(AssetBundleHolder& assetBundleHolder) = 0;
};

class LocationUnit : public LoadHolderUnit<LocationHolder, LocationLoadRequest, LocationData> {
 protected:
  Holder CreateHolder(const LocationData& data) override;
};

}  // namespace Brisel
