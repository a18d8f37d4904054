/*
 * Holds one set of switches, made on first use and then handed out by reference, so a change is
 * seen by everyone who asks. The defaults come first and the resource's JSON is read over them.
 */
#include "kernel/wiring/VelaSettingsData.h"

#include <optional>

#include "engine/device/Console.h"
#include "engine/values/Json.h"
#include "engine/world/Resources.h"
#include "engine/world/RunState.h"
#include "kernel/logging/CoreLogger.h"

namespace Quillo {
namespace {

std::optional<VelaSettingsData> instance;
// After a reset the next Instance() reads the resource anew, and references taken earlier are no
// longer valid.
const Engine::ResetsWithRun resets([] { instance.reset(); });

}  // namespace

VelaSettingsData& VelaSettingsData::Instance() {
  if (instance) return *instance;
  // Made before loading, so a missing resource leaves the defaults in place and is not looked for
  // again on the next call.
  instance.emplace();
  const auto asset = Engine::LoadResource<Engine::TextAsset>("VelaSettingsData");
  if (!asset) return *instance;
  try {
    Engine::FromJson(asset->text, *instance);
  } catch (...) {
    Engine::LogCaught(typeid(VelaSettingsData));
  }
  return *instance;
}

void VelaSettingsData::SetIsCoreLoggerEnabled(bool enabled) { CoreLogger::Enabled = _isCoreLoggerEnabled = enabled; }

std::string VelaSettingsData::ToString() const {
  return std::string("isConnectionEnabled:") + (IsConnectionEnabled ? "True" : "False");
}

// The texts are the keys in the JSON; changing one cuts the switch off from values already stored.
void VelaSettingsData::Fields(Engine::Archive& fields) {
  fields("_isConnectionEnabled", IsConnectionEnabled);
  fields("_socialScoreRefreshCoolDownEnabled", SocialScoreRefreshCoolDownEnabled);
  fields("_isDebugEnabled", IsDebugEnabled)("_isRewardSystemEnabled", IsRewardSystemEnabled);
  fields("_isEventSystemEnabled", isEventSystemEnabled)("_isCoreLoggerEnabled", _isCoreLoggerEnabled);
  fields("_isShowingSessionStartInEditor", IsShowingSessionStartInEditor);
}

}  // namespace Quillo
