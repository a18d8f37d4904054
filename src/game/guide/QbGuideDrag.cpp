#include "game/guide/QbGuideDrag.h"

#include "engine/canvas/Image.h"
#include "engine/render/Sprite.h"
#include "framework/util/QbAction.h"

namespace Game {

using Engine::Seconds;

void QbGuideDrag::Play(const Engine::Vector3& startPos, const Engine::Vector3& endPos, bool loop) {
  Stop();
  FingerLoop = loop;
  FingerStartPos = startPos;
  FingerEndPos = endPos;
  GetTransform().SetPosition(startPos);
  Object().SetActive(true);
  StartRoutine(DragCoroutine());
}

Engine::Routine QbGuideDrag::DragCoroutine() {
  constexpr int FingerMaxNum = 3;
  Engine::GameObject& hand = m_HandeImage->Object();
  co_await Seconds(0.1f);
  for (int pass = 0; FingerLoop || pass < FingerMaxNum; ++pass) {
    GetTransform().SetPosition(FingerStartPos);
    hand.SetActive(true);
    for (const auto& sprite : m_SpriteList) {
      m_HandeImage->SetSprite(sprite);
      co_await Seconds(0.1f);
    }
    co_await Seconds(0.3f);
    Brisel::QbAction::Move(&Object(), FingerEndPos, 0.8f, Engine::Ease::Linear);
    co_await Seconds(1.3f);
    hand.SetActive(false);
    co_await Seconds(0.3f);
  }
  Object().SetActive(false);
}

void QbGuideDrag::Stop() {
  Brisel::QbAction::Stop(&Object());
  StopAllRoutines();
  Object().SetActive(false);
}

void QbGuideDrag::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("m_HandeImage", m_HandeImage)("m_SpriteList", m_SpriteList);
}

}  // namespace Game
