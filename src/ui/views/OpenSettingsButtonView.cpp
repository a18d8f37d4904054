/*
 * Answers a click with a sound and then a signal; opening the settings is up to the signal's
 * listeners.
 */
#include "ui/views/OpenSettingsButtonView.h"

#include "engine/wiring/Injector.h"
#include "kernel/signals/ViewSignals.h"
#include "ui/sound/SoundManager.h"

namespace Quillo {

void OpenSettingsButtonView::Wire(Engine::Injector& from) {
  MainView::Wire(from);
  from.Into(openSettingsSignal, soundManager);
}

void OpenSettingsButtonView::OnClick() {
  soundManager->PlayClick();
  openSettingsSignal->Dispatch();
}

}  // namespace Quillo
