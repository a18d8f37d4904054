#pragma once

#include "framework/gestures/GestureSignals.h"
#include "ui/views/GameView.h"

namespace Engine {
class Collider;
}

namespace Game {

class HairSalonRoleControl;

// Turns the styled girl with the player's finger, unless that has begun on the style panel.
class HairSalonRotateControl : public Quillo::GameView {
 public:
  void SetRotateEnable(bool enable);

  void Wire(Engine::Injector& from) override;
  void RemoveListeners() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void OnPaintDrag(Engine::DragGesture drag);

  Engine::Ref<HairSalonRoleControl> m_RoleControl;
  Engine::Ref<Engine::Collider> m_UIColldier;
  Engine::Ref<Brisel::DragGestureSignal> dragGestureSignal;
  bool isVeneerTouched = false;
  bool m_Listens = false;
};

}  // namespace Game
