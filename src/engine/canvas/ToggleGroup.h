#pragma once

// Switches of which at most one is on, and exactly one unless all may be off.

#include <vector>

#include "engine/world/Component.h"

namespace Engine {

class Toggle;

class ToggleGroup : public Component {
 public:
  bool AllowsAllOff() const { return allowAllOff_; }
  void SetAllowsAllOff(bool allow) { allowAllOff_ = allow; }

  Ref<Toggle> FirstOn() const;  // or none
  void SetAllOff(bool tell = true);

  void Fields(Archive& fields) override;

 private:
  friend class Toggle;
  void SwitchOthersOff(const Toggle& chosen, bool tell);

  bool allowAllOff_ = false;
  std::vector<Ref<Toggle>> toggles_;  // the active ones
};

}  // namespace Engine
