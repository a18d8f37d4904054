#pragma once

#include "engine/values/Vector.h"
#include "ui/views/GameView.h"

namespace Quillo {

// Keeps the camera on its object so far before a background that this fills the view.
class SceneCamera : public GameView {
 public:
  float Distance() const;

  void EachFrame() override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Ref<Engine::GameObject> background;
  float orthographicSize = 0;
  Engine::Vector3 normal = {0, 0, 1};
};

}  // namespace Quillo
