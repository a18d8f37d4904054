/*
 * Switches the mask at once while the canvas's own alpha fades towards its new value, and passes
 * clicks on the mask on as MaskClickEvent.
 */
#include "ui/modals/ModalsCanvas.h"

#include "engine/canvas/EventTrigger.h"
#include "engine/motion/Tween.h"

namespace Quillo {

void ModalsCanvas::WhenCreated() {
  if (!mask) return;
  // Clicks are hooked up only here, so SetMask has to come before this step for them to be heard.
  if (const auto trigger = mask->Get<Engine::EventTrigger>())
    trigger->Add(Engine::PointerKind::Click, this, &ModalsCanvas::OnMaskClick);
}

void ModalsCanvas::ShowMask() {
  if (mask) mask->SetActive(true);
  Darken(0.62f);
}

void ModalsCanvas::HideMask() {
  if (mask) mask->SetActive(false);
  Darken(0);
}

void ModalsCanvas::Darken(float alpha) { Engine::Tween::Alpha(Object(), alpha, 0.25f).Unscaled(); }

void ModalsCanvas::Fields(Engine::Archive& fields) { fields("mask", mask); }

}  // namespace Quillo
