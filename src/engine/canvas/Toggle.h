#pragma once

// A switch with a mark that shows while it is on. In a group, one switch goes on at a time.

#include "engine/canvas/PointerEvent.h"
#include "engine/wiring/Event.h"
#include "engine/world/Callback.h"

namespace Engine {

class Graphic;
class ToggleGroup;

class Toggle : public Component, public PointerDownHandler, public PointerClickHandler {
 public:
  Event<bool> onValueChanged;

  bool IsOn() const { return on_; }
  void SetOn(bool on) { Set(on, true); }
  void SetOnQuietly(bool on) { Set(on, false); }

  Ref<ToggleGroup> GetGroup() const { return group_; }
  void SetGroup(const Ref<ToggleGroup>& group);

  bool IsInteractable() const;
  void SetInteractable(bool interactable) { interactable_ = interactable; }

  void OnPointerDown(PointerData) override {}
  void OnPointerClick(PointerData event) override;
  void WhenEnabled() override;
  void WhenDisabled() override;
  void Fields(Archive& fields) override;

 private:
  friend class ToggleGroup;
  void Set(bool on, bool tell);
  void Switch(bool on, bool tell);  // whatever the group says
  void ShowMark();

  bool on_ = false;
  bool interactable_ = true;
  Callback change_;
  Ref<Graphic> mark_;
  Ref<ToggleGroup> group_;
};

}  // namespace Engine
