#pragma once

#include "engine/wiring/Event.h"

namespace Quillo {

// The ground of all popups, with the mask behind them.
class IModalsCanvas {
 public:
  Engine::Event<> MaskClickEvent;

  virtual ~IModalsCanvas() = default;
  virtual void ShowMask() = 0;
  virtual void HideMask() = 0;
};

}  // namespace Quillo
