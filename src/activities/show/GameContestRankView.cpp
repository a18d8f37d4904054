#include "activities/show/GameContestRankView.h"

#include <array>

#include "activities/show/GameContestData.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/motion/Animation.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/wiring/Injector.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/audio/ZunaAudioID.h"
#include "framework/util/QbAction.h"
#include "framework/util/ZunaSprite.h"
#include "kernel/util/InterfaceExtensions.h"

namespace Game {

using Brisel::QbAction;
using Engine::Ease;
using Engine::Seconds;

void GameContestRankView::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(ContestData);
}

Engine::Routine GameContestRankView::ShowScore() {
  constexpr float SlideTime = 0.6f, RiseTime = 1.6f;
  for (const Column& column : {m_Left, m_Right, m_Middle}) {
    column.RankMask->Object().SetActive(false);
    column.Rank->Object().SetActive(false);
    column.ScoreRank->SetActive(false);
  }
  m_RankFontBG->GetTransform().SetLocalPosition({0, -4.2f, 0});
  m_RankBackBG->GetTransform().SetLocalPosition({0, -520, 0});
  for (const auto& panel : {m_RankFontBG, m_RankBackBG}) {
    panel->SetActive(true);
    QbAction::MoveLocalY(panel, 0, SlideTime, Ease::Linear);
  }
  co_await Seconds(SlideTime);

  struct Result {
    Column column;
    float score;
    int rank;
  };
  const Result left = {m_Left, ContestData->LeftCharacterScore, ContestData->LeftCharacterResultRank};
  const Result right = {m_Right, ContestData->RightCharacterScore, ContestData->RightCharacterResultRank};
  const Result middle = {m_Middle, ContestData->CharacterScore, ContestData->CharacterResultRank};
  for (const Result& result : {left, right, middle}) {
    const Column column = result.column;
    SetScore(column, 0);
    column.RankMask->Object().SetActive(true);
    column.ScoreRank->SetActive(true);
    Brisel::ZunaAudio::PlaySound(ZunaAudioID::Contest_Score_Raising, false);
    column.Particle->Play();
    Engine::Tween::Value(this->Object(), 0, result.score, RiseTime, [column](float score) { SetScore(column, score); });
    co_await Seconds(RiseTime);
    column.Particle->Stop();
  }

  for (const Result& result : {left, right, middle}) {
    const auto& medal = result.column.Rank;
    Brisel::ZunaSprite::SetSprite(medal, "number_" + std::to_string(result.rank), true);
    medal->GetTransform().SetLocalScale({3, 3, 3});
    medal->Object().SetActive(true);
    Engine::Transform& score = result.column.Score->GetTransform();
    score.SetLocalPosition(score.LocalPosition() + Engine::Vector3{20, 0, 0});
    QbAction::ScaleTo(&medal->Object(), {0.8f, 0.8f, 0.8f}, SlideTime, Ease::OutBack);
  }
  co_await Seconds(SlideTime);

  for (const Result& result : {left, right, middle}) {
    if (result.rank != 1) continue;
    result.column.RankParticle->Object().SetActive(true);
    result.column.RankParticle->Play();
    co_return;
  }
}

void GameContestRankView::SetScore(const Column& column, float score) {
  const float height = score / GameContestData::HightScore * GameContestData::RankScoreHeight;
  Quillo::RectTransformExtensions::SetHeight(*column.RankMask, height);
  Engine::Transform& marker = column.ScoreRank->GetTransform();
  marker.SetLocalPosition({marker.LocalPosition().x, height * 0.5f, 0});
  column.Score->SetText(std::to_string(static_cast<int>(score)));
}

void GameContestRankView::FieldsOf(Column& column, const std::string& side, Engine::Archive& fields) {
  const auto name = [&](const char* part) { return "m_" + side + part; };
  fields(name("RankMask").c_str(), column.RankMask)(name("ScoreRank").c_str(), column.ScoreRank);
  fields(name("Score").c_str(), column.Score)(name("Rank").c_str(), column.Rank);
  fields(name("Particle").c_str(), column.Particle)(name("RankParticle").c_str(), column.RankParticle);
}

void GameContestRankView::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  FieldsOf(m_Left, "Left", fields);
  FieldsOf(m_Middle, "Middle", fields);
  FieldsOf(m_Right, "Right", fields);
  fields("m_RankFontBG", m_RankFontBG)("m_RankBackBG", m_RankBackBG);
}

}  // namespace Game
