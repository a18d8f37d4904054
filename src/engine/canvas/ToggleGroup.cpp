#include "engine/canvas/ToggleGroup.h"

#include "engine/canvas/Toggle.h"

namespace Engine {

Ref<Toggle> ToggleGroup::FirstOn() const {
  for (const Ref<Toggle>& toggle : toggles_)
    if (toggle && toggle->IsOn()) return toggle;
  return nullptr;
}

void ToggleGroup::SetAllOff(bool tell) {
  for (const Ref<Toggle>& toggle : std::vector(toggles_))
    if (toggle && toggle->IsOn()) toggle->Switch(false, tell);
}

void ToggleGroup::SwitchOthersOff(const Toggle& chosen, bool tell) {
  for (const Ref<Toggle>& toggle : std::vector(toggles_))
    if (toggle && toggle.Get() != &chosen && toggle->IsOn()) toggle->Switch(false, tell);
}

void ToggleGroup::Fields(Archive& fields) { fields("allowAllOff", allowAllOff_); }

}  // namespace Engine
