#include "game/map/DailyBounsPopupView.h"

#include <algorithm>

#include "data/records/GameElementData.h"
#include "engine/canvas/RectTransform.h"
#include "engine/canvas/Text.h"
#include "engine/values/Format.h"
#include "engine/wiring/Injector.h"
#include "framework/ZunaMainController.h"
#include "framework/ads/AdSignals.h"
#include "framework/analytics/QbFlurry.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/audio/ZunaAudioID.h"
#include "framework/language/GameLocalization.h"
#include "framework/load/ZunaLoad.h"
#include "framework/util/QbAction.h"
#include "framework/util/QbTool.h"
#include "game/guide/GuideData.h"
#include "game/map/DailyBounsData.h"
#include "game/map/DailyRewardCoinView.h"
#include "game/map/DailyRewardItemView.h"
#include "game/map/DailySignals.h"
#include "game/purse/GameGlodControl.h"
#include "game/purse/GoldSignals.h"
#include "game/record/SavedRecord.h"
#include "services/IRewardedAds.h"
#include "services/PublishingSignals.h"

namespace Game {

using Brisel::QbAction;
using Brisel::QbFlurry;
using Brisel::ZunaMainController;
using Engine::Ease;
using Engine::Routine;
using Engine::Seconds;

namespace {

constexpr const char* m_RVKey = "Open another For Free";
constexpr int LastDay = 5;
constexpr float FlyTime = 0.4f;

bool GuideOver() { return GuideData::Instance().GuideOver(); }

DailyBounsData& Daily() { return DailyBounsData::Instance(); }

}  // namespace

void DailyBounsPopupView::Wire(Engine::Injector& from) {
  ZunaGenericPopupBase::Wire(from);
  from.Into(updateRvStatusSignal, rewardedAds, requestRewardedAdsSignal, rewardedAdResultSignal, goldUpdateSignal);
  from.Into(dailyProgressSignal, dailyProgressStateUpdateSignal, controlRewardItem, generCoinGroundSignal);
}

void DailyBounsPopupView::OnRegister() {
  ZunaGenericPopupBase::OnRegister();
  mainPanel = Object().FindBelow("BackGround");
}

void DailyBounsPopupView::AddListeners() {
  ZunaGenericPopupBase::AddListeners();
  updateRvStatusSignal->Add(this, &DailyBounsPopupView::InitRv);
  generCoinGroundSignal->Add(this, &DailyBounsPopupView::GenerCoinReward);
}

void DailyBounsPopupView::RemoveListeners() {
  updateRvStatusSignal->Remove(this, &DailyBounsPopupView::InitRv);
  generCoinGroundSignal->Remove(this, &DailyBounsPopupView::GenerCoinReward);
  rewardedAdResultSignal->Remove(this, &DailyBounsPopupView::RewardResultEvent);
  ZunaGenericPopupBase::RemoveListeners();
}

void DailyBounsPopupView::OnUnRegister() {
  goldUpdateSignal->Dispatch(0, true);
  Daily().EndDraws();
  ZunaGenericPopupBase::OnUnRegister();
}

void DailyBounsPopupView::WhenStarted() {
  Daily().BeginDraws();
  ZunaGenericPopupBase::WhenStarted();
  InitGiftItems();
}

void DailyBounsPopupView::Init() {
  ZunaGenericPopupBase::Init();
  for (const GameObject& button : {m_MoreAward, m_HaveDone, m_OpenAllItem}) button->SetActive(false);
  LiftCounter();
}

void DailyBounsPopupView::Clean() {
  ZunaGenericPopupBase::Clean();
  ZunaMainController::CleanResources();
}

void DailyBounsPopupView::ShowPopup() {
  Brisel::ZunaAudio::PlaySound(ZunaAudioID::Box_Open, false);
  Engine::Transform& panel = mainPanel->GetTransform();
  panel.SetPosition(m_Anchor->Position());
  panel.SetLocalScale({});
  mainPanel->SetActive(true);
  QbAction::MoveLocal(mainPanel, {}, FlyTime, Ease::InQuad);
  QbAction::ScaleTo(mainPanel, {1, 1, 1}, FlyTime, Ease::InQuad).Then([this] { StartHops(); });
}

void DailyBounsPopupView::InitGiftItems() {
  DailyBounsData& daily = Daily();
  const bool available = daily.DailyGiftAvailable();
  if (daily.CurDailyProgress() > LastDay && available) daily.SetCurDailyProgress(1);
  curDailyBonusProgress = daily.CurDailyProgress();
  dailyProgressSignal->Dispatch(curDailyBonusProgress, available);
  canOpenAll = available && curDailyBonusProgress >= LastDay;
  m_OpenAllItem->SetActive(canOpenAll);
  m_Clock->Object().SetActive(!available);
  for (const Box& box : m_GiftItems) box->OnButtonClick = [this] { OnGiftButtonClick(); };
  controlRewardItem->Dispatch(available);
  if (available) {
    UpdateHelpText("txt_dailybonus_pickgift");
    if (GuideOver()) {
      QbFlurry::LogEvent("Daily_Bonus_Impression", {{"Day", curDailyBonusProgress}});
      QbFlurry::LogEvent(Engine::Format("Daily_<{0}>_Bonus_Impression", curDailyBonusProgress));
    }
  } else {
    ShowWhen();
    StartRoutine(WaitForGift());
    QbFlurry::LogEvent("Daily_Bonus_Unavailable_Impression");
  }
  if (GuideOver()) return;
  QbFlurry::LogEvent("FirstTimeFlow_14_DailyBonus_PopUp_Open");
  m_CloseBtn->SetActive(!available);  // the first gift is taken before anything else
}

// A clock beside the words, or in their place when it is no longer tomorrow.
void DailyBounsPopupView::ShowWhen() {
  constexpr float Alone = 76, BesideWords = -205;
  const bool isToday = Daily().NextGift().Date() == Engine::DateTime::Now().Date();
  UpdateHelpText(isToday ? "" : "txt_dailybonus_cometomorrow");
  m_Clock->SetAnchoredPosition({isToday ? Alone : BesideWords, 0});
}

Routine DailyBounsPopupView::WaitForGift() {
  while (!Daily().DailyGiftAvailable()) co_await Engine::EndOfFrame();
  if (!m_IsLeaving) InitGiftItems();
}

void DailyBounsPopupView::StartHops() {
  StopHops();
  m_Hops = StartRoutine(GiftAnim());
}
void DailyBounsPopupView::StopHops() {
  if (m_Hops) StopRoutine(m_Hops);
  m_Hops = nullptr;
}

Routine DailyBounsPopupView::GiftAnim() {
  while (true) {
    for (const Box& box : m_GiftItems)
      if (const float wait = box->ShowGiftAnim(); wait != 0) co_await Seconds(wait);
    co_await Seconds(3);
  }
}

void DailyBounsPopupView::UpdateHelpText(const std::string& key) {
  constexpr float LetterWidth = 22;
  const std::string text = key.empty() ? "" : Brisel::GameLocalization::Get(key);
  const auto letters = std::ranges::count_if(text, [](char byte) { return (byte & 0xC0) != 0x80; });
  m_HelpText->SetText(text);
  m_HelpPanel->SetSize({LetterWidth * static_cast<float>(letters), m_HelpPanel->Size().y});
}

void DailyBounsPopupView::OnGiftButtonClick() {
  KeepDay();
  if (Daily().CurDailyProgress() <= LastDay) {
    AfterSelectGift = true;
    UpdateButton();
    controlRewardItem->Dispatch(false);
    StopHops();
  } else if (AllOpen()) {
    Leave(&DailyBounsPopupView::CloseAfterPause);
  }
  if (GuideOver()) return;
  Leave(&DailyBounsPopupView::CloseAfterPause);
  QbFlurry::LogEvent("FirstTimeFlow_15_DailyBonus_Collected");
}

// The next gift comes a day after this one.
void DailyBounsPopupView::KeepDay() {
  if (std::exchange(haveSelectGift, true)) return;
  DailyBounsData& daily = Daily();
  daily.SetLastRecordTime(Brisel::QbTool::RecordCurTime());
  dailyProgressStateUpdateSignal->Dispatch(daily.CurDailyProgress());
  if (!GuideOver()) GuideData::Instance().SetCurGuide(3);
  QbFlurry::LogEvent(Engine::Format("Day_<{0}>_Bonus_Collected", curDailyBonusProgress));
  daily.SetCurDailyProgress(daily.CurDailyProgress() + 1);
}

void DailyBounsPopupView::UpdateButton() {
  Pop(m_HaveDone);
  IsRvReady = rewardedAds->IsAdReady();
  OfferVideo();
}

void DailyBounsPopupView::OfferVideo() {
  const bool offers = IsRvReady && GuideOver() && !AllOpen();
  UpdateHelpText(offers ? "txt_dailybonus_pickanothergift" : "txt_dailybonus_cometomorrow");
  if (!offers) return Hide(m_MoreAward);
  if (m_MoreAward->IsActiveSelf()) return;
  Pop(m_MoreAward);
  QbFlurry::LogEvent("Open_Another_For_Free_Impression", {{"Day", curDailyBonusProgress}});
}

void DailyBounsPopupView::Pop(const GameObject& button) {
  button->GetTransform().SetLocalScale({});
  button->SetActive(true);
  QbAction::ScaleTo(button, {1, 1, 1}, 0.7f, Ease::OutElastic).Then([button] {
    QbAction::ScalePingPongTo(button, {1.1f, 1.1f, 1.1f}, 1.5f, Ease::Linear);
  });
}

void DailyBounsPopupView::Hide(const GameObject& button) {
  QbAction::Stop(button);
  button->SetActive(false);
}

void DailyBounsPopupView::InitRv() {
  if (!GuideOver()) return;
  IsRvReady = rewardedAds->IsAdReady();
  if (AfterSelectGift) OfferVideo();
}

void DailyBounsPopupView::ShowRV() {
  if (!IsRvReady || m_IsLeaving || std::exchange(m_VideoIsOn, true)) return;
  ++ClickRvCount;
  rewardedAdResultSignal->Add(this, &DailyBounsPopupView::RewardResultEvent);
  requestRewardedAdsSignal->Dispatch({Quillo::GameElementType::State, m_RVKey, 0});
  QbFlurry::LogEvent("Open_Another_For_Free_Clicked", {{"Day", curDailyBonusProgress}, {"Count_Gift", ClickRvCount}});
}

void DailyBounsPopupView::RewardResultEvent(bool result, const Quillo::GameElementData& data) {
  if (data.key != m_RVKey) return;
  rewardedAdResultSignal->Remove(this, &DailyBounsPopupView::RewardResultEvent);
  m_VideoIsOn = false;
  if (!result || m_IsLeaving) return;
  updateRvStatusSignal->Dispatch();
  Hide(m_MoreAward);
  Hide(m_HaveDone);
  AfterSelectGift = false;
  controlRewardItem->Dispatch(true);
  StartHops();
  UpdateHelpText("txt_dialybonus_chooseanothergift");
}

void DailyBounsPopupView::GenerCoinReward(Engine::Ref<Engine::Transform> box, int coins) {
  const auto burst = Brisel::ZunaLoad::Instantiate("CoinGround", &GetTransform());
  burst->GetTransform().SetParent(box);
  burst->GetTransform().SetLocalPosition({});
  const auto icon = m_Counter ? m_Counter->Icon() : nullptr;
  burst->GetBelow<DailyRewardCoinView>()->InitUi(icon ? &icon->GetTransform() : nullptr, coins);
}

void DailyBounsPopupView::OnButtonClickWithButtonName(const std::string& buttonName) {
  if (buttonName == "OpenAllItem")
    Leave(&DailyBounsPopupView::OpenAll);
  else if (buttonName == "HaveDone")
    Leave(&DailyBounsPopupView::Reveal);
  else if (buttonName == "MoreAward")
    ShowRV();
  else
    ZunaGenericPopupBase::OnButtonClickWithButtonName(buttonName);
}

void DailyBounsPopupView::CloseBtnClick() {
  if (haveSelectGift) return Leave(canOpenAll ? &DailyBounsPopupView::OpenAll : &DailyBounsPopupView::Reveal);
  if (!std::exchange(m_IsLeaving, true)) CloseAnim();
}

void DailyBounsPopupView::Leave(Routine (DailyBounsPopupView::*way)()) {
  if (std::exchange(m_IsLeaving, true)) return;
  m_Touch.emplace();
  UpdateHelpText("txt_dailybonus_cometomorrow");
  StartRoutine((this->*way)());
}

Routine DailyBounsPopupView::CloseAfterPause() {
  co_await Seconds(2.5f);
  CloseAnim();
}

Routine DailyBounsPopupView::OpenAll() {
  Hide(m_OpenAllItem);
  LockBoxes();
  SavedRecord()->SaveTogether([this] {
    for (const Box& box : m_GiftItems)
      if (box->IsClosed()) box->Grant();
    KeepDay();
  });
  for (const Box& box : m_GiftItems)
    if (const float wait = box->OpenAuto(); wait != 0) co_await Seconds(wait);
  co_await Seconds(1.5f);
  CloseAnim();
}

Routine DailyBounsPopupView::Reveal() {
  Hide(m_MoreAward);
  Hide(m_HaveDone);
  AfterSelectGift = false;
  LockBoxes();
  for (const Box& box : m_GiftItems) {
    if (!box->IsClosed()) continue;
    box->ShowGift();
    co_await Seconds(0.2f);
  }
  co_await Seconds(1.5f);
  CloseAnim();
}

void DailyBounsPopupView::CloseAnim() {
  if (!m_Touch) m_Touch.emplace();
  StopHops();
  QbAction::Stop(mainPanel);  // it may be closed while it still comes
  QbAction::Move(mainPanel, m_Anchor->Position(), FlyTime, Ease::OutQuad);
  QbAction::ScaleTo(mainPanel, {}, FlyTime, Ease::OutQuad).Then([this] { ClosePopup(); });
}

void DailyBounsPopupView::ClosePopup() {
  ReturnCounter();
  m_Touch.reset();
  ZunaGenericPopupBase::ClosePopup();
}

// Another popup has come before it in the middle of the way out, which has ended with that.
void DailyBounsPopupView::WhenDisabled() {
  m_IsLeaving = false;
  m_Touch.reset();
  ZunaGenericPopupBase::WhenDisabled();
}

bool DailyBounsPopupView::AllOpen() const {
  return std::ranges::none_of(m_GiftItems, [](const Box& box) { return box->IsClosed(); });
}

void DailyBounsPopupView::LockBoxes() {
  for (const Box& box : m_GiftItems) box->ButtonEnable = false;
}

// A counter of its own would tell the same earnings twice.
void DailyBounsPopupView::LiftCounter() {
  const auto town = ZunaMainController::Canvas_UI();
  m_Counter = town ? town->GetBelow<GameGlodControl>() : nullptr;
  if (!m_Counter) return;
  Engine::Transform& counter = m_Counter->GetTransform();
  m_CounterParent = counter.Parent();
  m_CounterPlace = counter.SiblingIndex();
  counter.SetParent(&GetTransform(), Engine::Keep::LocalValues);
  counter.SetSiblingIndex(mainPanel->GetTransform().SiblingIndex());
}

void DailyBounsPopupView::ReturnCounter() {
  if (!m_Counter || !m_CounterParent) return;
  m_Counter->GetTransform().SetParent(m_CounterParent, Engine::Keep::LocalValues);
  m_Counter->GetTransform().SetSiblingIndex(m_CounterPlace);
  m_Counter = nullptr;
}

void DailyBounsPopupView::Fields(Engine::Archive& fields) {
  ZunaGenericPopupBase::Fields(fields);
  fields("m_HelpPanel", m_HelpPanel)("m_HelpText", m_HelpText)("m_MoreAward", m_MoreAward)("m_HaveDone", m_HaveDone);
  fields("m_OpenAllItem", m_OpenAllItem)("m_GiftItems", m_GiftItems)("m_CloseBtn", m_CloseBtn)("m_Anchor", m_Anchor);
  fields("m_Clock", m_Clock);
}

}  // namespace Game
