#pragma once

#include "framework/buttons/ZunaUINormalButton.h"

namespace Brisel {

// Leads from the title to the town, and pulses until somebody taps it.
class ZunaStartButton : public ZunaUINormalButton {
 public:
  void Show();
  void Hide();
  virtual void PlayPingpong();
  virtual void StopPingpong();
  void OnClick() override;

 private:
  bool InShow = false;
};

}  // namespace Brisel
