/*
 * Places its object each frame on a line through the background, set back along the normal by a
 * distance worked out from the camera beside it.
 */
#include "ui/scenes/SceneCamera.h"

#include <algorithm>
#include <cmath>

#include "engine/render/Camera.h"
#include "engine/world/Transform.h"

namespace Quillo {

void SceneCamera::EachFrame() {
  GameView::EachFrame();
  Engine::Vector3 anchor;
  if (background) {
    anchor = background->GetTransform().Position();
    normal = background->GetTransform().Rotation() * normal;
  }
  GetTransform().SetPosition(anchor - normal * Distance());
}

float SceneCamera::Distance() const {
  const auto camera = Get<Engine::Camera>();
  const float height = orthographicSize * 0.5f * std::tan(camera->fieldOfView * Engine::Radians);
  // The wider side decides: an aspect of 1.5 gives 1.5 times height, an aspect of 0.5 gives height
  // itself.
  return std::max(camera->Aspect() * height, height);
}

void SceneCamera::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("background", background)("orthographicSize", orthographicSize)("normal", normal);
}

}  // namespace Quillo
