#include "activities/show/cover/CoverShootCameraControl.h"

#include "engine/world/Transform.h"
#include "framework/util/QbAction.h"

namespace Game {

using Brisel::QbAction;
using Engine::Ease;
using Engine::Routine;
using Engine::Vector3;

void CoverShootCameraControl::WhenStarted() {
  GameView::WhenStarted();
  setPos(0);
  m_MoveCoroutine = StartRoutine(Drift());
}

void CoverShootCameraControl::setPos(int index) {
  const auto place = static_cast<std::size_t>(index);
  GetTransform().SetLocalPosition(m_CameraPos.at(place));
  GetTransform().SetLocalAngles(m_CameraAngel.at(place));
  ScaleBackdrop(index);
}

void CoverShootCameraControl::ScaleBackdrop(int index) {
  const float scale = 1 + 0.2f * static_cast<float>(index);
  photoBg->SetLocalScale({scale, scale, scale});
}

// All ways of a round together lead back to its beginning.
Routine CoverShootCameraControl::Drift() {
  static constexpr Vector3 Ways[] = {{0.2f, 0, 0.2f},     {-0.2f, 0.2f, -0.2f}, {-0.2f, -0.2f, -0.2f},
                                     {0.2f, -0.2f, 0.2f}, {0.2f, 0.2f, 0.2f},   {-0.2f, 0, -0.2f}};
  constexpr float StepTime = 3;
  for (std::size_t step = 0;; step = (step + 1) % std::size(Ways)) {
    QbAction::Move(&Object(), GetTransform().Position() + Ways[step] * movescale, StepTime, Ease::InOutSine);
    co_await Engine::Seconds(StepTime);
  }
}

void CoverShootCameraControl::MoveIn(int index) {
  StopRoutine(m_MoveCoroutine);
  m_MoveCoroutine = nullptr;
  StartRoutine(MoveTo(index));
}

Routine CoverShootCameraControl::MoveTo(int index) {
  const float duration = index == 1 ? 1.2f : 0.8f;
  movescale = index == 0 ? 0.5f : 0.25f;
  const auto place = static_cast<std::size_t>(index);
  QbAction::Stop(&Object());
  QbAction::MoveLocal(&Object(), m_CameraPos.at(place), duration, Ease::InOutSine);
  QbAction::RotateTo(&Object(), m_CameraAngel.at(place), duration, Ease::InOutSine);
  co_await Engine::Seconds(duration);
  m_MoveCoroutine = StartRoutine(Drift());
  ScaleBackdrop(index);
}

void CoverShootCameraControl::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("m_CameraPos", m_CameraPos)("m_CameraAngel", m_CameraAngel)("photoBg", photoBg);
}

}  // namespace Game
