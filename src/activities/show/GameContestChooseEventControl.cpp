#include "activities/show/GameContestChooseEventControl.h"

#include "activities/show/GameContestChooseScenePopup.h"
#include "activities/show/GameContestData.h"
#include "activities/show/GameContestEventItemView.h"
#include "engine/motion/Tween.h"
#include "engine/wiring/Injector.h"
#include "engine/world/RunState.h"
#include "framework/TouchLock.h"
#include "framework/ZunaMainController.h"
#include "framework/ads/ZunaAdsControl.h"
#include "framework/analytics/QbFlurry.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/buttons/ButtonSignals.h"
#include "framework/data/ZunaGlobalRecordModel.h"
#include "framework/load/ZunaLoad.h"
#include "framework/util/QbAction.h"
#include "framework/util/QbTransformExtensions.h"
#include "game/shell/GameGlobalData.h"
#include "game/shows/CovershootRecordData.h"

namespace Game {

using Brisel::QbAction;
using Brisel::QbFlurry;
using Brisel::TouchLock;
using Brisel::ZunaMainController;
using Brisel::ZunaSceneID;
using Engine::Ease;
using Engine::Seconds;

Engine::Event<> GameContestChooseEventControl::ChooseEventEnd;

namespace {

const Engine::ResetsWithRun resets([] { GameContestChooseEventControl::ChooseEventEnd = {}; });

constexpr float m_ItemsPox[] = {-384, -128, 128, 384};
constexpr float m_ItemPoY = -70, Above = 768;

void LogCard(const char* what, const GameEventItemData& event) {
  static constexpr const char* Suffixes[] = {"_free", "_RV_locked", "_daily_unlocked"};
  const auto kind = static_cast<std::size_t>(event.m_EventStatusType);
  QbFlurry::LogEvent(what, {{"Event", event.m_FlurryName + Suffixes[kind]}});
}

}  // namespace

void GameContestChooseEventControl::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(GlobalData, uiButtonClickSignal, GlobalRecordModel);
}

void GameContestChooseEventControl::AddListeners() {
  GameView::AddListeners();
  uiButtonClickSignal->Add(this, &GameContestChooseEventControl::OnUIButtonClick);
  GameContestChooseScenePopup::ClickReadyButton.Add(this, &GameContestChooseEventControl::OnClickReadyButton);
}

void GameContestChooseEventControl::RemoveListeners() {
  uiButtonClickSignal->Remove(this, &GameContestChooseEventControl::OnUIButtonClick);
  GameContestChooseScenePopup::ClickReadyButton.Remove(this, &GameContestChooseEventControl::OnClickReadyButton);
  GameView::RemoveListeners();
}

void GameContestChooseEventControl::ShowChooseEvent() {
  if (GlobalData->BackToSceneID() != ZunaSceneID::Contest) {
    GlobalData->SetBackToSceneID(ZunaSceneID::None);  // who comes to earn coins has given up the way to a cover shoot
    Init();
    StartRoutine(ShowEventAction());
    return;
  }
  Init();
  GlobalData->SetBackToSceneID(ZunaSceneID::None);
  ShowSelectScene();
  QbFlurry::LogEvent("Contest_GetReady_Return");
}

void GameContestChooseEventControl::Init() {
  const bool isBack = GlobalData->BackToSceneID() == ZunaSceneID::Contest;
  m_EventItems.clear();
  for (const auto& event : GlobalData->GetRandomEvents()) {
    const Card card = Brisel::ZunaLoad::Instantiate<GameContestEventItemView>(GameContestData::EventItemPrefabsPath,
                                                                              m_EventItemParent);
    card->init(event, this);
    card->GetTransform().SetLocalPosition({m_ItemsPox[m_EventItems.size()], m_ItemPoY, 0});
    m_EventItems.push_back(card);
    if (isBack && event == GlobalData->CurEventItemData()) m_SelectEventItem = card;
    const EventStatusType kind = event->m_EventStatusType;
    if (kind == EventStatusType::Free || (kind == EventStatusType::TimeLock && GlobalData->ContestEventAvailable()) ||
        (kind == EventStatusType::RVLock && ZunaMainController::AdsControl()->RVReady()))
      LogCard("Contest_Choose_PopUp_Event_Impression", *event);
  }
}

Engine::Routine GameContestChooseEventControl::ShowEventAction() {
  TouchLock lock;
  for (const Card& card : m_EventItems) Brisel::QbPosition::SetLocal_Y(&card->GetTransform(), Above);
  for (std::size_t i = 0; i < m_EventItems.size(); ++i) {
    QbAction::MoveLocalY(&m_EventItems[i]->Object(), m_ItemPoY, 0.4f, Ease::OutBack);
    co_await Seconds(0.2f);
    Brisel::ZunaAudio::PlaySound(ZunaAudioID::Contest_Cards_In, false);
  }
  lock.Open();
  if (!GlobalRecordModel->FirstTimeFlowOver()) QbFlurry::LogEvent("FirstTimeFlow_7_Choose_Event_PopUp_Open");
}

void GameContestChooseEventControl::OnUIButtonClick(Engine::Ref<Brisel::ZunaUINormalButton> button) {
  const Card card = button.As<GameContestEventItemView>();
  if (!CanClick || !card) return;
  m_SelectEventItem = card;
  if (card->IsMasked()) return;
  const Engine::Ref<GameEventItemData> event = card->EventItemData();
  LogCard("Contest_Choose_PopUp_Selected", *event);
  if (card->ItemStatus() == EventItemStatus::UnLock) return Choose(card);
  if (card->ItemStatus() != EventItemStatus::RV) return;
  GlobalData->SetCurEventItemData(event);
  ZunaMainController::AdsControl()->RequesetRV(card);
  QbFlurry::LogEvent("Video_Clicked", {{"Available_Clicks", event->m_FlurryName}});
}

void GameContestChooseEventControl::Choose(const Card& card) {
  GlobalData->SetCurEventItemData(card->EventItemData());
  if (GlobalRecordModel->FirstTimeFlowOver()) {
    CovershootRecordData::Instance().SelectTheme = card->EventItemData()->DisplayName();
    ShowSelectScene();
  } else {
    OnClickReadyButton();
    QbFlurry::LogEvent("FirstTimeFlow_8_Event_Selected");
  }
}

// The player may have gone on meanwhile: then it only stays open.
void GameContestChooseEventControl::OnCardReleased(const Card& card) {
  if (!CanClick || ZunaMainController::isPopupShowing()) return;
  m_SelectEventItem = card;
  GlobalData->SetCurEventItemData(card->EventItemData());
  OnClickReadyButton();
}

void GameContestChooseEventControl::ShowSelectScene() {
  QbFlurry::LogEvent("Contest_GetReady_PopUp_Open");
  ZunaMainController::ShowPopup(GameContestData::ChooseScenePopPrefabsPath, Quillo::IModalMaskType::Masked, {});
}

void GameContestChooseEventControl::OnClickReadyButton() {
  if (!std::exchange(CanClick, false)) return;
  StartRoutine(SelectEventAction());
}

Engine::Routine GameContestChooseEventControl::SelectEventAction() {
  const TouchLock lock;
  m_Title->SetActive(false);
  for (const Card& card : m_EventItems)
    if (card != m_SelectEventItem) QbAction::MoveLocalY(&card->Object(), Above, 0.4f, Ease::InOutSine);
  co_await Seconds(0.2f);
  if (m_SelectEventItem) QbAction::MoveLocalX(&m_SelectEventItem->Object(), 0, 0.4f, Ease::Linear);
  co_await Seconds(0.4f);
  for (const Card& card : m_EventItems) card->Object().SetActive(false);
  ChooseEventEnd.Raise();
  Engine::Tween::Alpha(m_ChooseBG, 0.001f, 0.5f);
  co_await Seconds(0.5f);
  Object().SetActive(false);
}

void GameContestChooseEventControl::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("m_EventItemParent", m_EventItemParent)("m_ChooseBG", m_ChooseBG)("m_Title", m_Title);
}

}  // namespace Game
