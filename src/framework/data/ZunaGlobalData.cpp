#include "framework/data/ZunaGlobalData.h"

#include "engine/wiring/Injector.h"
#include "engine/world/RunState.h"
#include "framework/data/ZunaGlobalRecordModel.h"

namespace Brisel {

bool ZunaGlobalData::m_GamePlayIsStarted = false;

namespace {
const Engine::ResetsWithRun resets([] { ZunaGlobalData::m_GamePlayIsStarted = false; });
}

void ZunaGlobalData::Wire(Engine::Injector& from) { from.Into(globalRecordModel); }

void ZunaGlobalData::Init() { StartIn(ZunaSceneID::None); }

bool ZunaGlobalData::CanShowInterstitialBetweenScene(ZunaSceneID prevSceneId, ZunaSceneID) const {
  return prevSceneId != ZunaSceneID::CoverPage;
}

void ZunaGlobalData::SetCurSceneID(ZunaSceneID id) {
  frontSceneID = curSceneID;
  curSceneID = id;
}

void ZunaGlobalData::StartIn(ZunaSceneID id) {
  curSceneID = id;
  frontSceneID = ZunaSceneID::None;
}

}  // namespace Brisel
