#include "activities/show/cover/CoverShootSceneManager.h"

#include <filesystem>

#include "activities/show/GameContestChooseScenePopup.h"
#include "activities/show/cover/CoverShootCameraControl.h"
#include "activities/show/cover/CoverShootResultPopup.h"
#include "activities/show/cover/CoverShootSignals.h"
#include "activities/show/cover/CoverShootStartPopup.h"
#include "engine/canvas/Image.h"
#include "engine/render/Camera.h"
#include "engine/render/Sprite.h"
#include "engine/values/Random.h"
#include "engine/wiring/Injector.h"
#include "framework/TouchLock.h"
#include "framework/ZunaMainController.h"
#include "framework/animation/QbCharacterAnimation.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/audio/ZunaAudioID.h"
#include "framework/device/DeviceSignals.h"
#include "framework/util/QbAction.h"
#include "game/guide/GuideData.h"
#include "game/profile/Portrait.h"
#include "game/purse/RewardSignals.h"
#include "game/record/SavedRecord.h"
#include "game/shows/CovershootRecordData.h"

namespace Game {

using Brisel::CoverShootPart;
using Brisel::QbAction;
using Brisel::QbFlurry;
using Engine::Routine;
using Engine::Seconds;
using Engine::Vector3;

namespace {

struct Place {
  const char* controller;
  Vector3 position, angles;
};
constexpr Place Places[] = {{"CoverShoot_Player01_animator", {-0.436f, 0.1f, 0.152f}, {-4, -10.1f, 0}},
                            {"CoverShoot_Player02_animator", {0.036f, 0.1f, 0.38f}, {-4, 5.6f, 0}},
                            {"CoverShoot_Player03_animator", {0.436f, 0.1f, 0.184f}, {-4, -2.6f, 0}}};
constexpr float GirlScale = 0.85f;
constexpr int Pieces = 3;  // of each reward

}  // namespace

void CoverShootSceneManager::Wire(Engine::Injector& from) {
  GameGenericSceneBase::Wire(from);
  from.Into(m_SavePhotoSingal, hideCharacterSignal, m_SelectedSingal, saveEditSignal, m_GenerateStarSingal);
}

void CoverShootSceneManager::AddListeners() {
  m_SavePhotoSingal->Add(this, &CoverShootSceneManager::SetSavePath);
  hideCharacterSignal->Add(this, &CoverShootSceneManager::Hidecharacter);
  m_SelectedSingal->Add(this, &CoverShootSceneManager::OnSelectCover);
  saveEditSignal->Add(this, &CoverShootSceneManager::OnsaveEditPhoto);
  GameContestChooseScenePopup::ClickReadyButton.Add(this, &CoverShootSceneManager::OnClickReadyButton);
  GameGenericSceneBase::AddListeners();
}

void CoverShootSceneManager::RemoveListeners() {
  GameGenericSceneBase::RemoveListeners();
  m_SavePhotoSingal->Remove(this, &CoverShootSceneManager::SetSavePath);
  hideCharacterSignal->Remove(this, &CoverShootSceneManager::Hidecharacter);
  m_SelectedSingal->Remove(this, &CoverShootSceneManager::OnSelectCover);
  saveEditSignal->Remove(this, &CoverShootSceneManager::OnsaveEditPhoto);
  GameContestChooseScenePopup::ClickReadyButton.Remove(this, &CoverShootSceneManager::OnClickReadyButton);
}

void CoverShootSceneManager::OnUnRegister() {
  if (canLockScene) CovershootRecordData::Instance().RecordTime();
  GameGenericSceneBase::OnUnRegister();
}

// The scene and the girls ---------------------------------------------------------------------------------------------

void CoverShootSceneManager::WhenCreated() {
  startPanel->Object().SetActive(false);
  resultPanel->Object().SetActive(false);
  GameGenericSceneBase::WhenCreated();
}

void CoverShootSceneManager::WhenStarted() {
  GameGenericSceneBase::WhenStarted();
  m_CameraControl = GetBelow<CoverShootCameraControl>();
  for (const Frame& frame : GetAllBelow<CoverShootPhotoView>()) m_ShotViewDict[frame->PhotoID()] = frame;
}

void CoverShootSceneManager::initScene() {
  GameGenericSceneBase::initScene();
  CoverShootPhotoView::DropOldPhotos();
}

void CoverShootSceneManager::initCharacter() {
  GameGenericSceneBase::initCharacter();
  for (std::size_t i = 0; i < m_Roles.size(); ++i) {
    Engine::Transform& girl = m_Roles[i]->GetTransform();
    girl.Object().SetActive(true);
    girl.SetLocalScale({GirlScale, GirlScale, GirlScale});
    m_Roles[i]->Animation()->SetAnimatorController(Places[i].controller);
    girl.SetLocalPosition(Places[i].position);
    girl.SetLocalAngles(Places[i].angles);
  }
  RandomAnim = StartRoutine(PlayRandomAnim(Engine::Make<CoverShootAnimData>()->GetAllAnimList()));
}

// All do the same at a time, and never the same twice in a row.
Routine CoverShootSceneManager::PlayRandomAnim(CoverShootAnimData::Entries poses) {
  const int count = static_cast<int>(poses.size());
  for (int previous = 0;;) {
    int next = Engine::Random::Shared().Range(0, count);
    if (next == previous) next = (next + 1) % count;
    previous = next;
    const CoverShootSceneData::Entry pose = poses[static_cast<std::size_t>(next)];
    for (const Role& girl : m_Roles) girl->Animation()->Play(pose);
    co_await Seconds(m_Roles.front()->Animation()->GetAnimatinClipLength(pose));
  }
}

void CoverShootSceneManager::Hidecharacter(bool hide) {
  for (const Role& girl : m_Roles) girl->Object().SetActive(!hide);
  flashEffect->SetActive(!hide);
  StopRoutine(RandomAnim);
}

void CoverShootSceneManager::cleanCharacter() {
  for (const Role& girl : m_Roles) girl->GetTransform().SetLocalScale({1, 1, 1});
  GameGenericSceneBase::cleanCharacter();
}

// The shoot -----------------------------------------------------------------------------------------------------------

void CoverShootSceneManager::PlayStart() {
  GameGenericSceneBase::PlayStart();
  BeginPart(CoverShootPart::CameraPhoto);
}

void CoverShootSceneManager::OnLoadingFinished() {
  GameGenericSceneBase::OnLoadingFinished();
  StartRoutine(OpenStartPanel());
}

Routine CoverShootSceneManager::OpenStartPanel() {
  while (m_SceneLock) co_await Engine::EndOfFrame();
  startPanel->Object().SetActive(true);
  DrawStudio(false);
  QbFlurry::LogEvent("CoverShoot_Theme_Selection_Open");
}

void CoverShootSceneManager::OnButtonClickWithButtonName(const Button& button, const std::string& pButtonName) {
  if (pButtonName == "takePhoto")
    StartRoutine(TakePhoto());
  else if (pButtonName == "start_hideTalk")
    startPanel->HideTalkDialog();
  else
    GameGenericSceneBase::OnButtonClickWithButtonName(button, pButtonName);
}

void CoverShootSceneManager::OnClickReadyButton() {
  if (GuideData::Instance().GuideOver()) canLockScene = true;
}

// The panels cover it whole.
void CoverShootSceneManager::DrawStudio(bool draw) {
  Brisel::ZunaMainController::MainCamera()->cullingMask = draw ? ~0u : 0;
}

// Who watched a video for the theme gets twice as much.
void CoverShootSceneManager::OnSelectCover(int index, bool lockState) {
  DrawStudio(true);
  needAddCoinNum = lockState ? 200 : 100;
  needAddFunsNum = lockState ? 4000 : 2000;
  CovershootRecordData::Instance().SelectCoverIndex = index;
}

const CoverShootSceneManager::Frame& CoverShootSceneManager::GetNextShootView() const {
  const auto last = m_CurShootView ? m_ShotViewDict.find(m_CurShootView->PhotoID()) : m_ShotViewDict.end();
  const auto next = last == m_ShotViewDict.end() ? last : std::next(last);
  return (next == m_ShotViewDict.end() ? m_ShotViewDict.begin() : next)->second;
}

Routine CoverShootSceneManager::TakePhoto() {
  const Brisel::TouchLock lock;
  m_CameraEffect->SetActive(false);
  Brisel::ZunaAudio::PlaySound(ZunaAudioID::Contest_Picturing, false);
  for (const float alpha : {1.0f, 0.0f}) {
    QbAction::Color(&m_Camera_White->Object(), {1, 1, 1, alpha}, 0.1f, Engine::Ease::Linear);
    co_await Seconds(0.1f);
  }
  if (m_CurShootView) m_CurShootView->SetSelectedEnable(false);
  m_CurShootView = GetNextShootView();
  for (const Role& girl : m_Roles) OpenEyes(*girl);
  co_await m_CurShootView->TakeShoot();

  m_CameraEffect->SetActive(true);
  switch (m_CurShootView->PhotoID()) {
    case CoverPhotoID::CS_Cover_01:
      m_CameraControl->MoveIn(1);
      break;
    case CoverPhotoID::CS_Cover_02:
      m_CameraControl->MoveIn(2);
      break;
    case CoverPhotoID::CS_Cover_03:
      m_ShotButton->SetActive(false);
      resultPanel->Object().SetActive(true);
      DrawStudio(false);
      EndPart();
      BeginPart(CoverShootPart::EditingPhoto);
      break;
  }
}

void CoverShootSceneManager::BeginPart(CoverShootPart part) {
  m_CurPart = part;
  QbFlurry::TimeStart(QbFlurry::GetCoverShootPartFlurryName(part));
}
void CoverShootSceneManager::EndPart() const { QbFlurry::TimeEnd(QbFlurry::GetCoverShootPartFlurryName(m_CurPart)); }

Engine::Ref<Engine::Sprite> CoverShootSceneManager::GetPhotoSprite(CoverPhotoID id) const {
  return m_ShotViewDict.at(id)->Photo()->GetSprite();
}

// The pay -------------------------------------------------------------------------------------------------------------

// The photo goes to the album, and with it comes the pay. A file that went there is no longer ours to delete.
void CoverShootSceneManager::SetSavePath(std::string path, std::function<void(bool)>) {
  for (const auto& [id, frame] : m_ShotViewDict)
    if (frame->SavePath() == path) frame->SetSavePath("");
  SavedRecord()->SaveTogether([this] {
    if (!GuideData::Instance().GuideOver()) {
      canLockScene = true;
      GuideData::Instance().SetCurGuide(4);
    }
    CovershootRecordData::Instance().AddEnterTime();
    m_Fans.emplace(needAddFunsNum, true);
    m_Coins.emplace(needAddCoinNum, false);
  });
}

void CoverShootSceneManager::OnsaveEditPhoto() {
  m_Fans->Drop(m_GenerateStarSingal, RewardPlaces::Fans, Pieces);
  m_Coins->Drop(m_GenerateStarSingal, RewardPlaces::Coins, Pieces);
}

void CoverShootSceneManager::PlayEnd() {
  GameGenericSceneBase::PlayEnd();
  std::error_code ignored;
  for (const auto& [id, frame] : m_ShotViewDict)
    if (!frame->SavePath().empty()) std::filesystem::remove(frame->SavePath(), ignored);
  EndPart();
}

void CoverShootSceneManager::Fields(Engine::Archive& fields) {
  GameGenericSceneBase::Fields(fields);
  fields("startPanel", startPanel)("resultPanel", resultPanel)("flashEffect", flashEffect);
  fields("m_Camera_White", m_Camera_White)("m_CameraEffect", m_CameraEffect)("m_ShotButton", m_ShotButton);
}

}  // namespace Game
