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

// Whoever hears of a choice may make another one at once. That one stands.
void ToggleSelection::OnValueChanged(bool on) {
  if (!on) {
    const Ref<Toggle> selected = _selected ? _selected->Get<Toggle>() : nullptr;
    if (!_toggleGroup->AllowsAllOff() || !selected || selected->IsOn()) return;
    return TellUnSelected(ItemAt(IndexOf(*std::exchange(_selected, nullptr))));
  }
  const Ref<Toggle> toggle = _toggleGroup->FirstOn();
  const int index = toggle ? IndexOf(toggle->Object()) : -1;
  if (index == -1) return;
  _selected = ObjectAt(index);
  TellSelected(ItemAt(index));
}

void ToggleSelection::SelectItemByIndex(int value, bool allowEventDispatch) {
  const Object object = ObjectAt(value);
  const Ref<Toggle> toggle = object ? object->Get<Toggle>() : nullptr;
  if (!toggle) return;
  const bool isHeard = allowEventDispatch && !toggle->IsOn() && toggle->IsActiveAndEnabled();
  allowEventDispatch ? toggle->SetOn(true) : toggle->SetOnQuietly(true);
  if (!isHeard) _selected = object;  // else OnValueChanged has seen to it
}

void ToggleSelection::ResetSelected() {
  _selected = nullptr;
  _toggleGroup->SetAllOff();
}

}  // namespace Quillo
