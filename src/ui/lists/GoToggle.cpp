#include "ui/lists/GoToggle.h"

#include "ui/views/Clicks.h"

namespace Quillo {

void GoToggle::WhenCreated() {
  Component::WhenCreated();
  ListenToClicks(*this, &GoToggle::OnClick);
}

void GoToggle::WhenStarted() {
  Component::WhenStarted();
  SetIsOn(isOn);
}

void GoToggle::SetIsOn(bool on) {
  isOn = on;
  if (selected) selected->SetActive(on);
  if (unSelected) unSelected->SetActive(!on);
}

void GoToggle::OnClick() {
  SetIsOn(!isOn);
  ToggleEvent.Raise(this);
}

void GoToggle::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("selected", selected)("unSelected", unSelected)("isOn", isOn);
}

}  // namespace Quillo
