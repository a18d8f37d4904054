#include "activities/salon/nail/NailSceneManager.h"

#include "activities/salon/nail/NailGuideControl.h"
#include "activities/salon/nail/NailRoleControl.h"
#include "activities/salon/nail/NailRoleSelectControl.h"
#include "activities/salon/nail/NailUIControl.h"
#include "engine/canvas/PointerInput.h"
#include "framework/TouchLock.h"
#include "framework/ZunaMainController.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/load/ZunaLoad.h"
#include "framework/util/QbTool.h"

namespace Game {

using Brisel::ZunaAudio;
using Brisel::ZunaMainController;

void NailSceneManager::OnRegister() {
  GameLineUpSceneBase::OnRegister();
  m_RoleControl = Get<NailRoleControl>();
  m_UIControl = Get<NailUIControl>();
  m_RoleSelectControl = Get<NailRoleSelectControl>();
}

void NailSceneManager::initCharacter() {
  GameLineUpSceneBase::initCharacter();
  Engine::ThePointers().SetMultiTouch(false);
  m_RoleControl->InitRole();
  std::vector<Girl> girls;
  for (const auto& girl : m_RoleControl->RolesList()) girls.push_back(&girl->role->Object());
  LineUp(girls);
}

void NailSceneManager::initUI() {
  GameLineUpSceneBase::initUI();
  m_RoleSelectControl->Play();
  ShowTapHint();
}

void NailSceneManager::PlayEnd() {
  GameLineUpSceneBase::PlayEnd();
  m_RoleControl->Clear();
  Engine::ThePointers().SetMultiTouch(true);
}

void NailSceneManager::OnGirlChosen(int index) {
  m_RoleSelectControl->OnRoleTapped(m_RoleControl->RolesList()[static_cast<std::size_t>(index)]);
}
void NailSceneManager::OnReturnToLineUp() { m_RoleSelectControl->OnReturnRole(); }

void NailSceneManager::SetRole(const Engine::Ref<NailRoleEntity>& role) {
  GetBelow<NailGuideControl>(Engine::Include::Inactive)->InitGuide(role->NailControl()->ColliderControl());
  m_UIControl->Show();
  m_UIControl->Init(role->role, role->NailControl());
}

void NailSceneManager::OnButtonClickWithButtonId(const Button& button, Brisel::ZunaUIButtonID buttonID) {
  GameLineUpSceneBase::OnButtonClickWithButtonId(button, buttonID);
  if (buttonID == Brisel::ZunaUIButtonID::Common_Complete)
    ZunaMainController::EnterScene(IsDetour() ? BackSceneID : Brisel::ZunaSceneID::Hairsalon);
}

void NailSceneManager::OnButtonClickWithButtonName(const Button& button, const std::string& pButtonName) {
  GameLineUpSceneBase::OnButtonClickWithButtonName(button, pButtonName);
  if (pButtonName == "nail_photo") TakePhoto();
  if (pButtonName == "nail_select_role") OnBackButtonClick();
}

// From where the wrist is in the picture too. Touch stays off until the camera is there.
void NailSceneManager::TakePhoto() {
  const auto lock = std::make_shared<Brisel::TouchLock>();
  m_UIControl->MoveCamera(NailCategory::Bracelets, [lock] {
    lock->Open();
    ZunaMainController::ShowPopup("nail_shot", Quillo::IModalMaskType::NonMasked, ZunaAudioID::None);
    ZunaAudio::PlaySound(ZunaAudioID::Button_Click_04, false);
  });
}

void NailSceneManager::PlayParticle(const Engine::Vector3& position, const std::string& path) {
  const auto stars = Brisel::ZunaLoad::Instantiate(path, &ZunaMainController::Canvas_UI()->GetTransform());
  if (stars) stars->GetTransform().SetPosition(Brisel::QbTool::GetSceneToUIWorldPos(position));
  ZunaAudio::PlaySound(ZunaAudioID::Button_Click_07, false);
}

}  // namespace Game
