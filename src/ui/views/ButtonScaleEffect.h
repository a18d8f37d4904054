#pragma once

#include "engine/canvas/PointerEvent.h"

namespace Quillo {

// Lets a button give way under the finger.
class ButtonScaleEffect : public Engine::Component, public Engine::PointerDownHandler, public Engine::PointerUpHandler {
 public:
  void OnPointerDown(Engine::PointerData event) override;
  void OnPointerUp(Engine::PointerData event) override;

  void WhenDisabled() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void Start(float begin, float end, float duration);
  Engine::Routine ChangeScale(float begin, float end, float duration);
  void SetScale(float scale);

  float _downScale = 0.85f;
  float _downDuration = 0.2f;
  float _upDuration = 0.15f;
};

}  // namespace Quillo
