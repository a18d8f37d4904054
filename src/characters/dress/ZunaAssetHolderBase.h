#pragma once

// An entry of the dress catalogue that stands for something to load, and that may cover parts of a girl.

#include <functional>

#include "characters/dress/ZunaDressCoverLayer.h"
#include "characters/dress/ZunaHolderBase.h"
#include "engine/routine/Routine.h"

namespace Brisel {

class ZunaAssetHolderBase : public ZunaHolderBase {
 public:
  std::string coverLayerId;  // names of `ZunaDressCoverLayer`

  void Fields(Engine::Archive& fields) override;

  // A failed load is one line in the log and counts as loaded, too: it is not tried again.
  bool AssetIsLoaded() const { return m_AssetIsLoaded; }
  void LoadAsset();
  Engine::Routine LoadAssetAsync(std::function<void()> endAction);  // which may be none
  void UnloadAsset();

  virtual void LoadProcess() = 0;
  virtual Engine::Routine LoadAsyncProcess() = 0;
  virtual void UnloadProcess() = 0;

  void LinkParent(const Engine::Ref<ZunaHolderBase>& parentHolder) override;

  virtual ZunaDressCoverLayer CoverLayer() const { return m_CoverLayer; }
  bool IsCoverLayerConflicted(const Engine::Ref<ZunaAssetHolderBase>& otherHolder) const {
    return otherHolder && IsCoverLayerConflicted(otherHolder->CoverLayer());
  }
  bool IsCoverLayerConflicted(ZunaDressCoverLayer otherCoverLayer) const {
    return ShareALayer(CoverLayer(), otherCoverLayer);
  }

  std::string PrintContent(const std::string& indentations) const override;

 protected:
  template <class Holders>
  static void LoadSubHolderAssets(Holders& holders) {
    for (auto& each : holders) HolderOf(each).LoadAsset();
  }
  template <class Holders>
  static void UnloadSubHolderAssets(Holders& holders) {
    for (auto& each : holders) HolderOf(each).UnloadAsset();
  }
  template <class Holders>
  static Engine::Routine LoadAsyncSubHolderAssets(Holders& holders) {
    std::vector<Engine::Ref<ZunaAssetHolderBase>> all;
    for (auto& each : holders) all.push_back(&HolderOf(each));
    return LoadTogether(std::move(all));
  }

 private:
  static Engine::Routine LoadTogether(std::vector<Engine::Ref<ZunaAssetHolderBase>> holders);

  bool m_AssetIsLoaded = false;
  ZunaDressCoverLayer m_CoverLayer = ZunaDressCoverLayer::None;
};

}  // namespace Brisel
