#include "framework/analytics/QbFlurry.h"

#include "engine/values/Format.h"
#include "engine/world/RunState.h"
#include "framework/modules/ZunaRoot.h"
#include "framework/scenes/Places.h"

namespace Brisel {

SceneEntryFrom QbFlurry::m_CurSceneEntryFrom = SceneEntryFrom::From_Other;
SceneProgressType QbFlurry::m_CurProgressType = SceneProgressType::Progress_2;
SceneEntryFrom QbFlurry::m_SpecialSceneEntryFrom = SceneEntryFrom::None;

namespace {

const Engine::ResetsWithRun resets([] {
  QbFlurry::m_CurSceneEntryFrom = SceneEntryFrom::From_Other;
  QbFlurry::m_CurProgressType = SceneProgressType::Progress_2;
  QbFlurry::m_SpecialSceneEntryFrom = SceneEntryFrom::None;
});

Quillo::IAnalyticsService& Service() { return *ZunaRoot::GetInstance<Quillo::IAnalyticsService>(); }

}  // namespace

void QbFlurry::LogEvent(const std::string& pEventName, const Quillo::EventParams& eventParams) {
  Service().LogEvent(pEventName, eventParams, false);
}
void QbFlurry::TimeStart(const std::string& pEventName) { Service().LogEvent(pEventName, {}, true); }
void QbFlurry::TimeEnd(const std::string& pEventName) { Service().EndLogEvent(pEventName, {}); }

std::string QbFlurry::GetFlurrySceneName(ZunaSceneID sceneID) { return Places()[sceneID].report; }

std::string QbFlurry::GetSceneNameLock(ZunaSceneID backSceneID, ZunaSceneID curSceneID, bool isLock) {
  const std::string name = GetFlurrySceneName(curSceneID) + (isLock ? "_locked" : "_unlocked");
  return backSceneID == ZunaSceneID::None ? name : GetFlurrySceneName(backSceneID) + "_" + name;
}

std::string QbFlurry::GetCoverShootPartFlurryName(CoverShootPart part) {
  const std::string name = part == CoverShootPart::EditingPhoto ? "Editing" : "Camera";
  return "Cover Shoot " + name + " Photo_duration_unlocked";
}

std::string QbFlurry::GetCoinsBallance(int coins) {
  constexpr int Step = 50;
  const int whole = coins / Step * Step;
  const int low = whole == coins ? whole - Step : whole;
  return Engine::Format("{0}_{1}", low, low + Step);
}

}  // namespace Brisel
