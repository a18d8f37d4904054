#pragma once

#include "engine/world/Component.h"

namespace Engine {
class Image;
}

namespace Quillo {

// A ring that empties and fills again for as long as something takes.
class CircularProgressBar : public Engine::Component {
 public:
  void StartProgressUpdate();
  void SetFront(const Engine::Ref<Engine::Image>& image) { progressBarFront = image; }

  void WhenStarted() override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Routine UpdateProgress();

  Engine::Ref<Engine::Image> progressBarFront;  // filled by turning
  std::int32_t fillDirection = 1;
  float resolution = 0.01f;  // seconds from step to step
  float speed = 1.2f;
};

}  // namespace Quillo
