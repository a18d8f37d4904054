#include "game/purse/GameFlyNumberControl.h"

#include "engine/canvas/Text.h"
#include "engine/values/Random.h"
#include "framework/load/ZunaLoad.h"
#include "framework/util/QbAction.h"

namespace Game {

using Brisel::QbAction;

namespace {

constexpr Engine::Color Added = {246 / 255.f, 244 / 255.f, 99 / 255.f, 1};
constexpr Engine::Color Spent = {224 / 255.f, 127 / 255.f, 26 / 255.f, 1};

}  // namespace

void GameFlyNumberControl::Create(int pAddNumber, const Engine::Ref<Engine::Transform>& pParent) {
  const auto number = Brisel::ZunaLoad::Instantiate<GameFlyNumberControl>("Text_FlyPrice", pParent);
  Engine::Random& random = Engine::Random::Shared();
  number->GetTransform().SetLocalPosition({random.Range(-5.f, 5.f), random.Range(-5.f, 5.f), 0});
  number->Init((pAddNumber > 0 ? "+" : "") + std::to_string(pAddNumber), pAddNumber > 0);
}

void GameFlyNumberControl::Init(const std::string& pText, bool pIsAdd) {
  m_text->SetText(pText);
  m_text->SetColor(pIsAdd ? Added : Spent);
  StartRoutine(Fly());
}

Engine::Routine GameFlyNumberControl::Fly() {
  constexpr float Rise = 60, Time = 0.6f, FadeTime = 0.3f;
  QbAction::MoveLocalY(&Object(), GetTransform().LocalPosition().y + Rise, Time, Engine::Ease::Linear);
  co_await Engine::Seconds(Time - FadeTime);
  QbAction::Color(&m_text->Object(), Added.WithAlpha(0), FadeTime, Engine::Ease::Linear);
  co_await Engine::Seconds(Time);
  Object().Destroy();
}

void GameFlyNumberControl::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("m_text", m_text);
}

}  // namespace Game
