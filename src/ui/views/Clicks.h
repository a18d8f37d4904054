#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/EventTrigger.h"

namespace Quillo {

// Calls a method of the component when its object is clicked: through the button on it, else through its event trigger.
template <class Owner>
void ListenToClicks(Owner& owner, void (Owner::*onClick)()) {
  if (const auto button = owner.template Get<Engine::Button>())
    button->onClick.Add(&owner, onClick);
  else if (const auto trigger = owner.template Get<Engine::EventTrigger>())
    trigger->Add(Engine::PointerKind::Click, &owner, [&owner, onClick](Engine::PointerData) { (owner.*onClick)(); });
}

}  // namespace Quillo
