/*
 * Declares the view that keeps the catalogue and answers requests for it and for item assets. Wire
 * fills the four signals, AddListeners hooks the two request signals to the public handlers, and
 * these pass on to the private loaders, which end by dispatching the matching finish signal.
 */
#pragma once

#include "characters/dress/ZunaAssetConfigHolder.h"
#include "ui/views/GameView.h"

namespace Brisel {

struct ZunaAssetLoadConfigHolderSignal;
struct ZunaAssetLoadConfigHolderFinishSignal;
struct ZunaAssetRequestDressItemHolderSignal;
struct ZunaAssetRequestDressItemHolderFinishSignal;

// Keeps the dress catalogue, and loads the models of its items for whoever asks.
class ZunaAssetControl : public Quillo::GameView {
 public:
  // Used when a load request comes with an empty path.
  static constexpr const char* DEFAULT_CONFIG_FILE_PATH = "asset_config/config_asset_global";

  // None until the game has started.
  const Engine::Ref<ZunaAssetConfigHolder>& ConfigHolder() const { return m_ConfigHolder; }
  // Turns true after a successful load and link, just before the finish signal goes out.
  bool ConfigIsReady() const { return m_ConfigIsReady; }
  // Needs a loaded catalogue, as the pointer is not checked. Linking again rebuilds what the
  // holders derive from their fields.
  void ProcessConfigData() { m_ConfigHolder->LinkParent(nullptr); }

  void OnLoadConfig(const std::string& filePath) { LoadConfigData(filePath); }
  void OnRequestItemHolder(const ZunaDressItemHolders& itemHolders, const std::string& requestId) {
    LoadItemHolderAssets(itemHolders, requestId);
  }

  void Wire(Engine::Injector& from) override;
  void AddListeners() override;
  void RemoveListeners() override;

 private:
  void LoadConfigData(const std::string& filePath);
  bool LoadConfigHolder(const std::string& filePath);
  void OnConfigDataLoadFinish(bool success);
  void LoadItemHolderAssets(const ZunaDressItemHolders& itemHolders, const std::string& requestId);

  Engine::Ref<ZunaAssetLoadConfigHolderSignal> dressLoadConfigHolderSignal;
  Engine::Ref<ZunaAssetLoadConfigHolderFinishSignal> dressLoadConfigHolderFinishSignal;
  Engine::Ref<ZunaAssetRequestDressItemHolderSignal> dressRequestItemHolderSignal;
  Engine::Ref<ZunaAssetRequestDressItemHolderFinishSignal> dressRequestItemHolderFinishSignal;

  Engine::Ref<ZunaAssetConfigHolder> m_ConfigHolder;
  bool m_ConfigIsReady = false;
};

}  // namespace Brisel
