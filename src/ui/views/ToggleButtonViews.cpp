#include "ui/views/ToggleButtonViews.h"

#include "data/models/SettingsStateModel.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/values/Localization.h"
#include "engine/wiring/Injector.h"
#include "ui/sound/SoundManager.h"

namespace Quillo {
namespace {

// Only a layer that is heard clicks.
void ToggleLayer(SoundManager& sounds, SoundLayer layer) {
  if (!sounds.IsLayerMuted(layer)) return sounds.MuteSoundLayer(layer);
  sounds.UnMuteSoundLayer(layer);
  sounds.PlayClick(layer);
}

}  // namespace

void ToggleButtonView::Wire(Engine::Injector& from) {
  MainView::Wire(from);
  from.Into(soundManager);
}

void ToggleButtonView::OnRegister() {
  MainView::OnRegister();
  Init();
}

void ToggleButtonView::Show(const std::string& name, bool on) {
  if (_label) _label->SetText(Engine::Localization::Text(name + (on ? " ON" : " OFF")));
  if (_onIcon) _onIcon->Object().SetActive(on);
  if (_offIcon) _offIcon->Object().SetActive(!on);
}

void ToggleButtonView::Fields(Engine::Archive& fields) {
  MainView::Fields(fields);
  fields("_label", _label)("_OnIcon", _onIcon)("_OffIcon", _offIcon);
}

void MusicToggleButtonView::UpdateLabel() { Show("MUSIC", !soundManager->IsLayerMuted(SoundLayer::Music)); }
void MusicToggleButtonView::OnClick() {
  ToggleLayer(*soundManager, SoundLayer::Music);
  UpdateLabel();
}

void SoundToggleButtonView::UpdateLabel() { Show("SOUND", !soundManager->IsLayerMuted(SoundLayer::Main)); }
void SoundToggleButtonView::OnClick() {
  ToggleLayer(*soundManager, SoundLayer::Main);
  UpdateLabel();
}

void VibrationToggleButtonView::Wire(Engine::Injector& from) {
  ToggleButtonView::Wire(from);
  from.Into(settingsStateModel);
}

void VibrationToggleButtonView::UpdateLabel() { Show("VIBRATE", settingsStateModel->VibrationOn()); }
void VibrationToggleButtonView::OnClick() {
  soundManager->PlayClick();
  settingsStateModel->ToogleVibration();
  UpdateLabel();
}

}  // namespace Quillo
