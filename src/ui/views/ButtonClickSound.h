#pragma once

#include "engine/wiring/View.h"

namespace Quillo {

class SoundManager;

// Lets a button click: with the general sound of buttons.
class ButtonClickSound : public Engine::View {
 public:
  void Wire(Engine::Injector& from) override;
  void WhenCreated() override;

 private:
  void DoOnClick();

  Engine::Ref<SoundManager> soundManager;
};

}  // namespace Quillo
