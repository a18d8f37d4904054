#pragma once

#include <vector>

#include "engine/routine/Scheduler.h"
#include "engine/values/Vector.h"
#include "ui/views/GameView.h"

namespace Game {

// Carries the studio's camera. It drifts slowly while the girls pose, and comes nearer after the first two photos.
class CoverShootCameraControl : public Quillo::GameView {
 public:
  void MoveIn(int index);

  void WhenStarted() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void setPos(int index);
  void ScaleBackdrop(int index);
  Engine::Routine Drift();
  Engine::Routine MoveTo(int index);

  std::vector<Engine::Vector3> m_CameraPos, m_CameraAngel;  // at the start, after the first and the second photo
  Engine::Ref<Engine::StartedRoutine> m_MoveCoroutine;      // that drifts
  float movescale = 0.5f;
  Engine::Ref<Engine::Transform> photoBg;  // the picture behind the girls
};

}  // namespace Game
