#include "activities/show/GameContestSceneManage.h"

#include <cmath>
#include <numbers>

#include "activities/show/ContestSignals.h"
#include "activities/show/GameContestChooseEventControl.h"
#include "activities/show/GameContestData.h"
#include "activities/show/GameContestResultControl.h"
#include "activities/show/GameNoteMiniGameControl.h"
#include "activities/show/GameVoteControl.h"
#include "activities/show/StageEffects.h"
#include "characters/dress/ZunaRoleControl.h"
#include "engine/motion/Animator.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/render/Camera.h"
#include "engine/routine/Scheduler.h"
#include "engine/values/Random.h"
#include "engine/wiring/Injector.h"
#include "framework/ZunaMainController.h"
#include "framework/analytics/QbFlurry.h"
#include "framework/animation/QbCharacterAnimation.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/data/ZunaGlobalRecordModel.h"
#include "framework/load/ZunaLoad.h"
#include "framework/popups/PopupSignals.h"
#include "framework/util/QbAction.h"
#include "framework/util/ZunaTransformExtensions.h"
#include "game/guide/GuideData.h"
#include "game/purse/GameFansControl.h"
#include "game/purse/GameGlodControl.h"
#include "game/purse/RewardSignals.h"
#include "game/record/GameRecordStateModel.h"
#include "game/shell/GameCameraAniControl.h"
#include "game/shell/GameGlobalData.h"
#include "services/IRateUsService.h"

namespace Game {

using Brisel::QbAction;
using Brisel::QbFlurry;
using Brisel::ZunaAudio;
using Brisel::ZunaMainController;
using Brisel::ZunaSceneID;
using Engine::Ease;
using Engine::Routine;
using Engine::Seconds;
using Engine::Vector3;

namespace {

constexpr float RunwayEnd = 6, WalkTime = 8, TurnTime = 0.5f;
// Of the camera: those to be judged fill what title and stars leave free; nine girls stand in the parade.
constexpr float VoteLens = 43.5f, ParadeLens = 50;
constexpr float Late[] = {0.14f, 0.05f, 0.23f};

}  // namespace

void GameContestSceneManage::Wire(Engine::Injector& from) {
  GameGenericSceneBase::Wire(from);
  from.Into(ContestData, mTShowSendScoreSignal, mGoldMoveFinishSignal, m_VoteAddSingal, mCameraEffectSignal);
  from.Into(recordStateModel, rateUsService);
}

void GameContestSceneManage::AddListeners() {
  GameGenericSceneBase::AddListeners();
  GameContestChooseEventControl::ChooseEventEnd.Add(this, &GameContestSceneManage::OnChooseEventEnd);
  mTShowSendScoreSignal->Add(this, &GameContestSceneManage::OnDanceButtonClick);
  mGoldMoveFinishSignal->Add(this, &GameContestSceneManage::OnMoveFinish);
  m_VoteAddSingal->Add(this, &GameContestSceneManage::OnFansAdd);
  PopupCloseSignal->Add(this, &GameContestSceneManage::OnPopupClosed);
  mCameraEffectSignal->Add(this, &GameContestSceneManage::PlayShootEffct);
}

void GameContestSceneManage::RemoveListeners() {
  GameContestChooseEventControl::ChooseEventEnd.Remove(this, &GameContestSceneManage::OnChooseEventEnd);
  mTShowSendScoreSignal->Remove(this, &GameContestSceneManage::OnDanceButtonClick);
  mGoldMoveFinishSignal->Remove(this, &GameContestSceneManage::OnMoveFinish);
  m_VoteAddSingal->Remove(this, &GameContestSceneManage::OnFansAdd);
  PopupCloseSignal->Remove(this, &GameContestSceneManage::OnPopupClosed);
  mCameraEffectSignal->Remove(this, &GameContestSceneManage::PlayShootEffct);
  GameGenericSceneBase::RemoveListeners();
}

// The scene and its people --------------------------------------------------------------------------------------------

void GameContestSceneManage::initScene() {
  GameGenericSceneBase::initScene();
  m_CharacterAnimator = {"contest_player01_animator", "contest_player02_animator", "contest_player03_animator"};
  const GameContestData& data = *ContestData;
  m_PosAnimationDatas = {
      {data.CA_Contest_Player01_Pos01, data.CA_Contest_Player02_Pos01, data.CA_Contest_Player03_Pos01},
      {data.CA_Contest_Player01_Pos02, data.CA_Contest_Player02_Pos02, data.CA_Contest_Player03_Pos02}};
  m_NoteMiniGameControl = GetBelow<GameNoteMiniGameControl>();
  m_CameraHome = m_MainCameraParent->Parent();
}

// All rivals have Zuna's body; the vote gives them their looks.
void GameContestSceneManage::initCharacter() {
  GameGenericSceneBase::initCharacter();
  const std::string rival = GameGlobalData::GetRoleConfigID(GameRoleID::Zuna);
  for (std::size_t i = 0; i < m_Roles.size(); ++i) {
    m_CharacterA.push_back(roleControl->CreateTempRole(rival, "a", nullptr, false));
    m_CharacterB.push_back(roleControl->CreateTempRole(rival, "b", nullptr, false));
    m_CharacterA[i]->GetTransform().SetLocalPosition(m_Paths->m_Curtain);
    m_CharacterB[i]->GetTransform().SetLocalPosition(StageWays::Mirrored(m_Paths->m_Curtain));
    for (const Role& role : {m_CharacterA[i], m_CharacterB[i], m_Roles[i]}) {
      role->Object().SetActive(true);
      role->Animation()->SetAnimatorController(m_CharacterAnimator[i]);
      role->Object().SetActive(false);
      role->Animation()->SetCrossEnable(true);
    }
    m_CharacterA[i]->Animation()->animator()->late = Late[i];  // nobody marches in step with her rivals
    m_CharacterB[i]->Animation()->animator()->late = Late[i] + 0.17f;
  }
  KeepOutOfStep();
}

void GameContestSceneManage::cleanCharacter() {
  StopAllRoutines();
  for (const Role& girl : m_Roles) QbAction::Stop(&girl->Object());
  for (const Girls* rivals : {&m_CharacterA, &m_CharacterB}) {
    for (const Role& rival : *rivals) {
      QbAction::Stop(&rival->Object());
      rival->Object().Destroy();
    }
  }
  GameGenericSceneBase::cleanCharacter();
}

void GameContestSceneManage::Clear() {
  FollowGirl(false);
  for (const Role& girl : m_Roles) Brisel::ZunaTransformExtensions::SetSelfAndChildLayer(&girl->GetTransform(), 0);
  if (gameGlobalData->BackToSceneID() == ZunaSceneID::None) {  // who only goes to get ready comes back with it
    gameGlobalData->CleanEnterScene();
    gameGlobalData->CleanRVScene();
  }
  GameGenericSceneBase::Clear();
}

void GameContestSceneManage::OnLoadingFinished() {
  GameGenericSceneBase::OnLoadingFinished();
  m_ChooseEventControl->ShowChooseEvent();
}

// Who leaves takes no popup of the evening along.
void GameContestSceneManage::OnLoadingStart(ZunaSceneID nextSceneID) {
  GameGenericSceneBase::OnLoadingStart(nextSceneID);
  StopAllRoutines();
}

// The catwalk ---------------------------------------------------------------------------------------------------------

void GameContestSceneManage::OnChooseEventEnd() {
  const std::string& stage = gameGlobalData->SelectCurScenePath();
  Brisel::QbTransformExtensions::RemoveAllChildren(m_SceneTranParent);
  Brisel::ZunaLoad::Instantiate(stage, m_SceneTranParent)->GetTransform().SetLocalScale({1, 1, 1});
  const std::string mood = stage.substr(stage.rfind('/') + 1);
  for (Engine::Transform* air : m_Moods->Children()) air->Object().SetActive(air->ObjectName() == mood);
  m_SceneTranParent->Get<Engine::Animator>()->Play("calm");
  ZunaAudio::PlaySound(ZunaAudioID::Contest_Applause, false);

  // A video opens a show for once, and the day's show waits from now on.
  for (const auto& event : gameGlobalData->EventItemList()) recordStateModel->RemoveTempUnlocked(event->m_EventName);
  if (gameGlobalData->SelectCurEventStatus() == EventStatusType::TimeLock) gameGlobalData->RecordTime();
  InitEnterScene();
}

void GameContestSceneManage::InitEnterScene() {
  m_LightControl->PlayAnimation();
  for (std::size_t i = 0; i < m_Roles.size(); ++i) {
    m_Roles[i]->Object().SetActive(true);
    m_Roles[i]->Animation()->Play(ContestData->CA_Contest_Standby);
    m_Roles[i]->GetTransform().SetLocalPosition(m_Paths->m_Begin.at(i));
  }
  StartRoutine(EnterScene());
}

Routine GameContestSceneManage::EnterScene() {
  co_await m_EnterCamera->Play("");
  HowToPlayShowing = ShowHowToPlay();
  while (HowToPlayShowing) co_await Engine::EndOfFrame();
  if (!GlobalRecordModel->FirstTimeFlowOver()) QbFlurry::LogEvent("FirstTimeFlow_10_Start_Minigame");

  m_PhotoEffect->Object().SetActive(true);
  co_await WalkTo(RunwayEnd, m_Walk01Camera, m_Walk02Camera, m_Walk03Camera);
  co_await PoseForPhotos(m_PoseCamera);
  FollowGirl(false);
  for (const Role& girl : m_Roles) {
    girl->Animation()->Play(ContestData->CA_Contest_Walk);
    const Vector3 place = girl->GetTransform().Position();
    TurnTo(girl, {place.x, place.y, 0});
    co_await Seconds(0.2f);
  }
  co_await Seconds(1);

  co_await WalkTo(0, m_Walk04Camera, m_Walk05Camera, m_Walk01Camera);
  FollowGirl(false);
  for (const Role& girl : m_Roles) {
    QbAction::RotateTo(&girl->Object(), {}, 1, Ease::Linear);
    co_await Seconds(0.2f);
  }
  co_await Seconds(1);
  FollowGirl(true);
  co_await PoseForPhotos(m_EndCamera);
  FollowGirl(false);

  co_await WalkOff();
  for (const Role& girl : m_Roles) girl->Object().SetActive(false);
  InitVote();
}

// Only before the player's first dance.
bool GameContestSceneManage::ShowHowToPlay() {
  if (!recordStateModel->ShowHowToPlay()) return false;
  recordStateModel->SetShowHowToPlay(false);
  ZunaMainController::ShowPopup("Panel_HowToPlay", Quillo::IModalMaskType::NonMasked, {});
  if (!GlobalRecordModel->FirstTimeFlowOver()) QbFlurry::LogEvent("FirstTimeFlow_9_Tutorial_PopUp");
  return true;
}

// Along the runway, with the buttons of the dance.
Routine GameContestSceneManage::WalkTo(float z, Flight first, Flight second, Flight third) {
  FollowGirl(true);
  LetAudience("clap");
  PlayAll(m_Roles, ContestData->CA_Contest_Walk);
  for (const Role& girl : m_Roles) QbAction::MoveLocalZ(&girl->Object(), z, WalkTime, Ease::Linear);
  InWalk = true;
  m_WalkButtonCoroutine = StartRoutine(m_NoteMiniGameControl->ShowWalkButton());
  co_await Seconds(1);
  for (const Flight& flight : {first, second, third}) {
    Fly(flight);
    co_await Seconds(2);
  }
  StopRoutine(m_WalkButtonCoroutine);
  InWalk = false;
  co_await Seconds(1);
}

Routine GameContestSceneManage::PoseForPhotos(Flight flight) {
  StopRoutine(m_PlayFallCoroutine);
  LetAudience("cheer");
  const auto poses = static_cast<int>(m_PosAnimationDatas.size());
  const Pose pose = m_PosAnimationDatas[static_cast<std::size_t>(Engine::Random::Shared().Range(0, poses))];
  for (std::size_t i = 0; i < m_Roles.size(); ++i) m_Roles[i]->Animation()->Play(pose[i]);
  Fly(flight);
  m_WalkButtonCoroutine = StartRoutine(m_NoteMiniGameControl->ShowCameraButton());
  co_await Seconds(m_Roles.front()->Animation()->GetAnimatinClipLength(pose.back()));
  StopRoutine(m_WalkButtonCoroutine);
}

Routine GameContestSceneManage::WalkOff() {
  LetAudience("clap");
  m_Cheer->Invite(true);
  const std::vector<Path> ways = m_Paths->Out(m_Paths->m_Begin);
  for (std::size_t i = 0; i < m_Roles.size(); ++i) {
    m_Roles[i]->Animation()->Play(ContestData->CA_Contest_Walk);
    TurnTo(m_Roles[i], ways[i].at(2));
    co_await Seconds(1.1f);
    RoleWalk(m_Roles[i], ways[i]);
    co_await Seconds(0.5f);
  }
  m_PhotoEffect->Object().SetActive(false);
  co_await Seconds(getPathLength(ways.back()) / Speed);
}

// What the dance brings -----------------------------------------------------------------------------------------------

// Who misses a coin on the runway makes the girls stumble, once at a time.
void GameContestSceneManage::OnDanceButtonClick(DanceButtonType buttonType, int score) {
  const bool heart = buttonType == DanceButtonType::DanceButton_Heart;
  if (heart)
    m_ParticleScene_Fashion->Play();
  else if (score == 0 && InWalk && (!m_PlayFallCoroutine || m_PlayFallCoroutine->Over()))
    m_PlayFallCoroutine = StartRoutine(PlayFallAni());
  ShowEarned(score, heart, "_ContestMiniGame");
}

void GameContestSceneManage::OnMoveFinish(int score, bool fans) { ShowEarned(score, fans, "_ContestResult"); }

// It has been the player's since it began to fly.
void GameContestSceneManage::ShowEarned(int amount, bool fans, const char* where) {
  if (amount <= 0) return;
  if (fans) return FansControl->ShowAdded(amount);
  GlodControl->ShowAdded(amount);
  GlodControl->LogEarned(where);
}

void GameContestSceneManage::OnFansAdd(int fans) {
  if (fans > 0) FansControl->AddFans(fans);
}

// One of them trips; her friends notice it one after the other. Each begins at a step of her own, with whichever foot.
Routine GameContestSceneManage::PlayFallAni() {
  const auto first = static_cast<std::size_t>(Engine::Random::Shared().Range(0, static_cast<int>(m_Roles.size())));
  const float step = m_Roles.front()->Animation()->GetAnimatinClipLength(ContestData->CA_Contest_Walk) / 2;
  for (std::size_t i = 0; i < m_Roles.size(); ++i) {
    if (i > 0) co_await Seconds(step / 2);
    const auto& girl = m_Roles[(first + i) % m_Roles.size()]->Animation();
    const float steps = girl->animator()->StateTime() / step, next = std::ceil(steps);
    co_await Seconds((next - steps) * step);
    const bool right = std::fmod(next, 2.f) != 0;
    const auto& stumbles = right ? ContestData->CA_Contest_Fall01_Right : ContestData->CA_Contest_Fall01;
    const auto& looks = right ? ContestData->CA_Contest_Fall02_Right : ContestData->CA_Contest_Fall02;
    girl->PlayList({i == 0 ? stumbles : looks, ContestData->CA_Contest_Walk});
  }
  co_await Seconds(m_Roles.front()->Animation()->GetAnimatinClipLength(ContestData->CA_Contest_Fall02_Right));
}

void GameContestSceneManage::PlayShootEffct() {
  m_PhotoEffect->Object().SetActive(true);
  m_PhotoEffect->Play();
  m_PhotoSceneEffect->Play();
}

// The vote ------------------------------------------------------------------------------------------------------------

void GameContestSceneManage::InitVote() {
  m_LightControl->StopAnimation();
  LetAudience("calm");
  for (const Girls* rivals : {&m_CharacterA, &m_CharacterB}) {
    for (const Role& rival : *rivals) rival->Object().SetActive(true);
    PlayAll(*rivals, ContestData->CA_Contest_Walk);
  }
  m_VoteControl->Object().SetActive(true);
  m_VoteControl->OnVote = [this](const std::string& buttonKey, int index) { OnVote(buttonKey, index); };
  m_VoteControl->Init(m_CharacterA, m_CharacterB);
  MoveCamera(VoteCameraPos, VoteCameraRotation, VoteLens);
  m_ShowVoteCoroutine = StartRoutine(ShowVote());
}

Routine GameContestSceneManage::ShowVote() {
  m_FontVote = true;
  m_VoteControl->ResetDress(m_CharacterA, m_CharacterB);
  ZunaAudio::PlaySound(ZunaAudioID::Contest_Applause, false);
  co_await Walk(Rivals(m_Paths->In(m_Paths->m_Vote)), [this](std::size_t pair) { m_VoteControl->DressPair(pair); });
  co_await Seconds(1);
  if (m_CurIndex < VoteCount) {
    m_Cheer->Invite(false);
    m_VoteControl->ShowVoteButton();
  }
  m_FontVote = false;
}

void GameContestSceneManage::OnVote(const std::string& buttonKey, int index) {
  m_CurIndex = index;
  m_Cheer->Invite(true);
  StartRoutine(buttonKey == "VoteNextBtn" ? OnVoteNextBtn() : HideVote());
}

// Who is coming comes first; who is going sees by itself that it was the last time.
Routine GameContestSceneManage::OnVoteNextBtn() {
  if (m_FontVote)
    co_await Engine::Ref<Engine::Operation>(m_ShowVoteCoroutine);
  else if (m_HideVote)
    co_return;
  StartRoutine(HideVote());
}

Routine GameContestSceneManage::HideVote() {
  m_HideVote = true;
  co_await Walk(Rivals(m_Paths->Out(m_Paths->m_Vote)));
  if (m_CurIndex < VoteCount) {
    m_ShowVoteCoroutine = StartRoutine(ShowVote());
  } else {
    m_VoteControl->Object().SetActive(false);
    InitShowScore();
  }
  m_HideVote = false;
}

// The result ----------------------------------------------------------------------------------------------------------

void GameContestSceneManage::InitShowScore() {
  m_LightControl->StopAnimation();
  for (const Role& girl : m_Roles) girl->Object().SetActive(true);
  for (const Girls* rivals : {&m_CharacterA, &m_CharacterB})
    for (const Role& rival : *rivals) rival->Object().SetActive(false);
  MoveCamera(ResultCameraPos, ResultCameraRotate, ParadeLens);
  StartRoutine(ShowCharcterScore());
}

Routine GameContestSceneManage::ShowCharcterScore() {
  const auto toParade = [] {
    QbAction::Move(&Engine::Camera::Main()->Object(), {0.026f, 1.53f, 3.78f}, 0.6f, Ease::Linear);
    QbAction::RotateTo(&Engine::Camera::Main()->Object(), {4.22f, -180, 0}, 0.6f, Ease::Linear);
  };
  toParade();
  co_await Seconds(0.6f);
  m_Result01Camera->PlayAnimation();
  LetAudience("clap");
  const std::vector<Trio> girls = {{m_Roles, m_Paths->In(m_Paths->m_GirlsResult)}};
  co_await Walk(girls);
  co_await Seconds(1);

  ZunaAudio::PlaySound(ZunaAudioID::Contest_Applause, false);
  co_await Walk(Rivals(m_Paths->In(m_Paths->m_Result)));
  co_await Seconds(1);
  for (const Girls* rivals : {&m_CharacterA, &m_CharacterB}) PlayAll(*rivals, ContestData->CA_Contest_Standby);
  m_Result01Camera->Stop();
  toParade();
  co_await Seconds(0.6f);

  LetAudience("cheer");
  m_Cheer->Invite(false);
  m_ContestResultControl->Object().SetActive(true);
  co_await m_ContestResultControl->Show(m_Roles, m_CharacterA, m_CharacterB);
}

void GameContestSceneManage::OnPopupClosed(std::string popupKey) {
  if (popupKey == "HowToPlay") HowToPlayShowing = false;
  if (popupKey == "Rateus") GoToMap();
  if (popupKey != "ContestResultPop") return;
  SetGuidOver();
  if (ContestData->CharacterResultRank == 1) rateUsService->SmallSatisfactionPointReached();
  if (rateUsService->ShouldShowRateUs())
    ZunaMainController::ShowPopup("Panel_RateUSPop", Quillo::IModalMaskType::NonMasked, {});
  else
    GoToMap();
}

// Who comes again during the guide goes on from there.
void GameContestSceneManage::SetGuidOver() {
  if (GlobalRecordModel->FirstTimeFlowOver()) return;
  constexpr int AfterContest = 2;
  GuideData& guide = GuideData::Instance();
  if (guide.CurGuide() < AfterContest) guide.SetCurGuide(AfterContest);
  QbFlurry::LogEvent("FirstTimeFlow_11_Contest_Completed");
}

void GameContestSceneManage::GoToMap() {
  QbFlurry::m_SpecialSceneEntryFrom = Brisel::SceneEntryFrom::From_Done_Click;
  ZunaMainController::EnterScene(ZunaSceneID::Map);
}

// People and cameras --------------------------------------------------------------------------------------------------

float GameContestSceneManage::getPathLength(const Path& pPath) {
  float length = 0;
  for (std::size_t i = 1; i < pPath.size(); ++i) length += (pPath[i] - pPath[i - 1]).Length();
  return length;
}

void GameContestSceneManage::RoleWalk(const Role& roleControl, const Path& path) {
  const float time = getPathLength(path) / Speed;
  Engine::Tween::MoveAlong(roleControl, path, time).FacePath(TurnTime).Then([this, roleControl] {
    roleControl->Animation()->Play(ContestData->CA_Contest_Standby);
  });
}

// Those on the right do as those on the left.
std::vector<GameContestSceneManage::Trio> GameContestSceneManage::Rivals(const std::vector<Path>& ways) const {
  std::vector<Path> mirrored;
  for (const Path& way : ways) mirrored.push_back(StageWays::Mirrored(way));
  return {{m_CharacterA, ways}, {m_CharacterB, mirrored}};
}

// One of each trio after the other sets out; ends as the last ones arrive.
Routine GameContestSceneManage::Walk(std::vector<Trio> trios, std::function<void(std::size_t)> getReady) {
  for (std::size_t i = 0; i < m_Roles.size(); ++i) {
    if (i > 0) co_await Seconds(1);
    if (getReady) getReady(i);
    for (const Trio& trio : trios) {
      trio.girls[i]->Object().SetActive(true);
      trio.girls[i]->Animation()->Play(ContestData->CA_Contest_Walk);
      RoleWalk(trio.girls[i], trio.ways[i]);
    }
  }
  co_await Seconds(getPathLength(trios.back().ways.back()) / Speed);
}

void GameContestSceneManage::TurnTo(const Role& role, const Vector3& point) {
  const Vector3 way = point - role->GetTransform().Position();
  const float angle = std::atan2(way.x, way.z) * 180 / std::numbers::pi_v<float>;
  QbAction::RotateTo(&role->Object(), {0, angle, 0}, 1, Ease::Linear);
}

void GameContestSceneManage::PlayAll(const Girls& girls, const Engine::Ref<Brisel::QbAnimationData>& entry) {
  for (const Role& girl : girls) girl->Animation()->Play(entry);
}

void GameContestSceneManage::FollowGirl(bool follow) {
  if (m_MainCameraParent) m_MainCameraParent->SetParent(follow ? &m_Roles.at(1)->GetTransform() : m_CameraHome);
}

void GameContestSceneManage::Fly(const Flight& flight) { StartRoutine(flight->Play("")); }

void GameContestSceneManage::MoveCamera(const Vector3& place, const Vector3& angles, float lens) {
  Engine::Tween::MoveLocal(Engine::Camera::Main(), place, 0.6f);
  Engine::Tween::RotateLocal(Engine::Camera::Main(), angles, 0.6f);
  const auto camera = Engine::Camera::Main();
  Engine::Tween::Value(camera, camera->fieldOfView, lens, 0.6f, [camera](float wide) { camera->fieldOfView = wide; });
}

// Who claps and cheers is heard.
void GameContestSceneManage::LetAudience(const std::string& mood) {
  m_SceneTranParent->Get<Engine::Animator>()->CrossFade(mood, 0.2f);
  if (mood != "calm") ZunaAudio::PlaySound(ZunaAudioID::Contest_Applause, false);
}

void GameContestSceneManage::Fields(Engine::Archive& fields) {
  GameGenericSceneBase::Fields(fields);
  fields("m_MainCameraParent", m_MainCameraParent)("m_SceneTranParent", m_SceneTranParent)("m_Paths", m_Paths);
  fields("m_Moods", m_Moods)("m_Cheer", m_Cheer)("m_EnterCamera", m_EnterCamera);
  fields("m_EndCamera", m_EndCamera)("m_PoseCamera", m_PoseCamera);
  fields("m_Walk01Camera", m_Walk01Camera)("m_Walk02Camera", m_Walk02Camera)("m_Walk03Camera", m_Walk03Camera);
  fields("m_Walk04Camera", m_Walk04Camera)("m_Walk05Camera", m_Walk05Camera)("m_Result01Camera", m_Result01Camera);
  fields("m_LightControl", m_LightControl)("m_PhotoEffect", m_PhotoEffect)("m_PhotoSceneEffect", m_PhotoSceneEffect);
  fields("m_ParticleScene_Fashion", m_ParticleScene_Fashion)("m_ChooseEventControl", m_ChooseEventControl);
  fields("m_VoteControl", m_VoteControl)("m_ContestResultControl", m_ContestResultControl);
  fields("GlodControl", GlodControl)("FansControl", FansControl);
}

}  // namespace Game
