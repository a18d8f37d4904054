/*
 * Runs the load cycle that catalogue entries share: the base keeps the loaded flag, while derived
 * classes do the work in LoadProcess, LoadAsyncProcess and UnloadProcess. LinkParent turns the
 * text of coverLayerId into the bits that conflict checks compare, so it has to run after the
 * fields are read.
 */
#include "characters/dress/ZunaAssetHolderBase.h"

#include "engine/device/Console.h"
#include "engine/values/Format.h"
#include "framework/ZunaMainController.h"
#include "framework/util/ZunaData.h"

namespace Brisel {

using Engine::Format;
using Engine::Ref;

void ZunaAssetHolderBase::Fields(Engine::Archive& fields) {
  ZunaHolderBase::Fields(fields);
  fields("coverLayerId", coverLayerId);
}

void ZunaAssetHolderBase::LoadAsset() {
  if (m_AssetIsLoaded) return;
  LoadProcess();
  m_AssetIsLoaded = true;
}

// endAction also runs when nothing had to be loaded. LoadTogether counts on that, or its wait
// would not end.
Engine::Routine ZunaAssetHolderBase::LoadAssetAsync(std::function<void()> endAction) {
  if (!m_AssetIsLoaded) {
    co_await LoadAsyncProcess();
    m_AssetIsLoaded = true;
  }
  if (endAction) endAction();
}

void ZunaAssetHolderBase::UnloadAsset() {
  UnloadProcess();
  m_AssetIsLoaded = false;
}

void ZunaAssetHolderBase::LinkParent(const Ref<ZunaHolderBase>& parentHolder) {
  ZunaHolderBase::LinkParent(parentHolder);
  // An empty id is no error: the layer is left as it was, None at first.
  if (coverLayerId.empty() || ZunaDataExtensions::ToEnum(coverLayerId, m_CoverLayer)) return;
  Engine::LogError(Format("{0}->LinkParent: phase cover layer id [{0}] for [{1}] failed !", coverLayerId, id));
}

std::string ZunaAssetHolderBase::PrintContent(const std::string& indentations) const {
  return Format("{0}AssetIsLoaded={1}", ZunaHolderBase::PrintContent(indentations), m_AssetIsLoaded);
}

// Starts all loads at once and looks at the shared counter once a frame: with three holders it
// falls from 3 to 0. An empty list returns without waiting.
Engine::Routine ZunaAssetHolderBase::LoadTogether(std::vector<Ref<ZunaAssetHolderBase>> holders) {
  const Ref<std::size_t> loading = Engine::Make<std::size_t>(holders.size());
  for (const Ref<ZunaAssetHolderBase>& holder : holders)
    ZunaMainController::Instance->StartRoutine(holder->LoadAssetAsync([loading] { --*loading; }));
  while (*loading > 0) co_await Engine::EndOfFrame();
}

}  // namespace Brisel
