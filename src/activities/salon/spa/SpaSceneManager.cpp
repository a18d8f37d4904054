/*
 * Runs the spa between two states: the line-up, where a girl is chosen, and the treatment of the
 * one in front. MoveCharacter leads from the first to the second and SendBack returns, both in
 * stages of MoveTime and under a TouchLock. Flags shared through SpaData say whether a choice is
 * open, whether dragging is allowed and whether one girl is finished. Positions in the row come
 * from Places, whose rows must follow the order of m_CharacterControl.
 */
#include "activities/salon/spa/SpaSceneManager.h"

#include "activities/salon/spa/GameSpaNozzleItemView.h"
#include "activities/salon/spa/SpaCategoryControl.h"
#include "activities/salon/spa/SpaCharacterControl.h"
#include "activities/salon/spa/SpaData.h"
#include "activities/salon/spa/SpaNosestripControl.h"
#include "activities/salon/spa/SpaPlantControl.h"
#include "characters/paint/ZunaMakeupPaintKit.h"
#include "engine/canvas/PointerInput.h"
#include "engine/render/Camera.h"
#include "framework/TouchLock.h"
#include "framework/ZunaMainController.h"
#include "framework/animation/QbCharacterAnimation.h"
#include "framework/util/QbAction.h"
#include "game/shell/GameRoleID.h"

namespace Game {

using Brisel::TouchLock;
using Brisel::ZunaMainController;
using Engine::Ease;
using Engine::Seconds;
using Engine::Tween;
using Engine::Vector3;

namespace {

constexpr float MoveTime = 0.5f;
constexpr Vector3 farPos = {0.28f, 1.29f, 1.53f}, camPos = {0.28f, 1.2f, 0.87f};
constexpr float PanelIn = -92, PanelOut = 85;

struct Place {
  GameRoleID girl;
  const char* name;
  float x;
  float turn;
  // Indexed by the chosen girl, not by this one. The chosen one stands at 0.28, the x of camPos:
  // for index 1 the three stand at -0.86, 0.28 and 1.29.
  float xWhile[3];  // each of the girls is treated
};
constexpr Place Places[] = {{GameRoleID::Zov, "001", -0.13f, 15, {0.28f, -0.86f, -1.28f}},
                            {GameRoleID::Zuna, "002", 0.28f, 0, {1.26f, 0.28f, -0.87f}},
                            {GameRoleID::Vovez, "003", 0.7f, -15, {1.68f, 1.29f, 0.28f}}};
constexpr float Ground = -0.338f, Depth = 0.202f;

SpaData& Data() { return SpaData::Instance(); }

}  // namespace

void SpaSceneManager::initScene() {
  GameLineUpSceneBase::initScene();
  // The setting belongs to the pointers and not to this scene, so PlayEnd switches it on again.
  Engine::ThePointers().SetMultiTouch(false);
  Data().canDrag = false;
  Data().isSelectionStatus = true;
  Data().isOneFinished = false;
}

void SpaSceneManager::initCharacter() {
  GameLineUpSceneBase::initCharacter();
  std::vector<Girl> girls;
  for (std::size_t i = 0; i < m_CharacterControl.size(); ++i) {
    // Places has three rows, so a fourth control would read past its end.
    const Place& place = Places[i];
    SpaCharacterControl& girl = *m_CharacterControl[i];
    girl.oriEulerAngles = {0, place.turn, 0};
    girl.Init({place.x, Ground, Depth}, place.name, place.girl);
    girls.push_back(&girl.Character()->Object());
  }
  // A loop of its own, as each call is handed the first control, and by now Init has run for all
  // of them.
  for (const auto& girl : m_CharacterControl) girl->InitSpaPaintTextures(*m_CharacterControl.front());
  LineUp(girls);
}

void SpaSceneManager::OnLoadingFinished() {
  GameLineUpSceneBase::OnLoadingFinished();
  WaitForChoice();
  ShowTapHint();
}

void SpaSceneManager::PlayEnd() {
  Engine::ThePointers().SetMultiTouch(true);
  GameLineUpSceneBase::PlayEnd();
  for (const auto& girl : m_CharacterControl) girl->Clear();
}

void SpaSceneManager::OnButtonClickWithButtonId(const Button& button, Brisel::ZunaUIButtonID buttonID) {
  GameLineUpSceneBase::OnButtonClickWithButtonId(button, buttonID);
  if (buttonID == Brisel::ZunaUIButtonID::Common_Complete)
    ZunaMainController::EnterScene(IsDetour() ? BackSceneID : Brisel::ZunaSceneID::MakeupEyes);
}

void SpaSceneManager::MoveCamera(const Vector3& pos, float turn) const {
  const auto camera = ZunaMainController::MainCamera();
  Tween::RotateLocal(camera, {5.5f, turn, 0}, MoveTime).Ease(Ease::OutQuad);
  Tween::MoveLocal(camera, pos, MoveTime).Ease(Ease::OutQuad);
}

void SpaSceneManager::Slide(float x) { Tween::MoveLocalX(bg_Category, x, MoveTime).Ease(Ease::OutQuad); }

void SpaSceneManager::OnGirlChosen(int index) { StartRoutine(MoveCharacter(static_cast<std::size_t>(index))); }

Engine::Routine SpaSceneManager::MoveCharacter(std::size_t index) {
  // A local of the routine lives through its waits, so the lock is held for all 1.5 seconds and
  // goes when the routine ends.
  const TouchLock lock;
  curIndex = index;
  Data().isSelectionStatus = false;
  Data().m_CharacterControl = m_CharacterControl[index];
  if (Data().isOneFinished) MoveButton(nextButton, 72);
  MoveButton(m_MapButton, -72);
  for (std::size_t i = 0; i < m_CharacterControl.size(); ++i)
    Tween::MoveLocalX(m_CharacterControl[i]->Character(), Places[i].xWhile[index], MoveTime).Ease(Ease::OutQuad);
  // Her turn in the row, such as 15 for the first, goes to zero; SendBack restores it from
  // oriEulerAngles.
  Tween::RotateLocal(m_CharacterControl[index]->Character(), {}, MoveTime).Ease(Ease::OutQuad);
  co_await Seconds(MoveTime);
  MoveCamera(camPos, -177);
  co_await Seconds(MoveTime);
  m_CurSceneStatus = GenericSceneStatus::Normal;
  Slide(PanelIn);
  co_await Seconds(MoveTime);
  // Dragging waits until the panel is in and she stands before the camera.
  Data().canDrag = true;
  m_UIControl->InitCategory();
  MoveButton(backButton, 68);
}

void SpaSceneManager::OnReturnToLineUp() { StartRoutine(SendBack()); }

Engine::Routine SpaSceneManager::SendBack() {
  const TouchLock lock;
  NoteReturn();
  SpaCharacterControl& girl = *m_CharacterControl[curIndex];
  // The treatment is cleared away before the first wait, so none of it goes on while the camera
  // draws back.
  m_UIControl->Forget();
  m_PlantControl->Nozzle()->Hide(nullptr);
  SpaNosestripControl::StopHints();
  m_PlantControl->Empty();
  Data().canDrag = false;
  girl.DetailPaintKit()->Reset();
  girl.HidePimpleGuide();
  girl.HidePouchGuide();
  girl.SetEyeOpenEnable(true);
  MoveButton(backButton, -72);
  Slide(PanelOut);
  co_await Seconds(MoveTime);

  // From here the stages of MoveCharacter run backwards: the panel has gone, then comes the
  // camera, then the girls.
  for (const auto& each : m_CharacterControl) each->Character()->Animation()->Play(Data().CA_Spa_Standby);
  MoveCamera(farPos, -180);
  co_await Seconds(MoveTime);

  for (std::size_t i = 0; i < m_CharacterControl.size(); ++i)
    Tween::MoveLocalX(m_CharacterControl[i]->Character(), Places[i].x, MoveTime).Ease(Ease::OutQuad);
  Tween::RotateLocal(girl.Character(), girl.oriEulerAngles, MoveTime).Ease(Ease::OutQuad);
  co_await Seconds(MoveTime);

  Data().isSelectionStatus = true;
  MoveButton(m_MapButton, 68);
  // The flag may have changed since MoveCharacter tested it: after the first finished girl the
  // button comes in here without having been sent out before.
  if (Data().isOneFinished) MoveButton(nextButton, -68);
  m_CurSceneStatus = GenericSceneStatus::SelectCharacter;
  WaitForChoice();
  OfferInterstitial();
}

void SpaSceneManager::Fields(Engine::Archive& fields) {
  GameLineUpSceneBase::Fields(fields);
  fields("m_CharacterControl", m_CharacterControl)("bg_Category", bg_Category)("m_UIControl", m_UIControl);
  fields("m_PlantControl", m_PlantControl)("backButton", backButton)("nextButton", nextButton);
}

}  // namespace Game
