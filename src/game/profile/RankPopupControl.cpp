/*
 * Flies the rank list in, rides to the player's row and flies it out again. It starts shrunk and
 * hidden; OpenRank notes whether the player has climbed, prepares the rows and starts the flight,
 * and OnShow takes over when that has ended. Closing comes from the close button or the back
 * button, and both lead to CloseBtnClick, which sends the closed signal after the flight out.
 */
#include "game/profile/RankPopupControl.h"

#include <algorithm>

#include "engine/canvas/GridLayout.h"
#include "engine/canvas/ScrollView.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/wiring/Injector.h"
#include "framework/ZunaMainController.h"
#include "framework/analytics/QbFlurry.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/audio/ZunaAudioID.h"
#include "framework/buttons/ButtonSignals.h"
#include "framework/buttons/ZunaUINormalButton.h"
#include "framework/load/ZunaLoad.h"
#include "framework/popups/PopupSignals.h"
#include "framework/util/QbAction.h"
#include "game/guide/GuideData.h"
#include "game/profile/RankInfoData.h"
#include "game/profile/RankItemControl.h"
#include "kernel/services/IBackButtonService.h"

namespace Game {

using Brisel::QbFlurry;
using Brisel::ZunaMainController;
using Engine::Ease;
using Engine::Tween;

void RankPopupControl::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(popupClosedSignal, uiButtonClickSignal, backButtonService);
}

void RankPopupControl::AddListeners() {
  GameView::AddListeners();
  uiButtonClickSignal->Add(this, &RankPopupControl::OnUIButtonClick);
}

void RankPopupControl::RemoveListeners() {
  uiButtonClickSignal->Remove(this, &RankPopupControl::OnUIButtonClick);
  GameView::RemoveListeners();
}

// The back button is listened to from enabling to disabling, so a disabled popup does not take it
// from others.
void RankPopupControl::WhenEnabled() {
  GameView::WhenEnabled();
  SubscribeToBackButtonEvent();
}
void RankPopupControl::WhenDisabled() {
  UnSubscribeFromBackButtonEvent();
  GameView::WhenDisabled();
}
void RankPopupControl::SubscribeToBackButtonEvent() {
  if (backButtonService) backButtonService->AddListener(Engine::Ref(this));
}
void RankPopupControl::UnSubscribeFromBackButtonEvent() {
  if (backButtonService) backButtonService->RemoveListener(Engine::Ref(this));
}

void RankPopupControl::WhenStarted() {
  GameView::WhenStarted();
  Init();
}

void RankPopupControl::Init() {
  // Read before ShowPopup first moves the panel away, since this is where each flight in has to
  // end.
  startPostion = m_ScaleParent->GetTransform().LocalPosition();
  m_ScaleParent->GetTransform().SetLocalScale({});
  Object().SetActive(false);
}

void RankPopupControl::OpenRank() {
  // A second call while it is open would log again and start the flight anew.
  if (Object().IsActiveSelf()) return;
  Object().SetActive(true);
  const auto ranks = RankInfoData::Instacne();
  // A smaller place is a better one: from 20 to 12 is a climb. It has to be worked out before
  // ResetLastRank makes the two equal, and is kept for OnShow, which comes later.
  RankUp = ranks->CurRankLevel() < ranks->LastRank();
  if (RankUp) QbFlurry::LogEvent("Ranking_Reached", {{"Rank", ranks->CurRankLevel() + 1}});
  ranks->ResetLastRank();
  if (!GuideData::Instance().GuideOver()) QbFlurry::LogEvent("FirstTimeFlow_12_Rank_PoppUp_Open");
  InitRankItemList();
  // A ride from an earlier opening may still be moving the grid and would pull it away from the
  // top.
  Tween::Cancel(grid);
  grid->SetLocalPosition({});  // from the best ones; further up the list would be empty
  // No scrolling by hand during the flight and the ride; OnShow allows it again at the end.
  mRankScroll->SetEnabled(false);
  ShowPopup();
}

void RankPopupControl::InitRankItemList() {
  if (std::exchange(haveInit, true)) return;
  int rank = 0;
  for (const CharacterData& row : RankInfoData::Instacne()->CharacterIncludeMeDatas())
    Brisel::ZunaLoad::Instantiate<RankItemControl>(m_Row, grid)->SetData(row, ++rank);
  grid->Get<Engine::GridLayout>()->Apply();
}

void RankPopupControl::ShowPopup() {
  // The start is a world position, as startPos is another object, but the end is local to the
  // panel's parent.
  m_ScaleParent->GetTransform().SetPosition(startPos->GetTransform().Position());
  m_ScaleParent->GetTransform().SetLocalScale({});
  Tween::MoveLocal(m_ScaleParent, startPostion, mNormalAniTime).Ease(Ease::OutBack).Unscaled();
  Tween::Scale(m_ScaleParent, {1, 1, 1}, mNormalAniTime).Ease(Ease::OutBack).Unscaled().Then([this] { OnShow(); });
}

// The ride to the player's own row shows how far it has come.
void RankPopupControl::OnShow() {
  if (RankUp) {
    fireworkEffect->Play();
    Brisel::ZunaAudio::PlaySound(ZunaAudioID::Contest_Fireworks, false);
  }
  const float view = mRankScroll->Viewport().Size().y, row = grid->Get<Engine::GridLayout>()->cellSize.y;
  // Puts the middle of the player's row in the middle of the view. With rows of 100 and a view of
  // 600, place 49 gives 4950 - 300 = 4650.
  const float mine = row * (static_cast<float>(RankInfoData::Instacne()->CurRankLevel()) + 0.5f) - view * 0.5f;
  // Keeps the ride within the list. In a grid 10000 high, place 0 gives -250 and becomes 0, and
  // place 99 gives 9650 and becomes 9400. The inner max is for a list shorter than the view, where
  // clamp would otherwise get an upper bound below the lower.
  const float end = std::clamp(mine, 0.f, std::max(0.f, grid->Size().y - view));
  Tween::MoveLocalY(grid, end, 1).Then([this] { mRankScroll->SetEnabled(true); });
}

void RankPopupControl::CloseBtnClick() {
  if (m_Closing) return;
  // Both the mark that it is closing, which turns away a second press, and a touch lock held until
  // the flight is over.
  m_Closing.emplace();
  // A flight in that is still under way would work against the one out.
  Tween::Cancel(m_ScaleParent);
  Tween::Move(m_ScaleParent, startPos->GetTransform().Position(), mNormalAniTime).Ease(Ease::InBack).Unscaled();
  Tween::Scale(m_ScaleParent, {}, mNormalAniTime).Ease(Ease::InBack).Unscaled().Then([this] {
    // Unlocked and hidden first, so whoever hears the signal finds the popup already closed.
    m_Closing.reset();
    Object().SetActive(false);
    popupClosedSignal->Dispatch(m_PopupKey);
  });
}

// The signal tells which button was clicked, and the id decides. Clicks while the popup is hidden,
// and buttons that use no id, are passed over.
void RankPopupControl::OnUIButtonClick(Engine::Ref<Brisel::ZunaUINormalButton> button) {
  if (Object().IsActive() && button->UseButtonID()) OnButtonClickWithButtonId(button->ButtonID());
}

void RankPopupControl::OnButtonClickWithButtonId(Brisel::ZunaUIButtonID buttonID) {
  if (buttonID == Brisel::ZunaUIButtonID::Popup_Close) CloseBtnClick();
}

// True even when touch is off or another popup is showing and nothing closes here.
bool RankPopupControl::OnBackButtonPress() {
  if (ZunaMainController::TouchEnable() && !ZunaMainController::isPopupShowing()) CloseBtnClick();
  return true;
}

void RankPopupControl::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("startPos", startPos)("grid", grid)("m_Row", m_Row)("mRankScroll", mRankScroll);
  fields("fireworkEffect", fireworkEffect)("m_ScaleParent", m_ScaleParent)("mNormalAniTime", mNormalAniTime);
  fields("m_PopupKey", m_PopupKey);
}

}  // namespace Game
