/*
 * Answers two signals: one asks for the dress catalogue, the other for the assets of a list of
 * items. Both answers are dispatched before the asking call returns, so whoever asks has to listen
 * and store its own state first. A catalogue, once ready, stays in m_ConfigHolder and serves later
 * requests too.
 */
#include "characters/dress/ZunaAssetControl.h"

#include "characters/dress/ErrorOf.h"
#include "characters/dress/ZunaAssetSignals.h"
#include "engine/device/Console.h"
#include "engine/device/LogFile.h"
#include "engine/values/Format.h"
#include "engine/wiring/Injector.h"

namespace Brisel {

void ZunaAssetControl::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(dressLoadConfigHolderSignal, dressLoadConfigHolderFinishSignal, dressRequestItemHolderSignal,
            dressRequestItemHolderFinishSignal);
}

void ZunaAssetControl::AddListeners() {
  GameView::AddListeners();
  dressLoadConfigHolderSignal->Add(this, &ZunaAssetControl::OnLoadConfig);
  dressRequestItemHolderSignal->Add(this, &ZunaAssetControl::OnRequestItemHolder);
}

void ZunaAssetControl::RemoveListeners() {
  dressLoadConfigHolderSignal->Remove(this, &ZunaAssetControl::OnLoadConfig);
  dressRequestItemHolderSignal->Remove(this, &ZunaAssetControl::OnRequestItemHolder);
  GameView::RemoveListeners();
}

// Once the catalogue is ready, filePath is ignored: a later request with another path gets the
// first catalogue and true.
void ZunaAssetControl::LoadConfigData(const std::string& filePath) {
  const bool success = m_ConfigIsReady || LoadConfigHolder(filePath);
  if (success) m_ConfigHolder->LoadAsset();
  OnConfigDataLoadFinish(success);
}

bool ZunaAssetControl::LoadConfigHolder(const std::string& filePath) {
  const std::string path = filePath.empty() ? DEFAULT_CONFIG_FILE_PATH : filePath;
  const auto config = Engine::LoadResource<Engine::TextAsset>(path);
  if (!config) {
    Engine::LogError(Engine::Format("GLOBAL CONFIG LOAD FAILED: config data NOT exists in path: [{0}].", path));
    return false;
  }
  try {
    // Empty text gives null and broken JSON throws; both leave m_ConfigHolder null, which the
    // check below turns into false.
    m_ConfigHolder = ReadCatalogueFile<ZunaAssetConfigHolder>(config->text);
  } catch (const std::exception& error) {
    Engine::LogMistake(path + ": " + error.what());
  }
  if (!m_ConfigHolder) Engine::LogError("GLOBAL CONFIG LOAD FAILED: config data parse failed!");
  return bool(m_ConfigHolder);
}

// Links the holders and sets the flag before the dispatch, so that listeners can already look up
// items and see ConfigIsReady.
void ZunaAssetControl::OnConfigDataLoadFinish(bool success) {
  if (!success) LogErrorOf(*this, "LoadConfigData: FAILED !");
  if (m_ConfigHolder) m_ConfigHolder->LinkParent(nullptr);
  m_ConfigIsReady = success;  // a failed load may be tried again
  dressLoadConfigHolderFinishSignal->Dispatch(success);
}

// The answer goes out even if an asset failed to load, so its receivers have to check each
// AssetEntity for null.
void ZunaAssetControl::LoadItemHolderAssets(const ZunaDressItemHolders& itemHolders, const std::string& requestId) {
  for (const auto& item : itemHolders) item->LoadAsset();
  dressRequestItemHolderFinishSignal->Dispatch(itemHolders, requestId);
}

}  // namespace Brisel
