#include "activities/show/GameContestEventItemView.h"

#include "activities/show/GameContestChooseEventControl.h"
#include "activities/show/GameContestData.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/values/Format.h"
#include "engine/wiring/Injector.h"
#include "framework/ZunaMainController.h"
#include "framework/ads/AdSignals.h"
#include "framework/ads/ZunaAdsControl.h"
#include "framework/analytics/QbFlurry.h"
#include "framework/util/ZunaSprite.h"
#include "game/guide/GuideData.h"
#include "game/guide/QbGuideManager.h"
#include "game/guide/TapHint.h"
#include "game/record/GameRecordStateModel.h"
#include "game/shell/GameGlobalData.h"

namespace Game {

using Brisel::QbFlurry;
using Brisel::ZunaSprite;

void GameContestEventItemView::Wire(Engine::Injector& from) {
  ZunaUINormalButton::Wire(from);
  from.Into(GlobalData, refreshRvSignal, updateStateSignal, recordStateModel);
}

void GameContestEventItemView::AddListeners() {
  ZunaUINormalButton::AddListeners();
  refreshRvSignal->Add(this, &GameContestEventItemView::UpdateState);
  updateStateSignal->Add(this, &GameContestEventItemView::UpdateState);
}

void GameContestEventItemView::RemoveListeners() {
  refreshRvSignal->Remove(this, &GameContestEventItemView::UpdateState);
  updateStateSignal->Remove(this, &GameContestEventItemView::UpdateState);
  ZunaUINormalButton::RemoveListeners();
}

void GameContestEventItemView::init(const Engine::Ref<GameEventItemData>& itemData,
                                    const Engine::Ref<GameContestChooseEventControl>& eventItemControl) {
  m_EventItemData = itemData;
  m_EventItemControl = eventItemControl;
  ZunaSprite::SetSprite(m_ItemImage, itemData->m_EventItemPath, true);
  m_NameText->SetText(itemData->DisplayName());
  m_GlodText->SetText("+" + std::to_string(GameGlobalData::CoinsFor(itemData->m_EventStatusType, true)));
  StartRoutine(TimeCount());
  ShowGuide();
  UpdateState();
}

// A new player begins with the free one. Later a hand shows it to whoever waits.
void GameContestEventItemView::ShowGuide() {
  const bool isFree = m_EventItemData->m_EventStatusType == EventStatusType::Free;
  const bool guideOver = GuideData::Instance().GuideOver();
  m_LockMask->SetActive(!guideOver && !isFree);
  if (!isFree) return;
  if (guideOver)
    Brisel::ZunaLoad::GetOrAddComponent<TapHint>(&Object());
  else
    QbGuideManager::Create(&GetTransform())->ShowHandClick(GetTransform().Position());
}

void GameContestEventItemView::OnButtonPress(bool press) {
  if (!IsMasked()) ZunaUINormalButton::OnButtonPress(press);
}

void GameContestEventItemView::UpdateState() {
  if (!m_EventItemData) return;
  m_ItemStatus = StatusNow();
  if (m_ItemStatus == EventItemStatus::RV)
    QbFlurry::LogEvent("Video_Available_Impression", {{"Impression", m_EventItemData->m_FlurryName}});
  if (m_ItemStatus == EventItemStatus::Lock)
    QbFlurry::LogEvent("Video_NOT_Available_Impression", {{"Impression", m_EventItemData->m_FlurryName}});
  ChangeStatus();
}

EventItemStatus GameContestEventItemView::StatusNow() const {
  switch (m_EventItemData->m_EventStatusType) {
    case EventStatusType::TimeLock:
      return GlobalData->ContestEventAvailable() ? EventItemStatus::UnLock : EventItemStatus::TimeLock;
    case EventStatusType::RVLock:
      if (recordStateModel->IsTempUnlocked(m_EventItemData->m_EventName)) return EventItemStatus::UnLock;
      return Brisel::ZunaMainController::AdsControl()->RVReady() ? EventItemStatus::RV : EventItemStatus::Lock;
    default:
      return EventItemStatus::UnLock;
  }
}

void GameContestEventItemView::ChangeStatus() {
  const bool waits = m_ItemStatus == EventItemStatus::TimeLock;
  const bool wantsVideo = m_ItemStatus == EventItemStatus::RV || m_ItemStatus == EventItemStatus::Lock;
  m_TimeObj->SetActive(waits);
  m_TodayEventObj->SetActive(waits);
  m_StatusImage->Object().SetActive(wantsVideo);
  if (wantsVideo)
    ZunaSprite::SetSprite(
        m_StatusImage,
        m_ItemStatus == EventItemStatus::RV ? GameContestData::RVSpritePath : GameContestData::LockSpritePath, true);
}

Engine::Routine GameContestEventItemView::TimeCount() {
  if (!m_TimeText) co_return;
  const Engine::DateTime unlockTime = GlobalData->GetUnlockTime();
  while (true) {
    const double seconds = (unlockTime - Engine::DateTime::Now()).TotalSeconds();
    if (seconds <= 0) break;
    const int left = static_cast<int>(seconds);
    m_TimeText->SetText(Engine::Format("{0:D2}:{1:D2}:{2:D2}", left / 3600, left / 60 % 60, left % 60));
    co_await Engine::Seconds(1);
  }
  if (m_ItemStatus == EventItemStatus::TimeLock) UpdateState();
}

void GameContestEventItemView::OnRvReleased() {
  recordStateModel->TempUnlockItem(m_EventItemData->m_EventName);
  m_GetFreeParticle->Play();
  UpdateState();
  m_EventItemControl->OnCardReleased(this);
}

void GameContestEventItemView::Fields(Engine::Archive& fields) {
  ZunaUINormalButton::Fields(fields);
  fields("m_ItemImage", m_ItemImage)("m_TimeObj", m_TimeObj)("m_TimeText", m_TimeText);
  fields("m_TodayEventObj", m_TodayEventObj)("m_NameText", m_NameText)("m_StatusImage", m_StatusImage);
  fields("m_GlodText", m_GlodText)("m_LockMask", m_LockMask)("m_GetFreeParticle", m_GetFreeParticle);
}

}  // namespace Game
