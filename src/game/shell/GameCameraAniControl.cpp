#include "game/shell/GameCameraAniControl.h"

#include <algorithm>
#include <cmath>

#include "engine/motion/Animation.h"
#include "engine/render/Camera.h"
#include "engine/world/GameObject.h"
#include "engine/world/World.h"

namespace Game {

void GameCameraAniControl::WhenStarted() {
  Component::WhenStarted();
  if (const auto clip = Get<Engine::Animation>()->GetClip()) m_length = clip->length;
}

// Flights are made for a screen of 16:9. On a narrower one as much is seen to the sides, and more above and below.
float GameCameraAniControl::LensFor(float aspect) const {
  constexpr float MadeFor = 16 / 9.f;
  return 2 * std::atan(std::tan(m_Lens / 2 * Engine::Radians) * std::max(MadeFor / aspect, 1.f)) / Engine::Radians;
}

// A step for each picture that is drawn: a slow device flies slower instead of jumping.
Engine::Routine GameCameraAniControl::Play(std::string aniName) {
  constexpr float StepsInASecond = 30;
  const auto animation = Get<Engine::Animation>();
  const auto clip = animation->GetClip(aniName);
  if (!clip) co_return;
  if (const auto camera = Engine::Camera::Main(); m_Lens > 0) camera->fieldOfView = LensFor(camera->Aspect());
  const int steps = static_cast<int>(clip->length * StepsInASecond);
  for (int step = 0; step < steps;) {
    co_await Engine::EndOfFrame();
    if (Engine::TheWorld().TimeScale() != 0) ++step;
    animation->Sample(aniName, clip->length * static_cast<float>(step) / static_cast<float>(steps));
    m_MoveTrans->LookAt(m_LookTrans->Position());
    Engine::Transform& eye = Engine::Camera::Main()->GetTransform();
    eye.SetLocalPosition(m_MoveTrans->LocalPosition());
    eye.SetAngles(m_MoveTrans->Angles());
  }
}

void GameCameraAniControl::PlayAnimation() {
  Stop();
  m_Playing = StartRoutine(Play(""));
}

void GameCameraAniControl::Stop() {
  if (m_Playing) StopRoutine(m_Playing);
  m_Playing = nullptr;
}

void GameCameraAniControl::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("m_MoveTrans", m_MoveTrans)("m_LookTrans", m_LookTrans)("m_Lens", m_Lens);
}

}  // namespace Game
