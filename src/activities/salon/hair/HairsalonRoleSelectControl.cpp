#include "activities/salon/hair/HairsalonRoleSelectControl.h"

#include "activities/salon/hair/GameHairSalonScenceManager.h"
#include "activities/salon/hair/HairSalonAllItemView.h"
#include "activities/salon/hair/HairSalonRoleControl.h"
#include "engine/motion/Tween.h"
#include "engine/render/Camera.h"
#include "framework/TouchLock.h"
#include "framework/ZunaMainController.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/util/QbTransformExtensions.h"

namespace Game {

using Brisel::TouchLock;
using Brisel::ZunaMainController;
using Engine::Routine;
using Engine::Seconds;
using Engine::Tween;
using Engine::Vector3;

namespace {

constexpr Vector3 SelectPlace = {-0.03f, 1.068f, -1.436f}, StylePlace = {-0.03f, 1.01f, -0.94f};  // of the camera
constexpr Vector3 SelectAngles = {-6.5f, 0, 0};  // buns stand below the counters
constexpr Vector3 StyleAngles = {-4, 0, 0};      // her hair is in the middle
constexpr float CameraTime = 0.6f, SlideTime = 0.3f, CapeTime = 0.3f;
constexpr float SeatDepth = 0.5f;  // so much lower is the head of a girl who sits

}  // namespace

void HairsalonRoleSelectControl::OnRegister() {
  RoleSelectControl::OnRegister();
  m_RoleControl = GetAbove<HairSalonRoleControl>();
}

void HairsalonRoleSelectControl::Play() {
  m_HairSalonSceneManager->WaitForChoice();
  m_RoleControl->SetSelectState();
  m_HairSalonSceneManager->LookIntoMirror(false);
  Engine::Transform& camera = ZunaMainController::MainCamera()->GetTransform();
  camera.SetLocalPosition(SelectPlace);
  camera.SetLocalAngles(SelectAngles);
}

void HairsalonRoleSelectControl::OnRoleTapped(int index) {
  m_RoleControl->SetSelectRole(m_RoleControl->RolesList()[static_cast<std::size_t>(index)]);
  StartRoutine(OnTapRole());
}

Routine HairsalonRoleSelectControl::OnTapRole() {
  const TouchLock lock;
  const auto girl = m_RoleControl->CurRole();
  LeaveLine();
  Tween::RotateLocal(girl->role, {0, 180, 0}, 0.3f);
  co_await Seconds(0.5f);
  Tween::MoveLocal(ZunaMainController::MainCamera(), StylePlace, CameraTime);
  Tween::RotateLocal(ZunaMainController::MainCamera(), StyleAngles, CameraTime);
  Tween::MoveLocalY(girl->role, -SeatDepth, CameraTime);  // nobody sees her legs
  co_await Seconds(CameraTime - CapeTime);
  co_await ThrowCape();
  Brisel::QbPosition::SetLocal_Y(&girl->role->GetTransform(), 0);
  m_RoleControl->HideOthers();
  m_HairSalonSceneManager->LookIntoMirror(true);
  girl->SetHairAnimation();
  girl->UpdateHairOrigin();
  girl->SitDown();
  if (m_Chair) m_Chair->SetActive(true);
  girl->SetHairShape(1, false);
  Tween::RotateLocal(girl->role, {}, 0.5f);
  m_PlateControl->Play();
  OfferReturn();
  m_HairSalonSceneManager->SetCurSceneStatus(GenericSceneStatus::Normal);
}

// Behind it she changes her clothes, her hair and her pose.
Routine HairsalonRoleSelectControl::ThrowCape() {
  m_Cape->SetActive(false);
  m_Cape->SetActive(true);  // it flies anew
  Brisel::ZunaAudio::PlaySound("menu_slide_out", false);
  co_await Seconds(CapeTime);
}

void HairsalonRoleSelectControl::OnReturnRole() { StartRoutine(ReturnRole()); }

Routine HairsalonRoleSelectControl::ReturnRole() {
  const TouchLock lock;
  m_HairSalonSceneManager->NoteReturn();
  m_PlateControl->Hide();
  m_PlateControl->Clear();
  EndReturn();
  co_await ThrowCape();
  if (m_Chair) m_Chair->SetActive(false);
  m_HairSalonSceneManager->LookIntoMirror(false);
  m_RoleControl->SetSelectState();
  Tween::MoveLocal(ZunaMainController::MainCamera(), SelectPlace, CameraTime);
  Tween::RotateLocal(ZunaMainController::MainCamera(), SelectAngles, CameraTime);
  co_await Seconds(CameraTime);
  EnterLine();
  co_await Seconds(SlideTime);
  m_HairSalonSceneManager->SetCurSceneStatus(GenericSceneStatus::SelectCharacter);
  m_HairSalonSceneManager->WaitForChoice();
  m_HairSalonSceneManager->OfferInterstitial();
}

void HairsalonRoleSelectControl::Fields(Engine::Archive& fields) {
  RoleSelectControl::Fields(fields);
  fields("m_HairSalonSceneManager", m_HairSalonSceneManager)("m_PlateControl", m_PlateControl);
  fields("m_Chair", m_Chair)("m_Cape", m_Cape);
}

}  // namespace Game
