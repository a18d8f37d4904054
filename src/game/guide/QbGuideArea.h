#pragma once

#include "engine/canvas/RectTransform.h"

namespace Game {

// Four plates that take the touches around the one place that shall be touched.
class QbGuideArea : public Engine::Component {
 public:
  void SetArea(const Engine::Vector3& pos, Engine::Vector2 size);

  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Ref<Engine::RectTransform> Collider_Up, Collider_Down, Collider_Left, Collider_Right;
};

}  // namespace Game
