#include "game/shell/GameGenericSceneBase.h"

#include "characters/dress/ZunaRoleControl.h"
#include "data/records/Sums.h"
#include "engine/motion/Animator.h"
#include "engine/wiring/Injector.h"
#include "framework/analytics/QbFlurry.h"
#include "framework/animation/QbCharacterAnimation.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/audio/ZunaAudioID.h"
#include "framework/data/ZunaGlobalRecordModel.h"
#include "framework/popups/PopupSignals.h"
#include "game/profile/CharacterProfileData.h"
#include "game/shell/GameGlobalData.h"

namespace Game {

using Brisel::QbFlurry;
using Brisel::SceneEntryFrom;
using Brisel::SceneProgressType;
using Brisel::ZunaSceneID;

void GameGenericSceneBase::Wire(Engine::Injector& from) {
  ZunaGenericSceneBase::Wire(from);
  from.Into(gameGlobalData, roleControl, PopupCloseSignal, GlobalRecordModel);
}

void GameGenericSceneBase::initCharacter() {
  ZunaGenericSceneBase::initCharacter();
  for (const auto& [id, name] : GameGlobalData::MainRoleNames()) {
    m_Roles.push_back(roleControl->GetOrCreateMainRole(GameGlobalData::GetRoleConfigID(id), name));
    PutAway(m_Roles.back());
    m_Roles.back()->Animation()->animator()->late = 0;
  }
  m_CurRole = roleControl->CurRole = m_Roles.front();
}

void GameGenericSceneBase::KeepOutOfStep() {
  constexpr float Late[] = {0.07f, 0.12f, 0};
  for (std::size_t i = 0; i < m_Roles.size(); ++i) m_Roles[i]->Animation()->animator()->late = Late[i];
}

void GameGenericSceneBase::cleanCharacter() {
  for (const Role& role : m_Roles) {
    PutAway(role);
    role->Animation()->SetAutoSwithEnable(false);
  }
  ZunaGenericSceneBase::cleanCharacter();
}

void GameGenericSceneBase::PutAway(const Role& role) {
  role->Object().SetActive(false);
  role->GetTransform().SetLocalPosition({});
  role->GetTransform().SetLocalAngles({});
}

void GameGenericSceneBase::PlayStart() {
  ZunaGenericSceneBase::PlayStart();
  StartSceneDuration();
  SceneEntryEvent();
  SendSceneEntry();
  FirstTimeFlowEnterScene();
}

void GameGenericSceneBase::PlayEnd() {
  ZunaGenericSceneBase::PlayEnd();
  EndSceneDuration();
}

void GameGenericSceneBase::OnLoadingFinished() {
  ZunaGenericSceneBase::OnLoadingFinished();
  gameGlobalData->SetEnterScene(m_SceneID);
  const ZunaAudioID music = GameGlobalData::GetSceneBG(gameGlobalData->CurSceneID());
  if (!Brisel::ZunaAudio::IsBgMusic(music)) Brisel::ZunaAudio::PlayBgMusic(music);  // else it goes on through the door
}

void GameGenericSceneBase::WhenPaused(bool paused) {
  ZunaGenericSceneBase::WhenPaused(paused);
  if (paused) SendAppClosed();
}

void GameGenericSceneBase::WhenQuitting() {
  ZunaGenericSceneBase::WhenQuitting();
  SendAppClosed();
}

std::string GameGenericSceneBase::GetSceneDurationEventName(ZunaSceneID sceneId) {
  return QbFlurry::GetFlurrySceneName(sceneId) + "_duration_unlocked";
}
std::string GameGenericSceneBase::GetSceneEntryEventName(ZunaSceneID sceneId) {
  return QbFlurry::GetFlurrySceneName(sceneId) + "_entry_unlocked";
}

void GameGenericSceneBase::StartSceneDuration() {
  QbFlurry::TimeStart(GetSceneDurationEventName(gameGlobalData->CurSceneID()));
}
void GameGenericSceneBase::EndSceneDuration() {
  QbFlurry::TimeEnd(GetSceneDurationEventName(gameGlobalData->CurSceneID()));
}

void GameGenericSceneBase::SceneEntryEvent() {
  QbFlurry::LogEvent(GetSceneEntryEventName(gameGlobalData->CurSceneID()),
                     {{"Game_Duration", GlobalRecordModel->GameDuration()},
                      {"Session_Number", GlobalRecordModel->SessionNumber()},
                      {"Coins_Ballance", QbFlurry::GetCoinsBallance(CharacterProfileData::Instance().GoldNum())}});
}

void GameGenericSceneBase::SendSceneEntry() {
  SceneEntryFrom from = QbFlurry::m_SpecialSceneEntryFrom;
  const ZunaSceneID scene = gameGlobalData->CurSceneID();
  const bool isDetour = gameGlobalData->BackToSceneID() != ZunaSceneID::None;
  if (from != SceneEntryFrom::None) {
    QbFlurry::m_SpecialSceneEntryFrom = SceneEntryFrom::None;
  } else if (isDetour || scene == ZunaSceneID::CoverPage || scene == ZunaSceneID::Map) {
    from = SceneEntryFrom::From_Other;
  } else if (gameGlobalData->FrontSceneID() == ZunaSceneID::Map) {
    from = SceneEntryFrom::From_Map_Click;
  } else {
    from = SceneEntryFrom::From_Done_Click;
    GlobalRecordModel->SetFunnelSceneCount(Quillo::Sum(GlobalRecordModel->FunnelSceneCount(), 1));
  }
  QbFlurry::m_CurSceneEntryFrom = from;

  SceneProgressType& progress = QbFlurry::m_CurProgressType;
  if (!GlobalRecordModel->FirstTimeFlowOver())
    progress = SceneProgressType::Progress_1;
  else if (isDetour)
    progress = SceneProgressType::Progress_3;
  else
    progress = from == SceneEntryFrom::From_Map_Click ? SceneProgressType::Progress_0 : SceneProgressType::Progress_2;
  QbFlurry::LogEvent("Scene_Entry", EntryParams());
}

// From where, and how far the player has come.
Quillo::EventParams GameGenericSceneBase::EntryParams() const {
  Quillo::EventParams params;
  const std::string scenes =
      QbFlurry::GetSceneNameLock(gameGlobalData->BackToSceneID(), gameGlobalData->CurSceneID(), false);
  switch (QbFlurry::m_CurSceneEntryFrom) {
    case SceneEntryFrom::From_Other:
      params.push_back({"From_Other", scenes});
      break;
    case SceneEntryFrom::From_Map_Click:
      params.push_back({"From_Map_Click", scenes});
      break;
    case SceneEntryFrom::From_Done_Click:
      params.push_back({"From_Done_Click", (GlobalRecordModel->FirstTimeFlowOver() ? "2_" : "1_") + scenes});
      break;
    default:
      break;
  }
  const int progress = static_cast<int>(QbFlurry::m_CurProgressType);
  params.push_back({std::to_string(progress) + "_Progress", GlobalRecordModel->FunnelSceneCount()});
  return params;
}

void GameGenericSceneBase::FirstTimeFlowEnterScene() {
  if (GlobalRecordModel->FirstTimeFlowOver()) return;
  switch (gameGlobalData->CurSceneID()) {
    case ZunaSceneID::Map:
      return QbFlurry::LogEvent("FirstTimeFlow_3_Enter_Map");
    case ZunaSceneID::CoverShoot:
      return QbFlurry::LogEvent("FirstTimeFlow_17_Enter_coverShoot");
    case ZunaSceneID::DressupPopShop:
      return QbFlurry::LogEvent("FirstTimeFlow_4_EnteredDU");
    case ZunaSceneID::Contest:
      return QbFlurry::LogEvent("FirstTimeFlow_6_Enter_Contest");
    default:
      return;
  }
}

void GameGenericSceneBase::SendAppClosed() { QbFlurry::LogEvent("App_Closed", EntryParams()); }

}  // namespace Game
