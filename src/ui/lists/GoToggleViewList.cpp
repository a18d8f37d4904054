#include "ui/lists/GoToggleViewList.h"

#include "ui/lists/GoToggle.h"

namespace Quillo {
namespace {

Engine::Ref<GoToggle> ToggleOn(const Engine::Ref<Engine::GameObject>& object) {
  return object ? object->Get<GoToggle>() : nullptr;
}

}  // namespace

void GoToggleSelection::Join(const Object& object) {
  if (const auto toggle = ToggleOn(object)) toggle->ToggleEvent.Add(this, &GoToggleSelection::OnToggle);
}

void GoToggleSelection::Part(const Object& object) {
  if (const auto toggle = ToggleOn(object)) toggle->ToggleEvent.Remove(this, &GoToggleSelection::OnToggle);
}

void GoToggleSelection::OnToggle(const Engine::Ref<GoToggle>& toggle) {
  SelectItemByIndex(IndexOf(toggle->Object()), true);
}

void GoToggleSelection::Switch(const Object& object, bool on) {
  if (const auto toggle = ToggleOn(object)) toggle->SetIsOn(on);
}

void GoToggleSelection::SelectItemByIndex(int value, bool allowEventDispatch) {
  if (value < 0 || value >= Count()) return;
  Switch(_selected, false);
  _selected = ObjectAt(value);
  Switch(_selected, true);
  if (allowEventDispatch) TellSelected(ItemAt(value));
}

void GoToggleSelection::ResetSelected() {
  _selected = nullptr;
  for (int i = 0; i < Count(); ++i) Switch(ObjectAt(i), false);
}

}  // namespace Quillo
