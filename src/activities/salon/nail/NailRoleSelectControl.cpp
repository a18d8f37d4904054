#include "activities/salon/nail/NailRoleSelectControl.h"

#include "activities/salon/nail/NailSceneManager.h"
#include "activities/salon/nail/NailUIControl.h"
#include "engine/motion/Tween.h"
#include "engine/render/Camera.h"
#include "framework/TouchLock.h"
#include "framework/ZunaMainController.h"
#include "framework/audio/ZunaAudio.h"

namespace Game {

using Brisel::TouchLock;
using Engine::Seconds;

void NailRoleSelectControl::OnRegister() {
  RoleSelectControl::OnRegister();
  m_RoleControl = Get<NailRoleControl>();
  m_SceneManager = Get<NailSceneManager>();
  m_UIControl = Get<NailUIControl>();
}

void NailRoleSelectControl::LookFrom(const Pose& pose, float fieldOfView, bool isNear) {
  const auto camera = Brisel::ZunaMainController::MainCamera();
  Engine::Tween::Cancel(camera);
  camera->GetTransform().SetPosition(pose->Position());
  camera->GetTransform().SetAngles(pose->Angles());
  camera->fieldOfView = fieldOfView;
  m_BackgroundNear->SetActive(isNear);
  m_BackgroundFar->SetActive(!isNear);
}

// It covers the screen half a second later, when the picture changes.
void NailRoleSelectControl::ThrowTowel() {
  m_Towel->SetActive(false);
  m_Towel->SetActive(true);  // it flies anew
  Brisel::ZunaAudio::PlaySound("menu_slide_out", false);
}

void NailRoleSelectControl::Play() {
  m_SceneManager->WaitForChoice();
  LookFrom(m_CameraFar, 30, false);
  m_RoleControl->SetSelectState();
}

void NailRoleSelectControl::OnRoleTapped(const Engine::Ref<NailRoleEntity>& role) { StartRoutine(SelectRole(role)); }

Engine::Routine NailRoleSelectControl::SelectRole(Engine::Ref<NailRoleEntity> role) {
  const TouchLock lock;
  LeaveLine();
  m_RoleControl->StopAllRoutines();
  role->EndShow();
  ThrowTowel();
  co_await m_RoleControl->SetSelectRole(role);
  LookFrom(m_CameraNear, 35, true);
  OfferReturn();
  m_SceneManager->SetRole(role);
  m_RoleControl->ShowNail();
  m_SceneManager->SetCurSceneStatus(GenericSceneStatus::Normal);
}

void NailRoleSelectControl::OnReturnRole() { StartRoutine(ReturnRole()); }

Engine::Routine NailRoleSelectControl::ReturnRole() {
  const TouchLock lock;
  m_SceneManager->NoteReturn();
  EndReturn();
  m_UIControl->Hide();
  ThrowTowel();
  co_await Seconds(NailUIControl::SlideTime);
  EnterLine();
  Play();
  co_await Seconds(0.3f);
  m_SceneManager->SetCurSceneStatus(GenericSceneStatus::SelectCharacter);
  m_SceneManager->OfferInterstitial();
}

void NailRoleSelectControl::Fields(Engine::Archive& fields) {
  RoleSelectControl::Fields(fields);
  fields("m_CameraNear", m_CameraNear)("m_CameraFar", m_CameraFar);
  fields("m_BackgroundNear", m_BackgroundNear)("m_BackgroundFar", m_BackgroundFar);
  fields("m_Towel", m_Towel);
}

}  // namespace Game
