#include "activities/show/GameRestaurantGoldMoveView.h"

#include <algorithm>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/motion/Animation.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/motion/Tween.h"
#include "engine/values/Random.h"
#include "engine/wiring/Injector.h"
#include "engine/world/World.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/audio/ZunaAudioID.h"
#include "game/purse/RewardSignals.h"

namespace Game {

using Engine::Vector3;

namespace {

constexpr float DropTime = 2.7f, FlyTime = 0.8f;

float NextShake(float now) { return now + static_cast<float>(Engine::Random::Shared().Range(2, 4)); }

}  // namespace

void GameRestaurantGoldMoveView::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(mGoldMoveFinishSignal);
}

void GameRestaurantGoldMoveView::OnRegister() {
  GameView::OnRegister();
  if (const auto camera = Engine::FindObject("Camera_UI")) uiCamera = camera->Get<Engine::Camera>();
}

void GameRestaurantGoldMoveView::WhenStarted() {
  GameView::WhenStarted();
  if (const auto canvas = GetAbove<Engine::Canvas>()) uiCamera = canvas->GetCamera();
}

void GameRestaurantGoldMoveView::Carry(int share, bool fans) {
  value = share;
  m_Fans = fans;
  m_InFlight.emplace(std::max(share, 0), fans);
}

void GameRestaurantGoldMoveView::OnDrag(Engine::PointerData event) {
  if (!uiCamera) return;
  for (const auto& piece : GoldGetComponents<GameRestaurantGoldMoveView>(uiCamera, event->position))
    if (!piece->isPlaingAni) piece->FlyToTarget();
}

void GameRestaurantGoldMoveView::EachFrame() {
  constexpr float NearFloor = 130;  // it falls far in one frame
  const float now = Engine::TheWorld().Time();
  if (!isPlayDownAudio && GetTransform().LocalPosition().y < NearFloor) {
    Brisel::ZunaAudio::PlayCoin(ZunaAudioID::Coins_Fall);
    isPlayDownAudio = true;
  }
  if (curStatusIndex == 0 && timeRecord < now) TakeNextStep(now);
  if (playShakePos && shakePosTimeRecord < now) {
    shakePosTimeRecord = NextShake(now);
    Get<Engine::Animation>()->Play("GoldPunch");
  }
}

void GameRestaurantGoldMoveView::TakeNextStep(float now) {
  switch (playAnimStepIndex) {
    case 0:
      timeRecord = now + DropTime;
      Get<Engine::Animation>()->Play("GoldMove");
      break;
    case 1:
      starPar->Play();
      playShakePos = true;
      timeRecord = now + destoryTime;
      shakePosTimeRecord = NextShake(now);
      break;
    case 2:
      FlyToTarget();
      break;
    default:
      return;
  }
  ++playAnimStepIndex;
}

void GameRestaurantGoldMoveView::FlyToTarget() {
  curStatusIndex = 1;
  isPlayDownAudio = true;
  playShakePos = false;
  Get<Engine::Animation>()->Stop();
  if (Get<Engine::Image>()->TakesHits() && !isPlaingAni) StartToTarget();
}

void GameRestaurantGoldMoveView::StartToTarget() {
  Get<Engine::Image>()->SetTakesHits(false);
  isPlaingAni = true;
  m_Trail->Play();
  const auto coins = Engine::FindObject("statesIcon");
  if (!coins) return;  // nobody counts here: it stays where it is
  const auto counter = m_Fans ? Engine::FindObject("fans_statesIcon") : coins;
  const Vector3 from = GetTransform().LocalPosition();
  const Vector3 to = GetTransform().Parent()->FromWorld(counter->GetTransform().Position());
  const Vector3 middle = {(from.x + to.x) / 2, (from.y + to.y) / 2, 0};
  Engine::Tween::MoveLocalAlong(this->Object(), {from, middle, middle, to}, FlyTime);
  Engine::Tween::Scale(this->Object(), {0.48f, 0.48f, 0}, FlyTime).Then([this] { GoldDestorySelf(); });
}

void GameRestaurantGoldMoveView::GoldDestorySelf() {
  m_InFlight.reset();
  mGoldMoveFinishSignal->Dispatch(value, m_Fans);
  GetTransform().Parent()->Object().Destroy();
}

void GameRestaurantGoldMoveView::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("starPar", starPar)("m_Trail", m_Trail)("destoryTime", destoryTime);
}

}  // namespace Game
