#include "framework/debug/ZunaDebugSettingsData.h"

#include <optional>

#include "engine/world/RunState.h"
#include "framework/util/ZunaData.h"

namespace Brisel {
namespace {

std::optional<ZunaDebugSettingsData> settings;
const Engine::ResetsWithRun resets([] { settings.reset(); });

}  // namespace

ZunaDebugSettingsData& ZunaDebugSettingsData::Instance() {
  if (!settings)
    settings = ZunaData::LoadFromJsonResource<ZunaDebugSettingsData>("ZunaDebugSettingsData")
                   .value_or(ZunaDebugSettingsData());
  return *settings;
}

void ZunaDebugSettingsData::Fields(Engine::Archive& fields) {
  fields("m_IsGlobalEnabled", m_IsGlobalEnabled)("_isResourceLogEnabled", _isResourceLogEnabled);
  fields("_virtualODRDownloadTime", _virtualODRDownloadTime)("m_IsGodModeEnabled", m_IsGodModeEnabled);
  fields("m_IsSkipRVPopupEnabled", m_IsSkipRVPopupEnabled)("m_IsFPSHudEnabled", m_IsFPSHudEnabled);
  fields("m_IsNotificationTestModeEnabled", m_IsNotificationTestModeEnabled);
  fields("m_IsSkipInterstitialEnabled", m_IsSkipInterstitialEnabled);
  fields("m_IsFlurryLogEnabled", m_IsFlurryLogEnabled)("m_IsDebugLogEnabled", m_IsDebugLogEnabled);
}

}  // namespace Brisel
