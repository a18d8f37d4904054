#pragma once

#include "engine/wiring/Event.h"
#include "engine/world/Component.h"

namespace Quillo {

// A switch with one look for on and one for off. It is clicked through the button or the event trigger on its object.
class GoToggle : public Engine::Component {
 public:
  Engine::Event<Engine::Ref<GoToggle>> ToggleEvent;  // the player clicked it

  bool IsOn() const { return isOn; }
  void SetIsOn(bool on);

  void WhenCreated() override;
  void WhenStarted() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void OnClick();

  Engine::Ref<Engine::GameObject> selected;
  Engine::Ref<Engine::GameObject> unSelected;
  bool isOn = false;
};

}  // namespace Quillo
