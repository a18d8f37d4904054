#include "ui/views/CircularProgressBar.h"

#include "engine/canvas/Image.h"

namespace Quillo {

void CircularProgressBar::WhenStarted() {
  Component::WhenStarted();
  StartProgressUpdate();
}

void CircularProgressBar::StartProgressUpdate() { StartRoutine(UpdateProgress()); }

Engine::Routine CircularProgressBar::UpdateProgress() {
  while (true) {
    const float amount = progressBarFront->FillAmount();
    if (fillDirection > 0 ? amount <= 0 : amount >= 1) {
      const bool clockwise = progressBarFront->GetFillFrom() == Engine::FillFrom::Clock;
      progressBarFront->SetFillFrom(clockwise ? Engine::FillFrom::CounterClock : Engine::FillFrom::Clock);
      fillDirection = -fillDirection;
    } else {
      progressBarFront->SetFillAmount(amount - resolution * speed * static_cast<float>(fillDirection));
    }
    co_await Engine::Seconds(resolution);
  }
}

void CircularProgressBar::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("progressBarFront", progressBarFront)("fillDirection", fillDirection)("resolution", resolution);
  fields("speed", speed);
}

}  // namespace Quillo
