#include "ui/views/ButtonScaleEffect.h"

#include <algorithm>

#include "engine/world/Transform.h"

namespace Quillo {
namespace {

// What a frame counts for here, however long it lasts.
constexpr float FixedTimeStep = 0.02f;

}  // namespace

void ButtonScaleEffect::OnPointerDown(Engine::PointerData) { Start(1, _downScale, _downDuration); }

void ButtonScaleEffect::OnPointerUp(Engine::PointerData) { Start(GetTransform().LocalScale().x, 1, _upDuration); }

void ButtonScaleEffect::Start(float begin, float end, float duration) {
  StopAllRoutines();
  if (IsActiveAndEnabled()) StartRoutine(ChangeScale(begin, end, duration));  // a click may have closed its popup
}

Engine::Routine ButtonScaleEffect::ChangeScale(float begin, float end, float duration) {
  for (float timer = 0; timer < duration; timer += FixedTimeStep) {
    SetScale(Engine::Lerp(begin, end, std::clamp(timer / duration, 0.0f, 1.0f)));
    co_await Engine::NextFrame();
  }
  SetScale(end);
}

void ButtonScaleEffect::SetScale(float scale) { GetTransform().SetLocalScale({scale, scale, scale}); }

void ButtonScaleEffect::WhenDisabled() {
  SetScale(1);
  Component::WhenDisabled();
}

void ButtonScaleEffect::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("downScale", _downScale)("downDuration", _downDuration)("upDuration", _upDuration);
}

}  // namespace Quillo
