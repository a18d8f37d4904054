#include "engine/canvas/Toggle.h"

#include <algorithm>

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/ToggleGroup.h"

namespace Engine {

bool Toggle::IsInteractable() const { return interactable_ && GroupsAllow(Object()); }

void Toggle::OnPointerClick(PointerData) {
  if (IsInteractable()) SetOn(!on_);
}

void Toggle::SetGroup(const Ref<ToggleGroup>& group) {
  if (group_ == group) return;
  const bool active = IsActiveAndEnabled();
  if (active) WhenDisabled();
  group_ = group;
  if (active) WhenEnabled();
}

void Toggle::WhenEnabled() {
  ShowMark();
  if (!group_) return;
  group_->toggles_.push_back(this);
  if (on_) group_->SwitchOthersOff(*this, true);
}

void Toggle::WhenDisabled() {
  if (group_) std::erase(group_->toggles_, Ref<Toggle>(this));
}

void Toggle::Set(bool on, bool tell) {
  if (on_ == on) return;
  const bool grouped = group_ && IsActiveAndEnabled();
  if (!on && grouped && !group_->AllowsAllOff() && group_->FirstOn() == this) return;  // one stays on
  on_ = on;
  if (on && grouped) group_->SwitchOthersOff(*this, tell);  // so that whoever hears of it finds one that is on
  if (on_ == on) Switch(on, tell);                          // else one of the others has chosen anew
}

void Toggle::Switch(bool on, bool tell) {
  on_ = on;
  ShowMark();
  if (!tell) return;
  onValueChanged.Raise(on);
  Callback change = change_;
  if (change.argument.empty()) change.argument = on ? "true" : "false";
  change.Call();
}

void Toggle::ShowMark() {
  if (mark_) mark_->SetEnabled(on_);
}

void Toggle::Fields(Archive& fields) {
  fields("isOn", on_)("mark", mark_)("group", group_)("change", change_)("interactable", interactable_);
}

}  // namespace Engine
