/*
 * Runs a visit to the hair salon. OnRegister ties the mirror's camera to its image through one
 * texture, initCharacter lines up the girls, and initUI starts the choice among them. Taps on a
 * girl and the way back are handed to m_RoleSelectControl. PlayEnd counts the visit and closes the
 * mirror, and WhenDestroyed closes it too, so closing has to bear being done twice.
 */
#include "activities/salon/hair/GameHairSalonScenceManager.h"

#include "activities/salon/hair/HairSalonRoleControl.h"
#include "activities/salon/hair/HairsalonRoleSelectControl.h"
#include "engine/canvas/PointerInput.h"
#include "engine/canvas/RawImage.h"
#include "engine/render/Camera.h"
#include "engine/render/RenderTexture.h"
#include "framework/ZunaMainController.h"
#include "game/profile/GameCenterData.h"

namespace Game {

using Brisel::ZunaUIButtonID;

void GameHairSalonScenceManager::OnRegister() {
  GameLineUpSceneBase::OnRegister();
  constexpr int Size = 768;
  mirRT = Engine::RenderTexture::Create(Size, Size);
  // The camera draws into the same texture that the image shows. It is square, which is why the
  // aspect is set to 1 further down.
  m_MirCam->SetTargetTexture(mirRT);
  m_MirImage->SetTexture(mirRT);
}

void GameHairSalonScenceManager::initCharacter() {
  GameLineUpSceneBase::initCharacter();
  m_CurRole->Object().SetActive(true);
  const auto roles = Get<HairSalonRoleControl>();
  // The list has to be built before RolesList is read for the line.
  roles->InitRoleList();
  std::vector<Girl> girls;
  for (const auto& girl : roles->RolesList()) girls.push_back(&girl->role->Object());
  LineUp(girls);
  // One finger at a time for the length of the visit; PlayEnd allows several again.
  Engine::ThePointers().SetMultiTouch(false);
}

void GameHairSalonScenceManager::initUI() {
  GameLineUpSceneBase::initUI();
  m_RoleSelectControl->Play();
  ShowTapHint();
}

void GameHairSalonScenceManager::PlayEnd() {
  GameLineUpSceneBase::PlayEnd();
  const auto roles = Get<HairSalonRoleControl>();
  // Asked before the roles end their visit, so that the answer still belongs to it.
  const bool changed = roles->GetSceneCompleteEnable();
  roles->PlayEnd();
  Engine::ThePointers().SetMultiTouch(true);
  if (changed) GameCenterData::Instance().AddHairSalonConmpleteTimes();
  CloseMirror();
}

void GameHairSalonScenceManager::WhenDestroyed() {
  CloseMirror();
  GameLineUpSceneBase::WhenDestroyed();
}

void GameHairSalonScenceManager::LookIntoMirror(bool sits) {
  m_MirCam->GetTransform().SetLocalPosition(sits ? Engine::Vector3{0.392f, 1.05f, 1.35f}
                                                 : Engine::Vector3{-0.03f, 1.068f, 3.86f});
  m_MirCam->fieldOfView = sits ? 51 : 50;
  // A new field of view needs a new projection, so the cut has to be made again after it.
  LeaveOutHiddenPart();
}

// The counter covers the lowest part of the mirror. Drawing it would cost as much as the rest.
void GameHairSalonScenceManager::LeaveOutHiddenPart() {
  constexpr float Hidden = 0.2f;
  // Drops the projection set by the last call. Otherwise the cut would be laid over one that is
  // already cut, and the new field of view would not count.
  m_MirCam->ResetMatrices();
  // The aspect is that of the whole mirror. The viewport alone, 1 wide and 0.8 high, would give
  // 1.25 and distort the picture.
  m_MirCam->SetAspect(1);
  m_MirCam->viewport = {0, Hidden, 1, 1 - Hidden};
  Engine::Matrix4 upperPart;
  // Stretches the upper part over the whole viewport: y becomes 1.25 * y - 0.25. The top stays at
  // 1, and -0.6, where the hidden fifth ends, moves to -1, so what lies below it is clipped.
  upperPart.m[5] = 1 / (1 - Hidden);
  upperPart.m[13] = -Hidden / (1 - Hidden);
  m_MirCam->SetProjection(upperPart * m_MirCam->Projection());
}

void GameHairSalonScenceManager::CloseMirror() {
  // The checks let this run without a camera or an image. Both let go of the texture before the
  // last line gives up its own hold on it.
  if (m_MirCam) m_MirCam->SetTargetTexture(nullptr), m_MirCam->SetEnabled(false);
  if (m_MirImage) m_MirImage->SetTexture(nullptr);
  mirRT = nullptr;
}

void GameHairSalonScenceManager::OnGirlChosen(int index) { m_RoleSelectControl->OnRoleTapped(index); }
void GameHairSalonScenceManager::OnReturnToLineUp() { m_RoleSelectControl->OnReturnRole(); }

void GameHairSalonScenceManager::OnButtonClickWithButtonId(const Button& button, ZunaUIButtonID buttonID) {
  GameLineUpSceneBase::OnButtonClickWithButtonId(button, buttonID);
  // After a detour she goes back to BackSceneID, otherwise to the map.
  if (buttonID == ZunaUIButtonID::Common_Complete)
    Brisel::ZunaMainController::EnterScene(IsDetour() ? BackSceneID : Brisel::ZunaSceneID::Map);
}

void GameHairSalonScenceManager::OnButtonClickWithButtonName(const Button& button, const std::string& pButtonName) {
  GameLineUpSceneBase::OnButtonClickWithButtonName(button, pButtonName);
  if (pButtonName == "hairsalon_select_role") OnBackButtonClick();
}

void GameHairSalonScenceManager::Fields(Engine::Archive& fields) {
  GameLineUpSceneBase::Fields(fields);
  fields("m_MirCam", m_MirCam)("m_MirImage", m_MirImage)("m_RoleSelectControl", m_RoleSelectControl);
}

}  // namespace Game
