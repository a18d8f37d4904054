#include "activities/salon/makeup/GameMakeupFaceAndEyeSceneManage.h"

#include "activities/salon/makeup/FaceCamera.h"
#include "activities/salon/makeup/MakeupGestureControl.h"
#include "activities/salon/makeup/MakeupGuideControl.h"
#include "activities/salon/makeup/ZunaMakeupCategoryButton.h"
#include "activities/salon/makeup/ZunaMakeupControl.h"
#include "activities/salon/makeup/ZunaMakeupItemButton.h"
#include "characters/dress/ZunaRoleControl.h"
#include "engine/canvas/PointerInput.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Tween.h"
#include "engine/render/Camera.h"
#include "engine/routine/Scheduler.h"
#include "engine/wiring/Injector.h"
#include "framework/TouchLock.h"
#include "framework/ZunaMainController.h"
#include "framework/animation/QbCharacterAnimation.h"
#include "framework/util/QbCollider.h"
#include "game/profile/GameCenterData.h"
#include "game/shell/GameGlobalData.h"

namespace Game {

using Brisel::TouchLock;
using Brisel::ZunaMainController;
using Brisel::ZunaRoleRendererID;
using Brisel::ZunaSceneID;
using Engine::Ref;
using Engine::Routine;
using Engine::Seconds;
using Engine::Tween;
using Engine::Vector3;
using Category = Brisel::ZunaMakeupCategory;

namespace {

constexpr const char* Standby = "face_standby";
constexpr Vector3 Places[] = {{-0.5f, 0, 0}, {0, 0, 0}, {0.5f, 0, 0}};
constexpr float Turns[] = {13, 0, -13};

bool IsPaintedOnLids(Category category) { return category == Category::Eyeline || category == Category::Eyeshadow; }

}  // namespace

void GameMakeupFaceAndEyeSceneManage::Wire(Engine::Injector& from) {
  GameLineUpSceneBase::Wire(from);
  from.Into(m_DownSingal, dragGestureSignal, pinchGestureSignal, makeupCategoryBtnClickSignal,
            makeupItemBtnStartDragSignal, zunaMakePaintEndSignal);
}

void GameMakeupFaceAndEyeSceneManage::AddListeners() {
  GameLineUpSceneBase::AddListeners();
  m_DownSingal->Add(this, &GameMakeupFaceAndEyeSceneManage::OnSceneDown);
  dragGestureSignal->Add(this, &GameMakeupFaceAndEyeSceneManage::OnSceneDrag);
  pinchGestureSignal->Add(this, &GameMakeupFaceAndEyeSceneManage::OnScenePinch);
  makeupCategoryBtnClickSignal->Add(this, &GameMakeupFaceAndEyeSceneManage::OnMakeupCategoryClick);
  makeupItemBtnStartDragSignal->Add(this, &GameMakeupFaceAndEyeSceneManage::OnMakeupItemStartDrag);
  zunaMakePaintEndSignal->Add(this, &GameMakeupFaceAndEyeSceneManage::OnItemEndDrag);
}

void GameMakeupFaceAndEyeSceneManage::RemoveListeners() {
  m_DownSingal->Remove(this, &GameMakeupFaceAndEyeSceneManage::OnSceneDown);
  dragGestureSignal->Remove(this, &GameMakeupFaceAndEyeSceneManage::OnSceneDrag);
  pinchGestureSignal->Remove(this, &GameMakeupFaceAndEyeSceneManage::OnScenePinch);
  makeupCategoryBtnClickSignal->Remove(this, &GameMakeupFaceAndEyeSceneManage::OnMakeupCategoryClick);
  makeupItemBtnStartDragSignal->Remove(this, &GameMakeupFaceAndEyeSceneManage::OnMakeupItemStartDrag);
  zunaMakePaintEndSignal->Remove(this, &GameMakeupFaceAndEyeSceneManage::OnItemEndDrag);
  if (m_MakeupControl) m_MakeupControl->OnPaintCallback = nullptr;
  GameLineUpSceneBase::RemoveListeners();
}

void GameMakeupFaceAndEyeSceneManage::initScene() {
  GameLineUpSceneBase::initScene();
  FaceCamera::Place().SetPosition(CameraPosChar);
  Engine::ThePointers().SetMultiTouch(false);
  m_MakeupControl = Get<Brisel::ZunaMakeupControl>();
  m_MakeupControl->OnPaintCallback = [](const std::string& item) {
    GameCenterData::Instance().SetMakeUpAchievements(item);
  };
}

void GameMakeupFaceAndEyeSceneManage::initCharacter() {
  GameLineUpSceneBase::initCharacter();
  m_HeadDetailLayer = m_HeadUV2 = Engine::Texture::Create(512, 512);
  std::vector<Girl> girls;
  for (std::size_t i = 0; i < m_Roles.size(); ++i) {
    const Role& role = m_Roles[i];
    curAniDataList.push_back(Engine::Make<MakeupAnimationData>());
    role->Object().SetActive(true);
    role->GetTransform().SetLocalPosition(Places[i]);
    role->GetTransform().SetAngles({0, Turns[i], 0});
    for (const auto& renderer : role->GetAllBelow<Engine::SkinnedMeshRenderer>()) {
      if (renderer->ObjectName().find("glasses") == std::string::npos) continue;
      renderer->SetEnabled(false);
      HideArray.push_back(renderer);
    }
    const auto& animation = role->Animation();
    animation->SetAnimationData(curAniDataList.back());
    animation->SetAnimatorController("Makeup_animator");
    animation->SetAutoSwithEnable(true);
    animation->SetCrossEnable(true);
    animation->Play(Standby);
    Clean(role);
    girls.push_back(&role->Object());
  }
  LineUp(girls);
}

void GameMakeupFaceAndEyeSceneManage::OnLoadingFinished() {
  GameLineUpSceneBase::OnLoadingFinished();
  ShowTapHint();
}

void GameMakeupFaceAndEyeSceneManage::PlayEnd() {
  GameLineUpSceneBase::PlayEnd();
  Engine::ThePointers().SetMultiTouch(true);
  for (const auto& glasses : HideArray)
    if (glasses) glasses->SetEnabled(true);
  m_MakeupControl->Clear();
}

// Her own face and lashes again. Brows and eyes stay as they are.
void GameMakeupFaceAndEyeSceneManage::Clean(const Role& role) const {
  const auto& body = role->Body();
  if (const auto head = body->GetRenderer(ZunaRoleRendererID::Head)) {
    head->GetMaterial()->SetMainTexture(body->CleanTexture(ZunaRoleRendererID::Head));
    head->GetMaterial()->SetTexture("_DetailTex1", m_HeadDetailLayer);
    head->GetMaterial()->SetTexture("_DetailTex2", m_HeadUV2);
  }
  if (const auto lashes = body->GetRenderer(ZunaRoleRendererID::Eyelash))
    lashes->GetMaterial()->SetMainTexture(body->CleanTexture(ZunaRoleRendererID::Eyelash));
}

void GameMakeupFaceAndEyeSceneManage::OnButtonClickWithButtonName(const Button& button,
                                                                  const std::string& pButtonName) {
  GameLineUpSceneBase::OnButtonClickWithButtonName(button, pButtonName);
  if (pButtonName == "right") {
    const ZunaSceneID next = m_SceneID == ZunaSceneID::MakeupEyes ? ZunaSceneID::MakeupFace : ZunaSceneID::Contest;
    return ZunaMainController::EnterScene(IsDetour() ? gameGlobalData->BackToSceneID() : next);
  }
  for (std::size_t i = 0; i < m_Roles.size(); ++i)
    if (m_Roles[i]->ObjectName() == pButtonName) Choose(static_cast<int>(i));
}

void GameMakeupFaceAndEyeSceneManage::OnGirlChosen(int index) {
  StartRoutine(BringForward(static_cast<std::size_t>(index)));
}
void GameMakeupFaceAndEyeSceneManage::OnReturnToLineUp() { StartRoutine(BackEffect()); }

void GameMakeupFaceAndEyeSceneManage::ShowSelectionButtons(bool show) {
  m_NameUI->SetLocalPosition({0, show ? 0.f : -900.f, 0});
  MoveButton(m_MapButton, show ? 68 : -72);
  MoveButton(m_VButton, show ? -68 : 72);
}

void GameMakeupFaceAndEyeSceneManage::SetSwitching(bool enable) {
  for (const auto& data : curAniDataList) data->SetEnableSwitch(enable);
}

// The others make room for her, to the side where they stand.
Routine GameMakeupFaceAndEyeSceneManage::BringForward(std::size_t index) {
  const TouchLock lock;
  DonotMove = true;
  ShowSelectionButtons(false);
  co_await Seconds(0.2f);

  Clean(m_Roles[index]);
  SetSwitching(false);
  curAniData = curAniDataList[index];
  for (std::size_t i = 0; i < m_Roles.size(); ++i)
    Tween::Move(m_Roles[i], {i == index ? 0.f : i < index ? -2.f : 2.f, 0, 0}, 0.5f);
  m_CurRole = roleControl->CurRole = m_Roles[index];
  m_CurRole->Animation()->Play(Standby);
  co_await Seconds(0.5f);

  BeginMakeup();
  Tween::Move(UIItem, UINormalPos->Position(), 1);
  Tween::MoveLocal(FaceCamera::Place(), m_CameraFarPos, 1).Then([this] {
    CanRotate = true;
    DonotMove = false;
    MoveButton(m_BackUI, 68);
  });
  co_await Seconds(1.2f);

  if (gesture) gesture->Object().SetActive(true);
  IsDes = bool(gesture);
  m_CurSceneStatus = GenericSceneStatus::Normal;
}

// Tools find her face as she holds it now.
void GameMakeupFaceAndEyeSceneManage::BeginMakeup() {
  curAniData->SetEnableSwitch(true);
  m_MakeupControl->Init(m_CurRole->Body());
  BakeClosedEyes();
}

// An open eye is a hole in her head, where no lid can be touched.
void GameMakeupFaceAndEyeSceneManage::BakeClosedEyes() {
  const auto lids = m_MakeupControl->GetExecutor(Brisel::ZunaMakeupPaintLayer::Head_Layer2);
  if (!lids) return;
  const auto& animator = m_CurRole->Animation()->animator();
  const std::string state = animator->State();
  const float time = animator->StateTime();
  animator->Play("face_close_eye", 1);
  animator->Apply();
  lids->Bake();
  animator->PlayAt(state, time);
  animator->Apply();
}

Routine GameMakeupFaceAndEyeSceneManage::BackEffect() {
  const TouchLock lock;
  EndHint();                          // the key brings her back without a touch
  Engine::ThePointers().CancelAll();  // a tool in the hand goes back into the drawer
  CanRotate = false;
  MoveButton(m_BackUI, -72);
  MakeCharacterFaceToCamera();
  m_MakeupControl->Clear();
  Tween::Move(UIItem, UIHidePos->Position(), 1);
  Tween::Cancel(FaceCamera::Place());
  Tween::MoveLocal(FaceCamera::Place(), CameraPosChar, 1);
  co_await Seconds(1);

  for (std::size_t i = 0; i < m_Roles.size(); ++i) Tween::Move(m_Roles[i], Places[i], 0.5f);
  co_await Seconds(0.5f);

  ShowSelectionButtons(true);
  MakeCharacterFaceToCamera();
  co_await Seconds(0.2f);

  SetSwitching(true);
  NoteReturn();
  m_CurSceneStatus = GenericSceneStatus::SelectCharacter;
  OfferInterstitial();
}

void GameMakeupFaceAndEyeSceneManage::MakeCharacterFaceToCamera() { FaceCamera::FaceIt(m_CurRole->GetTransform()); }

void GameMakeupFaceAndEyeSceneManage::ZoomCameraToCharacter(bool zoomIn) {
  if (!DonotMove) FaceCamera::MoveTo(zoomIn ? m_CameraNearPos : m_CameraFarPos);
}

void GameMakeupFaceAndEyeSceneManage::CameraCharacter(bool zoomIn) {
  MakeCharacterFaceToCamera();
  ZoomCameraToCharacter(zoomIn);
  m_Controller->PlayPosGuide(category, -1);
}

void GameMakeupFaceAndEyeSceneManage::StopGuide() { m_Controller->Stop(); }

void GameMakeupFaceAndEyeSceneManage::PlayCharacterAnimation(Category its, bool OnStart) {
  const auto& animation = m_CurRole->Animation();
  if (IsPaintedOnLids(its)) {
    if (!OnStart && !close) return;
    close = OnStart;
    animation->Play(OnStart ? "face_close_eye" : "face_open_eye");
    animation->SetAutoSwithEnable(!OnStart);
  } else if (its == Category::Eyelash) {
    if (OnStart)
      animation->Play("face_stop");
    else if (animation->animator()->State() == "face_stop")
      animation->SwitchAnimation();
    else
      return;
    animation->SetAutoSwithEnable(!OnStart);
  } else if (its != Category::None) {
    if (OnStart && animation->animator()->State() != Standby) animation->Play(Standby);
    curAniData->SetEnableSwitch(!OnStart);
  }
}

void GameMakeupFaceAndEyeSceneManage::OnMakeupCategoryClick(Ref<Brisel::ZunaMakeupCategoryButton> button) {
  MakeCharacterFaceToCamera();
  ZoomCameraToCharacter(false);
  category = button->MakeupCategoryData()->Category;
}

void GameMakeupFaceAndEyeSceneManage::OnMakeupItemStartDrag(Ref<Brisel::ZunaMakeupItemButton> button) {
  const auto& item = button->MakeupItemData();
  MakeCharacterFaceToCamera();
  ZoomCameraToCharacter(true);
  m_Controller->PlayPosGuide(item->Category, item->m_Index);
  PlayCharacterAnimation(item->Category, true);
}

void GameMakeupFaceAndEyeSceneManage::OnItemEndDrag(Category pCategory) {
  StopGuide();
  PlayCharacterAnimation(pCategory, false);
}

void GameMakeupFaceAndEyeSceneManage::OnSceneDown(Engine::FingerEvent finger) {
  isVeneerTouched = m_UICollider &&
                    Brisel::QbCollider::IsTouchCollider(ZunaMainController::UICamera(), m_UICollider, finger.position);
  EndHint();
}

void GameMakeupFaceAndEyeSceneManage::EndHint() {
  if (!std::exchange(IsDes, false) || !gesture) return;
  gesture->Object().Parent()->Destroy();
  gesture = nullptr;
}

void GameMakeupFaceAndEyeSceneManage::OnSceneDrag(Engine::DragGesture drag) {
  if (drag.phase == Engine::GesturePhase::Ended) isVeneerTouched = false;
  if (!CanRotate || drag.phase != Engine::GesturePhase::Updated || isVeneerTouched) return;
  FaceCamera::Turn(m_CurRole->GetTransform(), drag);
}

void GameMakeupFaceAndEyeSceneManage::OnScenePinch(Engine::PinchGesture pinch) {
  const float x = FaceCamera::Place().Position().x;
  if (x > -0.06f && x < 0.4f) return;  // the girls stand in a line
  if (pinch.phase == Engine::GesturePhase::Started) Tween::Cancel(FaceCamera::Place());
  if (pinch.phase == Engine::GesturePhase::Updated && !isVeneerTouched)
    FaceCamera::Pinch(pinch, m_CameraNearPos, m_CameraFarPos);
}

void GameMakeupFaceAndEyeSceneManage::Fields(Engine::Archive& fields) {
  GameLineUpSceneBase::Fields(fields);
  fields("CameraPosChar", CameraPosChar)("m_CameraNearPos", m_CameraNearPos)("m_CameraFarPos", m_CameraFarPos);
  fields("m_UICollider", m_UICollider)("UIItem", UIItem)("UINormalPos", UINormalPos)("UIHidePos", UIHidePos);
  fields("m_NameUI", m_NameUI)("m_BackUI", m_BackUI)("m_VButton", m_VButton);
  fields("m_Controller", m_Controller)("gesture", gesture);
}

}  // namespace Game
