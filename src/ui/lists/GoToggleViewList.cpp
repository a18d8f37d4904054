#include "ui/lists/GoToggleViewList.h"

#include "ui/lists/GoToggle.h"

namespace Quillo {

void GoToggleSelection::Follow(const Object& object, bool follows) {
  const Engine::Ref<GoToggle> toggle = object ? object->Get<GoToggle>() : nullptr;
  if (!toggle) return;
  if (follows)
    toggle->ToggleEvent.Add(this, &GoToggleSelection::OnToggle);
  else
    toggle->ToggleEvent.Remove(this, &GoToggleSelection::OnToggle);
}

void GoToggleSelection::OnToggle(const Engine::Ref<GoToggle>& toggle) {
  SelectItemByIndex(IndexOf(toggle->Object()), true);
}

void GoToggleSelection::Switch(int index, bool on) {
  if (const Object object = ObjectAt(index))
    if (const auto toggle = object->Get<GoToggle>()) toggle->SetIsOn(on);
}

void GoToggleSelection::SelectItemByIndex(int value, bool allowEventDispatch) {
  if (value < 0 || value >= Count()) return;
  Switch(_selectedIndex, false);
  _selectedIndex = value;
  Switch(value, true);
  if (allowEventDispatch) TellSelected(ItemAt(value));
}

void GoToggleSelection::ResetSelected() {
  _selectedIndex = -1;
  for (int i = 0; i < Count(); ++i) Switch(i, false);
}

}  // namespace Quillo
