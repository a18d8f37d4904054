#include "game/dressup/GameThreeGirlCameraControl.h"

#include "engine/render/Camera.h"
#include "engine/wiring/Injector.h"
#include "framework/TouchLock.h"
#include "framework/ZunaMainController.h"
#include "framework/analytics/QbFlurry.h"
#include "framework/load/ZunaLoad.h"
#include "framework/util/QbAction.h"
#include "game/dressup/DressupSignals.h"
#include "game/dressup/DressupView.h"
#include "game/dressup/GameDressupSceneManage.h"
#include "game/guide/GuideData.h"

namespace Game {

using Brisel::QbAction;
using Brisel::ZunaMainController;
using Engine::Ease;
using Engine::Routine;
using Engine::Seconds;
using Engine::Tween;
using Engine::Vector3;

namespace {

constexpr float Step = 0.5f;  // seconds

// Where each girl goes when the first, second or third is chosen.
constexpr float TargetX[3][3] = {{0.14f, 2.67f, 3.6f}, {-3.45f, 0.14f, 2.86f}, {-4.47f, -3.6f, 0.14f}};
constexpr float LineUpAngles[] = {15, 0, -15};

Engine::Transform& Eye() { return ZunaMainController::MainCamera()->GetTransform(); }

void MoveEye(const Vector3& place, const Vector3& angles) {
  Tween::RotateLocal(Eye(), angles, Step).Ease(Ease::OutQuad);
  Tween::MoveLocal(Eye(), place, Step).Ease(Ease::OutQuad);
}

void Slide(const GameThreeGirlCameraControl::Object& button, float x) {
  if (button) QbAction::MoveLocalX(button, x, 0.2f, Ease::Linear);
}

bool GuideOver() { return GuideData::Instance().GuideOver(); }

}  // namespace

void GameThreeGirlCameraControl::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(cameraFinishSignal, needCameraSignal);
}

void GameThreeGirlCameraControl::WhenStarted() {
  GameView::WhenStarted();
  OriRotation = Eye().LocalAngles();
  sceneManage = Get<GameDressupSceneManage>();
  if (!GuideOver()) m_RandomButton->SetActive(false);
}

void GameThreeGirlCameraControl::WhenDestroyed() {
  GameView::WhenDestroyed();
  HideSelectEffect();
}

void GameThreeGirlCameraControl::AddListeners() {
  GameView::AddListeners();
  needCameraSignal->Add(this, &GameThreeGirlCameraControl::ResetCharacterPos);
}

void GameThreeGirlCameraControl::RemoveListeners() {
  needCameraSignal->Remove(this, &GameThreeGirlCameraControl::ResetCharacterPos);
  GameView::RemoveListeners();
}

// A new player has found the first shop, and a girl to dress.
void GameThreeGirlCameraControl::NoteFirstSteps(int chosen) const {
  GuideData& guide = GuideData::Instance();
  if (guide.GuideOver()) return;
  const Brisel::ZunaSceneID scene = sceneManage->SceneID();
  if (scene == Brisel::ZunaSceneID::DressupPopShop && guide.CurGuide() == 0) guide.SetCurGuide(1);
  Brisel::QbFlurry::LogEvent(
      "FirstTimeFlow_4a_DUCharacter_Selected",
      {{Brisel::QbFlurry::GetFlurrySceneName(scene), std::to_string(chosen + 1) + " of character selected"}});
}

Routine GameThreeGirlCameraControl::BringForward(int chosen) {
  const Brisel::TouchLock lock;
  const auto& girls = sceneManage->Roles();
  const auto& girl = girls[static_cast<std::size_t>(chosen)];
  m_Chosen = chosen;
  m_FarCameraPos = Eye().LocalPosition();
  for (std::size_t i = 0; i < girls.size(); ++i) OriPos[i] = girls[i]->GetTransform().LocalPosition();
  NoteFirstSteps(chosen);
  sceneManage->View()->canDrag = false;
  ShowButtons(false);

  constexpr float TurnTime = 0.6f;
  for (std::size_t i = 0; i < girls.size(); ++i) Tween::RotateLocal(girls[i], {0, LineUpAngles[i], 0}, TurnTime);
  co_await Seconds(TurnTime);

  CharOriRotation = {0, LineUpAngles[chosen], 0};
  Tween::RotateLocal(girl, {}, Step);
  for (std::size_t i = 0; i < girls.size(); ++i)
    Tween::MoveLocal(girls[i], {TargetX[chosen][i], 0, 0}, Step).Ease(Ease::OutQuad);
  co_await Seconds(Step);

  ShowSelectEffect(*girl);
  MoveEye({-0.421f, 1.44f, 3.61f}, {9, -180, 0});
  co_await Seconds(Step);
  cameraFinishSignal->Dispatch(girl);
  sceneManage->ShowCrossPromo(true);
}

Routine GameThreeGirlCameraControl::BringBack() {
  const Brisel::TouchLock lock;
  const auto& girls = sceneManage->Roles();
  HideSelectEffect();
  MoveEye(m_FarCameraPos, OriRotation);
  co_await Seconds(Step);

  for (std::size_t i = 0; i < girls.size(); ++i) Tween::MoveLocal(girls[i], OriPos[i], Step).Ease(Ease::OutQuad);
  Tween::RotateLocal(girls[static_cast<std::size_t>(m_Chosen)], CharOriRotation, Step);
  co_await Seconds(Step);

  sceneManage->View()->canDrag = true;
  m_NextButton->SetActive(true);
  ShowButtons(true);
  sceneManage->WaitForChoice();
  sceneManage->OfferInterstitial();
}

// The way on waits below the screen's edge until the first girl was dressed.
void GameThreeGirlCameraControl::ShowButtons(bool show) {
  Slide(m_HomeButton, show ? 68 : -72);
  Slide(m_RandomButton, show ? 68 : -72);
  Slide(m_NextButton, show ? -68 : 72);
}

void GameThreeGirlCameraControl::ShowSelectEffect(const Brisel::ZunaRoleEntity& girl) {
  HideSelectEffect();
  m_SelectEffect = Brisel::ZunaLoad::InstantiateOrCreate("RoleEffect", &girl.GetTransform());
  m_SelectEffect->GetTransform().SetLocalPosition({-0.025f, 0, -0.398f});
}

void GameThreeGirlCameraControl::HideSelectEffect() {
  if (m_SelectEffect) m_SelectEffect->Destroy();
  m_SelectEffect = nullptr;
}

void GameThreeGirlCameraControl::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("m_HomeButton", m_HomeButton)("m_RandomButton", m_RandomButton)("m_NextButton", m_NextButton);
}

}  // namespace Game
