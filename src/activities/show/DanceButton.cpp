/*
 * Grades a tap by the size of its ring and carries the score to the counter with effects. A button
 * built on this class reads the ring, calls Grade, shows the label and starts showTrailingBoom,
 * which books the score at once and sends it when the flight ends. Without a flight, SendScore can
 * be called directly.
 */
#include "activities/show/DanceButton.h"

#include <algorithm>

#include "activities/show/ContestSignals.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/motion/Animation.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/wiring/Injector.h"
#include "framework/util/QbAction.h"
#include "game/profile/CharacterProfileData.h"
#include "game/purse/InFlight.h"
#include "game/shell/GameGlobalData.h"

namespace Game {

using Data = GameGlobalData;

void DanceButton::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(mTShowSendScoreSignal);
}

// A large ring means an early tap. At 0.8 the tap is cool, at 0.5 perfect, at 0.25 cool again and
// at 0.1 good; at exactly 0.3 a whole button gives cool and a half gives perfect.
int DanceButton::Grade(float ring, bool half) {
  if (ring < 0) return Data::CoinPerMiss;
  if (ring >= 1 || ring < 0.2f) return Data::CoinPerGood;
  const bool early = ring >= 0.7f, late = half ? ring < 0.3f : ring <= 0.3f;
  return early || late ? Data::CoinPerCool : Data::CoinPerPerfect;
}

float DanceButton::RingOf(const Part& button) {
  return button->FindBelow("Image - Button - BG")->GetTransform().LocalScale().x;
}

void DanceButton::TakeNoMoreTaps(const Part& button) { button->Get<Engine::CanvasGroup>()->takesHits = false; }

void DanceButton::HideImages(Engine::GameObject& below) {
  for (const auto& image : below.GetAllBelow<Engine::Image>()) image->SetEnabled(false);
}

void DanceButton::PlayParticles(Engine::GameObject& below, const std::vector<Particles>& butThese) {
  for (const Particles& particles : below.GetAllBelow<Engine::ParticleSystem>())
    if (std::ranges::find(butThese, particles) == butThese.end()) particles->Play();
}

void DanceButton::ShowGrade(const Labels& labels, int score) {
  // Grades are known by their coins alone, so the values must differ; a score that fits none of
  // these three shows the miss.
  const Part& label = score == Data::CoinPerPerfect ? labels.perfect
                      : score == Data::CoinPerCool  ? labels.cool
                      : score == Data::CoinPerGood  ? labels.good
                                                    : labels.miss;
  label->SetActive(true);
  label->Get<Engine::Animation>()->Play("Dance_UI_Cool_Effect");
}

Engine::Routine DanceButton::showTrailingBoom(Particles trail, Particles boom, Engine::Vector3 counter, int score) {
  constexpr float Time = 0.5f;
  const bool fans = m_ButtonType == DanceButtonType::DanceButton_Heart;
  // Booked before the wait, so the score counts even if the routine is stopped on the way.
  CharacterProfileData::Instance().Earn(score, fans);
  InFlight flight(score, fans);
  trail->Play();
  for (const Particles& part : {trail, boom})
    Brisel::QbAction::Move(&part->Object(), counter, Time, Engine::Ease::Linear);
  co_await Engine::Seconds(Time);
  trail->Stop();
  boom->Play();
  flight.Land(score);
  SendScore(score);
}

void DanceButton::SendScore(int score) { mTShowSendScoreSignal->Dispatch(m_ButtonType, score); }

}  // namespace Game
