/*
 * Runs the title scene through routines that go on side by side. initCharacter sets up the girls
 * and starts the endless Pose; OnLoadingFinished starts the camera flight and turns to the age
 * gate without waiting for it. Answer and Pose both play on the same girls, and the current
 * animation entry decides between them: while it is the greeting, Pose leaves her alone.
 */
#include "game/shell/GameCoverSceneManage.h"

#include "engine/motion/ParticleSystem.h"
#include "engine/values/Random.h"
#include "engine/wiring/Injector.h"
#include "framework/ZunaMainController.h"
#include "framework/animation/QbCharacterAnimation.h"
#include "framework/data/ZunaGlobalData.h"
#include "game/profile/ZunaGcGpgsService.h"
#include "game/shell/GameCameraAniControl.h"
#include "services/PublishingSignals.h"

namespace Game {

void GameCoverSceneManage::Wire(Engine::Injector& from) {
  GameLineUpSceneBase::Wire(from);
  from.Into(sessionStartSignal);
}

void GameCoverSceneManage::initCharacter() {
  GameLineUpSceneBase::initCharacter();
  constexpr const char* m_CharacterAnimator[] = {"contest_player01_animator", "contest_player02_animator",
                                                 "contest_player03_animator"};
  std::vector<Girl> girls;
  for (std::size_t i = 0; i < m_Roles.size(); ++i) {
    // Three girls stand at -0.6, 0 and 0.6. There must be no more than three, as the animator
    // table here and the pose sets have three entries each.
    m_Roles[i]->GetTransform().SetLocalPosition({0.6f * (static_cast<float>(i) - 1), 0, 0});
    m_Roles[i]->Animation()->SetAnimatorController(m_CharacterAnimator[i]);
    m_Roles[i]->Object().SetActive(true);
    girls.push_back(&m_Roles[i]->Object());
  }
  LineUp(girls);
  KeepOutOfStep();
  StartRoutine(Pose());
}

void GameCoverSceneManage::Answer(int index) {
  const CoverPageData& data = CoverPageData::Instance();
  const auto& animation = m_Roles[static_cast<std::size_t>(index)]->Animation();
  // Another tap during the greeting does not start it again. The standby after it keeps her moving
  // until Pose reaches her next.
  if (animation->CurrAnimData() != data.Greeting) animation->PlayList({data.Greeting, data.CA_CoverPage_Standby});
}

void GameCoverSceneManage::PlayUnlessSheGreets(const Role& role, const CoverPageData::Entry& entry) {
  const auto& animation = role->Animation();
  if (animation->CurrAnimData() != CoverPageData::Instance().Greeting) animation->Play(entry);
}

Engine::Routine GameCoverSceneManage::Pose() {
  constexpr float StandbyTime = 2.333f;
  const CoverPageData& data = CoverPageData::Instance();
  const auto standby = [&] {
    for (const Role& role : m_Roles) PlayUnlessSheGreets(role, data.CA_CoverPage_Standby);
  };
  standby();
  co_await Engine::Seconds(StandbyTime);
  while (true) {
    const auto& poses = data.Poses[static_cast<std::size_t>(Engine::Random::Shared().Range(0, 2))];
    for (std::size_t i = 0; i < m_Roles.size(); ++i) PlayUnlessSheGreets(m_Roles[i], poses[i]);
    // All entries of a set share one clip, so the first girl's length does for all, even if she is
    // greeting and skipped this pose.
    co_await Engine::Seconds(m_Roles.front()->Animation()->GetAnimatinClipLength(poses.front()));
    // The standby plays only once per call, so it is started anew each time: 2 x 2.333, about 4.7
    // seconds between poses.
    for (int i = 0; i < 2; ++i) {
      standby();
      co_await Engine::Seconds(StandbyTime);
    }
  }
}

void GameCoverSceneManage::OnLoadingFinished() {
  GameLineUpSceneBase::OnLoadingFinished();
  StartCoverAnim();
  const auto gameServices = ZunaGcGpgsService::Instance();
  // With no age selected yet, 13 is set before the popup is asked for.
  if (!gameServices->AgeGateAgeSelected()) gameServices->SetAgeGateAge(13);
  gameServices->ShowAgeGatePopup();
}

void GameCoverSceneManage::StartCoverAnim() { StartRoutine(PlayCoverAnim()); }

Engine::Routine GameCoverSceneManage::PlayCoverAnim() {
  // The particles wait for the end of the flight. It runs inside this routine, so the camera
  // control's own Stop does not end it.
  co_await m_EnterCamera->Play("");
  m_CoverpagePar->Play();
}

void GameCoverSceneManage::OnButtonClickWithButtonName(const Button& button, const std::string& pButtonName) {
  GameLineUpSceneBase::OnButtonClickWithButtonName(button, pButtonName);
  if (pButtonName != "tomap") return;
  if (!Brisel::ZunaGlobalData::m_GamePlayIsStarted) {
    // Set before the signal goes out, so listeners already find the game started. Later visits to
    // the title find the flag set and just enter the map.
    Brisel::ZunaGlobalData::m_GamePlayIsStarted = true;
    sessionStartSignal->Dispatch();
  }
  Brisel::ZunaMainController::EnterScene(Brisel::ZunaSceneID::Map);
}

void GameCoverSceneManage::Fields(Engine::Archive& fields) {
  GameLineUpSceneBase::Fields(fields);
  fields("m_EnterCamera", m_EnterCamera)("m_CoverpagePar", m_CoverpagePar);
}

}  // namespace Game
