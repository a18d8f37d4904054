#include "ui/modals/ModalsCanvas.h"

#include "engine/canvas/EventTrigger.h"

namespace Quillo {

void ModalsCanvas::WhenCreated() {
  if (!mask) return;
  if (const auto trigger = mask->Get<Engine::EventTrigger>())
    trigger->Add(Engine::PointerKind::Click, this, &ModalsCanvas::OnMaskClick);
}

void ModalsCanvas::ShowMask() {
  if (mask) mask->SetActive(true);
}

void ModalsCanvas::HideMask() {
  if (mask) mask->SetActive(false);
}

void ModalsCanvas::Fields(Engine::Archive& fields) { fields("mask", mask); }

}  // namespace Quillo
