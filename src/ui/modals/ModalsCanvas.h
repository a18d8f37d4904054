#pragma once

#include "engine/canvas/PointerEvent.h"
#include "ui/modals/IModalsCanvas.h"

namespace Quillo {

// Shows and hides the mask: a full-screen element, the first child of the canvas. It alone keeps taps from the scene's
// buttons while a popup is open. The canvas's own colour, a veil over the scene, comes and goes softly with it.
class ModalsCanvas : public Engine::Component, public IModalsCanvas {
 public:
  void ShowMask() override;
  void HideMask() override;

  void SetMask(const Engine::Ref<Engine::GameObject>& object) { mask = object; }

  void WhenCreated() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void OnMaskClick(Engine::Ref<Engine::PointerEvent>) { MaskClickEvent.Raise(); }

  void Darken(float alpha);

  Engine::Ref<Engine::GameObject> mask;
};

}  // namespace Quillo
