#include "game/map/CarController.h"

#include "engine/world/World.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/audio/ZunaAudioID.h"
#include "framework/util/QbTransformExtensions.h"
#include "game/map/Street.h"

namespace Game {

using Brisel::QbPosition;

namespace {

constexpr float FarLane = 64;  // above the near one

}  // namespace

void CarController::AddListeners() {
  Init();
  GameView::AddListeners();
}

void CarController::Init() {
  shadow = Object().FindBelow("shadow");
  mSpeed = m_Speed;
  m_Street = GetAbove<Street>();
  ChangeDir();
}

// To the left it drives on the far side.
void CarController::ChangeDir() {
  m_MoveRight = !m_MoveRight;
  Engine::Transform& place = GetTransform();
  place.SetLocalAngles({0, m_MoveRight ? 180.f : 0.f, 0});
  QbPosition::SetLocal_Y(&place, m_MoveRight ? 0 : FarLane);
  if (m_MoveRight)
    place.SetAsLast();
  else
    place.SetAsFirst();
  shadow->SetActive(m_MoveRight);
}

bool CarController::HasLeftTheStreet() const {
  if (!m_Street) return false;
  const float x = GetTransform().LocalPosition().x;
  const Street::Ends ends = m_Street->EndsOf(*GetTransform().Parent());
  return m_MoveRight ? x > ends.right : x < ends.left;
}

void CarController::OnPointerClick(Engine::PointerData) { Brisel::ZunaAudio::PlaySound(ZunaAudioID::Car_Horn, false); }

void CarController::EachFrame() {
  GameView::EachFrame();
  if (HasLeftTheStreet()) ChangeDir();
  const float way = mSpeed * Engine::TheWorld().FrameTime();
  QbPosition::AddLocal_X(&GetTransform(), m_MoveRight ? way : -way);
  for (const auto& tyre : m_tyres) {
    Engine::Transform& wheel = tyre->GetTransform();
    wheel.SetLocalAngles(wheel.LocalAngles() + Engine::Vector3(0, 0, way * 2.5f));
  }
}

void CarController::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("m_Speed", m_Speed)("m_MoveRight", m_MoveRight)("m_tyres", m_tyres);
}

}  // namespace Game
