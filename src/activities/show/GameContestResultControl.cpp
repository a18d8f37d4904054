#include "activities/show/GameContestResultControl.h"

#include "activities/show/GameContestData.h"
#include "activities/show/GameContestRankView.h"
#include "activities/show/GameContestResultSceneStatus.h"
#include "activities/show/Reward.h"
#include "activities/show/VoteParts.h"
#include "characters/dress/ZunaRoleEntity.h"
#include "engine/canvas/Image.h"
#include "engine/device/Console.h"
#include "engine/motion/Animator.h"
#include "engine/motion/ClipState.h"
#include "engine/render/Camera.h"
#include "engine/render/Sprite.h"
#include "engine/values/Format.h"
#include "engine/values/Random.h"
#include "engine/wiring/Injector.h"
#include "engine/world/World.h"
#include "framework/ZunaMainController.h"
#include "framework/animation/QbCharacterAnimation.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/data/ZunaGlobalRecordModel.h"
#include "framework/gestures/GestureSignals.h"
#include "framework/util/QbAction.h"
#include "framework/util/ZunaTransformExtensions.h"
#include "game/profile/GameCenterData.h"
#include "game/profile/Portrait.h"
#include "game/profile/RankInfoData.h"
#include "game/purse/RewardSignals.h"
#include "game/record/SavedRecord.h"
#include "game/shell/GameCameraAniControl.h"
#include "game/shell/GameGlobalData.h"

namespace Game {

using Brisel::QbAction;
using Brisel::ZunaAudio;
using Engine::Ease;
using Engine::Random;
using Engine::Routine;
using Engine::Seconds;
using Engine::Vector3;
using Data = GameGlobalData;

namespace {

constexpr int RewardPieces = 10;
// What is drawn over the review's panel, and what no camera of the evening sees.
constexpr int DefaultLayer = 0, BackgroundLayer = 8, UnseenLayer = 10;
constexpr Vector3 ToThePanel = {0, 0.48f, 1.24f};

// How the camera of those before the panels looks, and how wide: like the main one; past the three girls, so that they
// stand on the left half of the review; up, so that all nine stand below their scores.
constexpr Vector3 Straight = {}, PastTheGirls = {-5, 15, 0}, Upwards = {-3.7f, 0, 0};
constexpr float Lens = 50, ReviewLens = 70, ScoresLens = 57.5f;

void SetLayer(const Girls& girls, int layer) {
  for (const auto& girl : girls) Brisel::ZunaTransformExtensions::SetSelfAndChildLayer(&girl->GetTransform(), layer);
}

void Step(const Girls& girls, const Vector3& way) {
  for (const auto& girl : girls)
    QbAction::MoveLocal(&girl->Object(), girl->GetTransform().LocalPosition() + way, 0.3f, Ease::OutQuad);
}

float ScoreOf(int rank) {
  static constexpr int Tiers[][2] = {{GameContestData::FirstScoreHeight, GameContestData::FirstScoreLow},
                                     {GameContestData::SecondScoreHeight, GameContestData::SecondScoreLow},
                                     {GameContestData::ThirdScoreHeight, GameContestData::ThirdScoreLow}};
  const auto& [high, low] = Tiers[rank - 1];
  return static_cast<float>(Random::Shared().Range(high, low));
}

}  // namespace

void GameContestResultControl::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(m_GenerateStarSingal, GlobalData, mDestoryStarSingal, tapGesture, GlobalRecordModel, ContestData);
}

Routine GameContestResultControl::Show(Girls roles, Girls leftRoles, Girls rightRoles) {
  m_ImageNum->Object().SetActive(false);
  m_FrontCamera->SetActive(true);
  co_await ReviewVisits(roles, {leftRoles[0], leftRoles[1], rightRoles[0], rightRoles[1]});

  m_ResultTalk->InitSize();
  m_ImageNum->Object().SetActive(true);
  co_await ShowCountDown();
  ProcessScore(roles);
  const bool won = ContestData->CharacterResultRank == 1;
  co_await TakePortraits(roles, won);  // while all stand still
  co_await Seconds(0.5f);

  m_ImageNum->Object().SetActive(false);
  m_RankView->Object().SetActive(true);
  for (const Girls* girls : {&roles, &leftRoles, &rightRoles}) SetLayer(*girls, BackgroundLayer);
  TurnFrontCamera(Upwards, ScoresLens);
  std::optional<Reward> fans, coins;  // before the scores rise: the player may leave meanwhile
  SavedRecord()->SaveTogether([&] {
    if (won) GameCenterData::Instance().AddFashionDivasTimes();
    fans.emplace(FansFor(roles), true);
    coins.emplace(CoinsForRank(), false);
  });
  co_await m_RankView->ShowScore();

  ZunaAudio::PlaySound(won ? ZunaAudioID::Contest_Fireworks : ZunaAudioID::Contest_Not_Winning, false);
  fans->Drop(m_GenerateStarSingal, RewardPlaces::Fans, RewardPieces);
  StartRoutine(m_ResultCamera->Play(""));
  Celebrate(leftRoles, ContestData->LeftCharacterResultRank, 0);
  Celebrate(rightRoles, ContestData->RightCharacterResultRank, 0);
  Celebrate(roles, ContestData->CharacterResultRank, 1);
  co_await Seconds(roles.front()->Animation()->GetAnimatinClipLength(won ? ContestData->CA_Contest_Crown
                                                                         : ContestData->CA_Contest_Crown2));

  coins->Drop(m_GenerateStarSingal, RewardPlaces::Coins, RewardPieces);
  co_await Seconds(2);
  mDestoryStarSingal->Dispatch();
  co_await Seconds(4);
  Brisel::ZunaMainController::ShowPopup("Panel_ContestResult", Quillo::IModalMaskType::Masked, {});
}

// A tap ends it early. `behind`: whom the panel covers; drawing them would take a third of the time.
Routine GameContestResultControl::ReviewVisits(Girls roles, Girls behind) {
  constexpr float ReadingTime = 5;
  m_ScenesStatus = GetAllBelow<GameContestResultSceneStatus>();
  for (const auto& row : m_ScenesStatus) row->Object().SetActive(false);
  m_Talk->InitSize();
  co_await Seconds(3);

  SetLayer(roles, BackgroundLayer);
  Step(roles, ToThePanel);
  TurnFrontCamera(PastTheGirls, ReviewLens);
  co_await Seconds(0.3f);
  m_SceneMake->SetActive(true);
  SetLayer(behind, UnseenLayer);
  co_await Seconds(0.5f);
  for (const auto& row : m_ScenesStatus) {
    row->Object().SetActive(true);
    row->StartRoutine(row->ShowSceneStatus());
    co_await Seconds(0.4f);
  }

  tapGesture->Add(this, &GameContestResultControl::OnTapGesture);
  const float begin = Engine::TheWorld().Time();
  while (!m_IsTap && Engine::TheWorld().Time() - begin < ReadingTime) co_await Engine::EndOfFrame();
  tapGesture->Remove(this, &GameContestResultControl::OnTapGesture);

  for (const auto& row : m_ScenesStatus) row->Object().SetActive(false);
  m_SceneMake->SetActive(false);
  SetLayer(behind, DefaultLayer);
  Step(roles, -ToThePanel);
  TurnFrontCamera(Straight, Lens);
  co_await Seconds(0.3f);
  SetLayer(roles, DefaultLayer);
}

void GameContestResultControl::TurnFrontCamera(const Vector3& angles, float lens) {
  constexpr float Time = 0.3f;
  const auto front = m_FrontCamera->Get<Engine::Camera>();
  Engine::Tween::RotateLocal(front, angles, Time);
  Engine::Tween::Value(front->Object(), front->fieldOfView, lens, Time,
                       [front](float wide) { front->fieldOfView = wide; });
}

Routine GameContestResultControl::ShowCountDown() {
  m_ImageNum->Object().SetActive(false);
  co_await Seconds(0.5f);
  m_ImageNum->Object().SetActive(true);
  for (const auto& digit : m_Sprites) co_await PlayNum(digit);
  m_ImageNum->GetTransform().SetLocalScale({});
}

Routine GameContestResultControl::PlayNum(Engine::Ref<Engine::Sprite> _sprite) {
  m_ImageNum->SetSprite(_sprite);
  m_ImageNum->SetNativeSize();
  m_ImageNum->GetTransform().SetLocalScale({3, 3, 3});
  QbAction::ScaleTo(&m_ImageNum->Object(), {1, 1, 1}, 0.3f, Ease::InSine);
  ZunaAudio::PlaySound(ZunaAudioID::Contest_Counting_Down, false);
  co_await Seconds(1);
}

// A new player's first contest always ends in the second place.
void GameContestResultControl::ProcessScore(const Girls& roles) {
  const float chance = GetWinningProbability(roles);
  Engine::LogError("Win Probability is : " + Engine::Format("{0}", chance));
  int& rank = ContestData->CharacterResultRank;
  if (!GlobalRecordModel->FirstTimeFlowOver())
    rank = 2;
  else
    rank = Random::Shared().Part() < chance ? 1 : 2 + Random::Shared().Range(0, 2);
  ContestData->CharacterScore = ScoreOf(rank);

  int &left = ContestData->LeftCharacterResultRank, &right = ContestData->RightCharacterResultRank;
  const int better = rank == 1 ? 2 : 1, worse = rank == 3 ? 2 : 3;
  const bool rightIsBetter = (Random::Shared().Range(0, 2) == 1) != (rank == 3);
  left = rightIsBetter ? worse : better;
  right = rightIsBetter ? better : worse;
  ContestData->LeftCharacterScore = ScoreOf(left);
  ContestData->RightCharacterScore = ScoreOf(right);
}

float GameContestResultControl::GetWinningProbability(const Girls& roles) const {
  return Data::BaseWinProbability +
         Data::ScoreFactor * (static_cast<float>(GetFashionScore(roles)) / static_cast<float>(Data::MaxFashionScore));
}

bool GameContestResultControl::MatchesShow(const std::string& shop) const {
  return GlobalData->IsCurEventContainScene(shop);
}
int GameContestResultControl::GetFashionScore(const Girls& roles) const {
  return FashionScore(roles, *GlobalData, [this](const std::string& shop) { return MatchesShow(shop); });
}
bool GameContestResultControl::IsContansItem(const Girls& roles, const std::string& category) const {
  return WearSuiting(roles, category, [this](const std::string& shop) { return MatchesShow(shop); });
}

int GameContestResultControl::FansFor(const Girls& roles) const {
  constexpr int FirstFans = 337;
  if (!GlobalRecordModel->FirstTimeFlowOver()) return FirstFans;
  return static_cast<int>(static_cast<float>(GetFashionScore(roles)) / static_cast<float>(Data::MaxFashionScore) *
                          static_cast<float>(Data::BaseShowFansGain));
}

int GameContestResultControl::CoinsForRank() const {
  return Data::CoinsFor(GlobalData->SelectCurEventStatusType(), ContestData->CharacterResultRank == 1);
}

// For the last card, as they feel now; one in a frame, since that takes long. On the stage each goes on as she was.
Routine GameContestResultControl::TakePortraits(Girls girls, bool won) {
  constexpr float Cheers[] = {2, 2, 2.4f}, Sighs = 0.5f;  // seconds
  const auto& feeling = won ? ContestData->CA_Contest_Crown : ContestData->CA_Contest_Crown2;
  for (std::size_t i = 0; i < girls.size(); ++i) {
    Engine::ClipState moment(feeling->AnimName, girls[i]->Animation()->GetAnimationClip(feeling->AnimName));
    moment.SetTime(won ? Cheers[i] : Sighs);
    moment.Apply(girls[i]->Animation()->animator()->Object());
    if (!won) CloseMouth(*girls[i]);
    RankInfoData::Instacne()->UpdateHeadPic(i, *girls[i]);
    co_await Engine::NextFrame();
  }
}

void GameContestResultControl::Celebrate(const Girls& girls, int rank, std::size_t middle) {
  const auto &crown = ContestData->CA_Contest_Crown, &glad = ContestData->CA_Contest_Glad,
             &sulk = ContestData->CA_Contest_Crown2;
  const bool won = rank == 1;
  for (const auto& girl : girls)
    girl->Animation()->PlayList(won ? Brisel::QbCharacterAnimation::Entries{crown, glad, crown, glad}
                                    : Brisel::QbCharacterAnimation::Entries(4, sulk));
  if (!won) return;
  m_ResultFlowerEffect->GetTransform().SetPosition(girls.at(middle)->GetTransform().Position());
  Brisel::ZunaTransformExtensions::SetSelfAndChildLayer(&m_ResultFlowerEffect->GetTransform(), BackgroundLayer);
  m_ResultFlowerEffect->SetActive(true);
}

void GameContestResultControl::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("m_ImageNum", m_ImageNum)("m_Talk", m_Talk)("m_ResultTalk", m_ResultTalk)("m_Sprites", m_Sprites);
  fields("m_SceneMake", m_SceneMake)("m_RankView", m_RankView)("m_ResultCamera", m_ResultCamera);
  fields("m_ResultFlowerEffect", m_ResultFlowerEffect)("m_FrontCamera", m_FrontCamera);
}

}  // namespace Game
