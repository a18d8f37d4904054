#include "ui/lists/ToggleViewList.h"

#include "engine/canvas/Toggle.h"
#include "engine/canvas/ToggleGroup.h"
#include "kernel/logging/CoreLogger.h"

namespace Quillo {

using Engine::Ref;
using Engine::Toggle;

void ToggleSelection::WhenCreated() {
  _toggleGroup = Get<Engine::ToggleGroup>();  // before items that are there already join it
  GenericViewListBase::WhenCreated();
}

void ToggleSelection::Join(const Object& object) {
  const Ref<Toggle> toggle = object->Get<Toggle>();
  if (!toggle) return CoreLogger::LogError("ToggleViewList", "ImplementToggle missing Toggle component");
  toggle->SetGroup(_toggleGroup);
  toggle->SetOnQuietly(false);
  toggle->onValueChanged.Add(this, &ToggleSelection::OnValueChanged);
}

void ToggleSelection::Part(const Object& object) {
  if (const Ref<Toggle> toggle = object ? object->Get<Toggle>() : nullptr)
    toggle->onValueChanged.Remove(this, &ToggleSelection::OnValueChanged);
}

void ToggleSelection::OnValueChanged(bool on) {
  if (!on) {
    if (!_toggleGroup->AllowsAllOff() || _selectedIndex == -1) return;
    TellUnSelected(ItemAt(_selectedIndex));
    _selectedIndex = -1;
    return;
  }
  const Ref<Toggle> toggle = _toggleGroup->FirstOn();
  const int index = toggle ? IndexOf(toggle->Object()) : -1;
  if (index == -1) return;
  _selectedIndex = index;
  TellSelected(ItemAt(index));
}

void ToggleSelection::SelectItemByIndex(int value, bool allowEventDispatch) {
  const Object object = ObjectAt(value);
  const Ref<Toggle> toggle = object ? object->Get<Toggle>() : nullptr;
  if (!toggle) return;
  allowEventDispatch ? toggle->SetOn(true) : toggle->SetOnQuietly(true);
  _selectedIndex = value;
}

void ToggleSelection::ResetSelected() {
  _selectedIndex = -1;
  _toggleGroup->SetAllOff();
}

}  // namespace Quillo
