/*
 * Draws a curtain over the screen before a scene change and opens it afterwards, by starting timed
 * moves on two mirrored halves, their patches and a logo. WhenCreated parks the pieces outside,
 * TransitionInAsync brings them in, and TransitionOutAsync sends them back. The routines wait a
 * number of seconds beside the moves and do not ask whether these have ended, so a changed
 * duration needs its wait changed too.
 */
#include "game/shell/GameLoadingAnim.h"

#include "engine/canvas/Canvas.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/util/QbAction.h"
#include "framework/util/QbTransformExtensions.h"

namespace Game {

using Brisel::QbAction;
using Brisel::QbPosition;
using Engine::Ease;
using Engine::Routine;
using Engine::Seconds;

namespace {

// Of the left half of the curtain and its patch; the right ones mirror them.
constexpr float PanelOutside = -700, PatchHidden = -700, PatchOutside = -532, PatchInside = 165;
constexpr float LogoOutside = 800;
// Shared by the moves of the curtain, the wait before m_Loading appears and the last wait of the
// way out.
constexpr float PanelTime = 0.65f;

const Engine::Ref<Engine::GameObject> ObjectOf(const Engine::Ref<Engine::Transform>& transform) {
  return &transform->Object();
}

}  // namespace

void GameLoadingAnim::WhenCreated() {
  ZunaSceneTransitionBase::WhenCreated();
  // The patches start further out than the -532 from which TransitionInAsync slides them.
  Put(PanelOutside, PatchHidden);
  QbPosition::SetLocal_Y(m_Logo, LogoOutside);
  m_Loading->SetActive(false);
  FitToScreen();
}

// The halves meet in the middle of any screen.
void GameLoadingAnim::FitToScreen() {
  // A half is parked at 700 units, and its parent is scaled so that this equals half the canvas. A
  // canvas 2100 wide gives 1050 / 700 = 1.5.
  const float half = GetAbove<Engine::Canvas>()->Size().x / 2;
  for (const auto& panel : {m_LeftBgTrans, m_RightBgTrans})
    panel->Parent()->SetLocalScale({half / -PanelOutside, 1, 1});
}

void GameLoadingAnim::Put(float panel, float patch) {
  QbPosition::SetLocal_X(m_LeftBgTrans, panel);
  QbPosition::SetLocal_X(m_RightBgTrans, -panel);
  QbPosition::SetLocal_X(m_LeftDecTrans, patch);
  QbPosition::SetLocal_X(m_RightDecTrans, -patch);
}

// Only starts the four moves; the caller has to wait PanelTime itself.
void GameLoadingAnim::Move(float panel, float patch, Ease ease) {
  QbAction::MoveLocalX(ObjectOf(m_LeftBgTrans), panel, PanelTime, ease);
  QbAction::MoveLocalX(ObjectOf(m_RightBgTrans), -panel, PanelTime, ease);
  QbAction::MoveLocalX(ObjectOf(m_LeftDecTrans), patch, PanelTime, ease);
  QbAction::MoveLocalX(ObjectOf(m_RightDecTrans), -patch, PanelTime, ease);
}

Routine GameLoadingAnim::TransitionInAsync() {
  co_await Engine::EndOfFrame();
  Brisel::ZunaAudio::PlaySound("menu_slide_in", false);
  Put(PanelOutside, PatchOutside);
  Move(0, PatchInside, Ease::OutQuad);
  // Runs beside this routine: m_Loading comes on after 0.65 seconds, while the logo is under way
  // from 0.3 to 1.1.
  StartRoutine(ShowLoadingWhenClosed());
  co_await Seconds(0.3f);
  QbAction::MoveLocalY(ObjectOf(m_Logo), m_LogoTargetY, 0.8f, Ease::OutBack);
  co_await Seconds(0.8f);
}

Routine GameLoadingAnim::ShowLoadingWhenClosed() {
  co_await Seconds(PanelTime);
  m_Loading->SetActive(true);
}

// A new scene does much in its first pictures. They pass while nothing moves.
Routine GameLoadingAnim::TransitionOutAsync() {
  m_Loading->SetActive(false);
  for (int i = 0; i < 3; ++i) co_await Engine::NextFrame();
  QbAction::MoveLocalY(ObjectOf(m_Logo), LogoOutside, 0.5f, Ease::InBack);
  // The logo has 0.2 seconds left when the halves begin to part, so the way out takes 0.3 + 0.65 =
  // 0.95 seconds after the three frames.
  co_await Seconds(0.3f);
  Brisel::ZunaAudio::PlaySound("menu_slide_out", false);
  Move(PanelOutside, PatchOutside, Ease::InQuad);
  co_await Seconds(PanelTime);
}

void GameLoadingAnim::Fields(Engine::Archive& fields) {
  ZunaSceneTransitionBase::Fields(fields);
  fields("m_LeftBgTrans", m_LeftBgTrans)("m_RightBgTrans", m_RightBgTrans)("m_LeftDecTrans", m_LeftDecTrans);
  fields("m_RightDecTrans", m_RightDecTrans)("m_Logo", m_Logo)("m_Loading", m_Loading);
  fields("m_LogoTargetY", m_LogoTargetY);
}

}  // namespace Game
