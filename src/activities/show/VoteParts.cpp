#include "activities/show/VoteParts.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/render/Sprite.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/load/ZunaLoad.h"
#include "framework/util/QbAction.h"
#include "framework/util/QbTransformExtensions.h"

namespace Game {

using Brisel::QbAction;
using Brisel::QbPosition;
using Brisel::ZunaAudio;
using Engine::Ease;
using Engine::Seconds;

namespace {

void SetScale(Engine::Component& component, float scale) {
  component.GetTransform().SetLocalScale({scale, scale, scale});
}
void ScaleTo(Engine::Component& component, float scale, float seconds, Ease ease) {
  QbAction::ScaleTo(&component.Object(), {scale, scale, scale}, seconds, ease);
}

}  // namespace

void GameVoteScore::Init() { SetScale(*this, 0); }

void GameVoteScore::SetScore(int score) {
  static constexpr Engine::Color Velvet = {0.871f, 0.231f, 0.455f, 1}, Grey = {0.478f, 0.4f, 0.463f, 1};
  m_Score = score;
  m_ScoreText->SetText(std::to_string(score) + "%");
  m_ScoreText->SetOutline(score > 50 ? Velvet : Grey, 9);
  StartRoutine(ShowScore());
}

Engine::Routine GameVoteScore::ShowScore() {
  ScaleTo(*this, 1, 0.3f, Ease::OutBack);
  co_await Seconds(2);
  ScaleTo(*this, 0, 0.3f, Ease::Linear);
}

void GameVoteScore::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("m_ScoreText", m_ScoreText);
}

void GameVoteStatusBar::WhenStarted() {
  GameView::WhenStarted();
  Init();
}

void GameVoteStatusBar::Init() {
  for (const auto& star : m_Stars) star->SetSprite(m_StarNormalSpr);
  m_StarEnd->SetSprite(m_StarEndNormalSpr);
  QbAction::Stop(&m_StarEnd->Object());
  SetScale(*m_StarEnd, 1);
  StopAllRoutines();  // the panel's start and the vote's both ask for it
  StartRoutine(SlideIn());
}

Engine::Routine GameVoteStatusBar::SlideIn() {
  QbPosition::SetLocal_Y(&GetTransform(), -300);
  co_await Seconds(2);
  QbAction::MoveLocalY(&Object(), 50, 0.5f, Ease::Linear);
}

void GameVoteStatusBar::ShowStar(int index) {
  const auto number = static_cast<std::size_t>(index);
  if (index < 1 || number > m_Stars.size()) return;
  if (number == m_Stars.size()) {
    m_StarEnd->SetSprite(m_StarEndSelectSpr);
    SetScale(*m_StarEnd, 1.2f);
    QbAction::ScalePingPongTo(&m_StarEnd->Object(), {1.4f, 1.4f, 1.4f}, 0.4f, Ease::Linear);
  }
  const auto& star = m_Stars[number - 1];
  SetScale(*star, 1);
  star->SetSprite(m_StarSelectSpr);
  const auto effect = Brisel::ZunaLoad::Instantiate("Contest_Bar_effect", &star->GetTransform());
  effect->GetTransform().SetPosition(star->GetTransform().Position());
  ZunaAudio::PlaySound(ZunaAudioID::Contest_Lighting_Up_Stars, false);
}

void GameVoteStatusBar::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("m_Stars", m_Stars)("m_StarEnd", m_StarEnd)("m_StarNormalSpr", m_StarNormalSpr);
  fields("m_StarSelectSpr", m_StarSelectSpr)("m_StarEndNormalSpr", m_StarEndNormalSpr);
  fields("m_StarEndSelectSpr", m_StarEndSelectSpr);
}

void GameVoteVS::Init() { SetScale(*this, 0); }

void GameVoteVS::Show() {
  SetScale(*this, 3);
  ScaleTo(*this, 1, 0.3f, Ease::OutBack);
  ZunaAudio::PlaySound(ZunaAudioID::Contest_VS_In, false);
}

void GameVoteVS::Hide() {
  QbAction::Stop(&Object());
  ScaleTo(*this, 0, 0.3f, Ease::InBack);
}

void GameVoteNextButton::WhenStarted() {
  ZunaUINormalButton::WhenStarted();
  if (m_PlayPingpong) PlayPingpong();
}

void GameVoteNextButton::PlayPingpong() {
  SetScale(*this, 1);
  QbAction::Stop(&Object());
  QbAction::ScalePingPongTo(&Object(), {1.1f, 1.1f, 1.1f}, 1, Ease::Linear);
}

void GameVoteNextButton::Show() {
  Object().SetActive(true);
  SetScale(*this, 0);
  QbAction::ScaleTo(&Object(), {1, 1, 1}, 1, Ease::OutBack).Then([this] { PlayPingpong(); });
}

void GameVoteNextButton::Hide() { Object().SetActive(false); }

void GameVoteNextButton::OnButtonPress(bool press) {
  ZunaUINormalButton::OnButtonPress(press);
  QbAction::Stop(&Object());
  if (!press) PlayPingpong();
}

void GameVoteNextButton::Fields(Engine::Archive& fields) {
  ZunaUINormalButton::Fields(fields);
  fields("m_PlayPingpong", m_PlayPingpong);
}

Engine::Routine GameVoteTalk::ShowDialog() {
  constexpr float Hidden = -350, Shown = -52, SlideTime = 0.35f, BubbleTime = 0.3f;
  m_dialog->GetTransform().SetLocalScale({});
  QbPosition::SetLocal_Y(&GetTransform(), Hidden);
  QbAction::MoveLocalY(&Object(), Shown, SlideTime, Ease::OutQuad);
  co_await Seconds(SlideTime);
  ZunaAudio::PlaySound(ZunaAudioID::Button_Click_01, false);
  QbAction::ScaleTo(m_dialog, {1, 1, 1}, BubbleTime, Ease::OutBack);
  co_await Seconds(m_ShowTime);
  QbAction::ScaleTo(m_dialog, {}, BubbleTime, Ease::InBack);
  co_await Seconds(BubbleTime);
  QbAction::MoveLocalY(&Object(), Hidden, SlideTime, Ease::Linear);
  co_await Seconds(SlideTime);
}

void GameVoteTalk::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("m_dialog", m_dialog)("m_ShowTime", m_ShowTime);
}

}  // namespace Game
