/*
 * Declares a button that knows only a sound player and a signal, and nothing of the settings popup
 * itself.
 */
#pragma once

#include "ui/views/GameView.h"

namespace Quillo {

class SoundManager;
struct RequestOpenSettingsSignal;

// Opens the settings.
class OpenSettingsButtonView : public MainView {
 public:
  void OnClick();

  void Wire(Engine::Injector& from) override;

 private:
  Engine::Ref<RequestOpenSettingsSignal> openSettingsSignal;
  Engine::Ref<SoundManager> soundManager;
};

}  // namespace Quillo
