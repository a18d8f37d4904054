#include "activities/show/cover/CoverShootStartPopup.h"

#include "activities/show/GameContestChooseScenePopup.h"
#include "activities/show/GameContestData.h"
#include "activities/show/cover/Bubble.h"
#include "activities/show/cover/CSStartItem.h"
#include "activities/show/cover/CoverShootSignals.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/wiring/Injector.h"
#include "framework/TouchLock.h"
#include "framework/ZunaMainController.h"
#include "framework/analytics/QbFlurry.h"
#include "framework/language/GameLocalization.h"
#include "framework/util/QbTransformExtensions.h"
#include "game/shell/GameGlobalData.h"
#include "game/shows/CovershootRecordData.h"

namespace Game {

using Brisel::QbAction;
using Brisel::QbFlurry;
using Brisel::QbPosition;
using Brisel::TouchLock;
using Brisel::ZunaSceneID;
using Engine::Ease;
using Engine::Routine;
using Engine::Seconds;

void CoverShootStartPopup::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(m_SelectedSingal, GlobalData);
}

void CoverShootStartPopup::AddListeners() {
  GameContestChooseScenePopup::ClickReadyButton.Add(this, &CoverShootStartPopup::OnClickReadyButton);
  GameView::AddListeners();
}

void CoverShootStartPopup::RemoveListeners() {
  GameContestChooseScenePopup::ClickReadyButton.Remove(this, &CoverShootStartPopup::OnClickReadyButton);
  GameView::RemoveListeners();
}

void CoverShootStartPopup::WhenCreated() {
  GameView::WhenCreated();
  m_Before->SetActive(false);
  m_Talk->GetTransform().SetLocalScale({});
  QbPosition::SetLocal_X(&m_Bottom->GetTransform(), -100);
  m_ButtonArray = GetAllBelow<CSStartItem>();
  for (const Card& card : m_ButtonArray) {
    card->InitPosition();
    card->onPhotoClick = [this](const Card& picked) { OnPhotoClick(picked); };
  }
}

void CoverShootStartPopup::WhenStarted() {
  GameView::WhenStarted();
  StartRoutine(Appear());
}

Routine CoverShootStartPopup::Appear() {
  const TouchLock lock;
  for (const Card& card : m_ButtonArray) {
    card->Show();
    co_await Seconds(0.2f);
    Brisel::ZunaAudio::PlaySound(ZunaAudioID::Contest_Cards_In, false);
  }
  QbAction::MoveLocalX(m_Bottom, 300, 0.3f, Ease::Linear);
  co_await Seconds(0.3f);
  ShowBubble(m_Talk);
  co_await Seconds(0.2f);
  if (GlobalData->BackToSceneID() != ZunaSceneID::CoverShoot) co_return;
  SetRecordState(CovershootRecordData::Instance().SelectCoverIndex);
  GlobalData->SetBackToSceneID(ZunaSceneID::None);
  QbFlurry::LogEvent("CoverShoot_GetReady_Return");
}

void CoverShootStartPopup::HideTalkDialog() {
  HideBubble(m_Talk).Then([this] { QbAction::MoveLocalX(m_Bottom, 0, 0.3f, Ease::Linear); });
}

void CoverShootStartPopup::SetRecordState(int index) {
  if (index < 0 || index >= static_cast<int>(allItems.size())) return;
  const Card& card = allItems[static_cast<std::size_t>(index)];
  OnPhotoClick(card);
  card->SetSelect(true);
}

void CoverShootStartPopup::OnPhotoClick(Card card) {
  if (curSelectItem) curSelectItem->SetSelect(false);
  curSelectItem = card;
  CovershootRecordData::Instance().SelectCoverIndex = card->PhotoIndex();
  CovershootRecordData::Instance().SelectTheme = Brisel::GameLocalization::Get(card->ItemThemeID());
  QbFlurry::LogEvent("CoverShoot_GetReady_PopUp_Open");
  Brisel::ZunaMainController::ShowPopup(GameContestData::ChooseScenePopPrefabsPath, Quillo::IModalMaskType::Masked, {});
}

void CoverShootStartPopup::OnClickReadyButton() {
  if (!curSelectItem) return;
  m_SelectedSingal->Dispatch(curSelectItem->PhotoIndex(), curSelectItem->NeedLockState());
  StartRoutine(Close());
}

// The studio comes into sight.
Routine CoverShootStartPopup::Close() {
  const TouchLock lock;
  HideBubble(m_Talk);
  const Engine::Ref<Engine::CanvasGroup> all = Get<Engine::CanvasGroup>();
  Engine::Tween::Value(*this, 1, 0, 0.5f, [all](float alpha) { all->alpha = alpha; });
  co_await Seconds(0.2f);
  QbAction::MoveLocalX(m_Bottom, 0, 0.3f, Ease::Linear);
  co_await Seconds(0.3f);
  Object().SetActive(false);
}

void CoverShootStartPopup::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("m_Before", m_Before)("m_Talk", m_Talk)("m_Bottom", m_Bottom)("allItems", allItems);
}

}  // namespace Game
