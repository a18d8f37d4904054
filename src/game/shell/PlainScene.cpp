/*
 * Stands three girls in a row and lets one come to the front and go back. Once loading is finished
 * the girls greet while the scene already waits for a choice; a choice starts ComeForward and a
 * return starts GoBack. These two undo each other's moves of girls, camera and buttons, and set
 * m_CurSceneStatus only when the moves are over.
 */
#include "game/shell/PlainScene.h"

#include "engine/render/Camera.h"
#include "framework/TouchLock.h"
#include "framework/ZunaMainController.h"
#include "framework/animation/QbCharacterAnimation.h"
#include "framework/util/QbAction.h"
#include "game/shell/CoverPageData.h"

namespace Game {

using Brisel::QbAction;
using Brisel::TouchLock;
using Engine::Routine;

namespace {

// Girls and camera share this time, and both routines wait exactly as long.
constexpr float MoveTime = 0.5f;
constexpr float Line = 0.7f, Aside = 2.4f;  // between two girls
constexpr float Far = 3.9f, Near = 3.2f;    // the camera

}  // namespace

void PlainScene::initCharacter() {
  GameLineUpSceneBase::initCharacter();
  std::vector<Girl> girls;
  for (std::size_t i = 0; i < m_Roles.size(); ++i) {
    // Puts the first three at x = -0.7, 0 and 0.7, the places to which GoBack returns them.
    m_Roles[i]->GetTransform().SetLocalPosition({Line * (static_cast<float>(i) - 1), 0, 0});
    // Counted from one: the first girl gets "contest_player01_animator".
    m_Roles[i]->Animation()->SetAnimatorController("contest_player0" + std::to_string(i + 1) + "_animator");
    m_Roles[i]->Object().SetActive(true);
    m_Roles[i]->Animation()->Play("com_standby");
    girls.push_back(&m_Roles[i]->Object());
  }
  LineUp(girls);
}

void PlainScene::OnLoadingFinished() {
  GameLineUpSceneBase::OnLoadingFinished();
  WaitForChoice();
  ShowTapHint();
  StartRoutine(Greet());
}

Routine PlainScene::Greet() {
  // The first entry of Poses must hold a clip for each role, in the order of m_Roles.
  const auto& hello = CoverPageData::Instance().Poses.front();
  for (std::size_t i = 0; i < m_Roles.size(); ++i) m_Roles[i]->Animation()->Play(hello[i]);
  // The first girl's clip sets the time for all; the others go to standby with her, whatever the
  // length of their own clips.
  co_await Engine::Seconds(m_Roles.front()->Animation()->GetAnimatinClipLength(hello.front()));
  for (const Role& role : m_Roles) role->Animation()->Play("com_standby");
}

void PlainScene::OnGirlChosen(int index) { StartRoutine(ComeForward(index)); }
void PlainScene::OnReturnToLineUp() { StartRoutine(GoBack()); }

Routine PlainScene::ComeForward(int index) {
  // Lives in the routine, so the lock lasts over the wait until the routine ends.
  const TouchLock lock;
  MoveButton(m_MapButton, -72);
  // The chosen girl lands at 0 and the others at multiples of 2.4 from her. For index 0 the places
  // are 0, 2.4 and 4.8; for index 1 they are -2.4, 0 and 2.4.
  for (int i = 0; i < 3; ++i)
    QbAction::MoveLocalX(&m_Roles[static_cast<std::size_t>(i)]->Object(), Aside * static_cast<float>(i - index),
                         MoveTime, Engine::Ease::OutQuad);
  QbAction::MoveLocalZ(&Brisel::ZunaMainController::MainCamera()->Object(), Near, MoveTime, Engine::Ease::OutQuad);
  co_await Engine::Seconds(MoveTime);
  MoveButton(m_Return, 68);
  m_CurSceneStatus = GenericSceneStatus::Normal;
}

Routine PlainScene::GoBack() {
  const TouchLock lock;
  NoteReturn();
  MoveButton(m_Return, -72);
  for (int i = 0; i < 3; ++i)
    QbAction::MoveLocalX(&m_Roles[static_cast<std::size_t>(i)]->Object(), Line * static_cast<float>(i - 1), MoveTime,
                         Engine::Ease::OutQuad);
  QbAction::MoveLocalZ(&Brisel::ZunaMainController::MainCamera()->Object(), Far, MoveTime, Engine::Ease::OutQuad);
  co_await Engine::Seconds(MoveTime);
  // This slide may outlast the lock, but MoveButton keeps the button disabled until it has
  // arrived.
  MoveButton(m_MapButton, 68);
  m_CurSceneStatus = GenericSceneStatus::SelectCharacter;
  WaitForChoice();
  OfferInterstitial();
}

void PlainScene::Fields(Engine::Archive& fields) {
  GameLineUpSceneBase::Fields(fields);
  fields("m_Return", m_Return);
}

}  // namespace Game
