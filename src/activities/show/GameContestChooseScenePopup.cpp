#include "activities/show/GameContestChooseScenePopup.h"

#include <algorithm>

#include "activities/show/GameContestSelectSceneItemView.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/world/RunState.h"
#include "engine/world/World.h"
#include "framework/ZunaMainController.h"
#include "framework/analytics/QbFlurry.h"
#include "framework/language/GameLocalization.h"
#include "framework/scenes/Places.h"
#include "framework/util/ZunaSprite.h"
#include "game/shell/GameGlobalData.h"
#include "game/shows/CovershootRecordData.h"

namespace Game {

using Brisel::GameLocalization;
using Brisel::QbFlurry;
using Brisel::ZunaSceneID;

Engine::Event<> GameContestChooseScenePopup::ClickReadyButton;

namespace {
const Engine::ResetsWithRun resets([] { GameContestChooseScenePopup::ClickReadyButton = {}; });
}

void GameContestChooseScenePopup::Wire(Engine::Injector& from) {
  ZunaGenericPopupBase::Wire(from);
  from.Into(globaData);
}

void GameContestChooseScenePopup::WhenCreated() {
  ZunaGenericPopupBase::WhenCreated();
  BuildDoors();
}

void GameContestChooseScenePopup::Init() {
  ZunaGenericPopupBase::Init();
  m_OpenedAt = Engine::TheWorld().UnscaledTime();
  m_ClickButton = nullptr;  // a second finger may have pressed one in the moment of its creation
  InitTitle();
}

// To every place that counts for a show: a row of shops, and one of salons.
void GameContestChooseScenePopup::BuildDoors() {
  constexpr float Room = 132;  // that a door needs; where there are too many they are smaller
  std::vector<ZunaSceneID> rows[2];
  for (const auto& [id, place] : Brisel::Places().Rows())
    if (place.kind != SceneStatusType::None) rows[place.kind != SceneStatusType::Dressup].push_back(id);
  const Engine::Vector2 size = m_Doors->Size();
  float y = size.y / 4;
  for (const std::vector<ZunaSceneID>& row : rows) {
    const float scale = std::min(1.f, size.x / (Room * static_cast<float>(row.size())));
    float x = (Room * scale - size.x) / 2;
    for (const ZunaSceneID scene : row) {
      const auto door = GameContestSelectSceneItemView::Create(scene, m_Doors);
      door->Get<Engine::RectTransform>()->SetAnchoredPosition({x, y});
      door->GetTransform().SetLocalScale({scale, scale, scale});
      x += Room * scale;
    }
    y -= size.y / 2;
  }
}

void GameContestChooseScenePopup::InitTitle() {
  const CovershootRecordData& chosen = CovershootRecordData::Instance();
  if (globaData->CurSceneID() == ZunaSceneID::CoverShoot) {
    tipsTitle->SetText(GameLocalization::Get("Ready for this job?"));
    if (chosen.SelectCoverIndex >= 0)
      Brisel::ZunaSprite::SetSprite(m_Picture, "cover/card_" + std::to_string(chosen.SelectCoverIndex), false);
  } else if (globaData->CurSceneID() == ZunaSceneID::Contest) {
    tipsTitle->SetText(GameLocalization::Get("txt_ReadyPop_forContest"));
    if (globaData->CurEventItemData())
      Brisel::ZunaSprite::SetSprite(m_Picture, globaData->CurEventItemData()->m_EventItemPath, false);
  } else {
    return;
  }
  curTitle->SetText(chosen.SelectTheme);
}

// Every button closes it, and the first one counts. Children tap twice: the second tap on the card that opened it finds
// a shop under the finger, and means nothing.
void GameContestChooseScenePopup::OnUIButtonClick(Engine::Ref<Brisel::ZunaUINormalButton> button) {
  constexpr float SecondTap = 0.75f;
  if (Engine::TheWorld().UnscaledTime() - m_OpenedAt < SecondTap) return;
  if (m_IsClosing || !Object().IsActive() || !button->GetTransform().IsBelow(GetTransform())) return;
  m_ClickButton = button;
  CloseBtnClick();
}

void GameContestChooseScenePopup::ClosePopup() {
  ZunaGenericPopupBase::ClosePopup();
  if (!m_ClickButton) return;
  if (const auto activity = m_ClickButton.As<GameContestSelectSceneItemView>())
    EnterActivity(activity->m_SceneID);
  else if (!m_ClickButton->UseButtonID() && m_ClickButton->ButtonKey() == "ContestReady")
    BeReady();
}

void GameContestChooseScenePopup::EnterActivity(ZunaSceneID scene) {
  globaData->SetBackToSceneID(globaData->CurSceneID());
  Brisel::ZunaMainController::EnterScene(scene);
  LogEvent("Scene_Selected", QbFlurry::GetFlurrySceneName(scene) + "_unlocked");
}

void GameContestChooseScenePopup::BeReady() {
  LogEvent("Ready_Clicked");
  ClickReadyButton.Raise();
}

void GameContestChooseScenePopup::LogEvent(const std::string& what, const std::string& scene) const {
  const ZunaSceneID here = globaData->CurSceneID();
  if (here != ZunaSceneID::Contest && here != ZunaSceneID::CoverShoot) return;
  const std::string name = (here == ZunaSceneID::Contest ? "Contest_GetReady_" : "CoverShoot_GetReady_") + what;
  if (scene.empty())
    QbFlurry::LogEvent(name);
  else
    QbFlurry::LogEvent(name, {{"Scene", scene}});
}

void GameContestChooseScenePopup::Fields(Engine::Archive& fields) {
  ZunaGenericPopupBase::Fields(fields);
  fields("curTitle", curTitle)("tipsTitle", tipsTitle)("m_Picture", m_Picture)("m_Doors", m_Doors);
}

}  // namespace Game
