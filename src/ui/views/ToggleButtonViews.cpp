#include "ui/views/ToggleButtonViews.h"

#include "data/models/SettingsStateModel.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/wiring/Injector.h"
#include "ui/sound/SoundManager.h"
#include "ui/sound/SoundMapping.h"

namespace Quillo {
namespace {

// Only a layer that is heard clicks.
template <class Click>
void ToggleLayer(SoundManager& sounds, SoundLayer layer, const Click& click) {
  if (!sounds.IsLayerMuted(layer)) return sounds.MuteSoundLayer(layer);
  sounds.UnMuteSoundLayer(layer);
  click(layer);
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
  if (_label) _label->SetText(name + (on ? " ON" : " OFF"));
  if (_OnIcon) _OnIcon->Object().SetActive(on);
  if (_OffIcon) _OffIcon->Object().SetActive(!on);
}

void ToggleButtonView::PlayClick(SoundLayer layer) {
  if (const auto map = SoundMapping::Map()) soundManager->PlaySound(map->GeneralButtonClick, layer, false);
}

void ToggleButtonView::Fields(Engine::Archive& fields) {
  MainView::Fields(fields);
  fields("_label", _label)("_OnIcon", _OnIcon)("_OffIcon", _OffIcon);
}

void MusicToggleButtonView::UpdateLabel() { Show("MUSIC", !soundManager->IsLayerMuted(SoundLayer::Music)); }
void MusicToggleButtonView::OnClick() {
  ToggleLayer(*soundManager, SoundLayer::Music, [this](SoundLayer layer) { PlayClick(layer); });
  UpdateLabel();
}

void SoundToggleButtonView::UpdateLabel() { Show("SOUND", !soundManager->IsLayerMuted(SoundLayer::Main)); }
void SoundToggleButtonView::OnClick() {
  ToggleLayer(*soundManager, SoundLayer::Main, [this](SoundLayer layer) { PlayClick(layer); });
  UpdateLabel();
}

void VibrationToggleButtonView::Wire(Engine::Injector& from) {
  ToggleButtonView::Wire(from);
  from.Into(settingsStateModel);
}

void VibrationToggleButtonView::UpdateLabel() { Show("VIBRATE", settingsStateModel->VibrationOn()); }
void VibrationToggleButtonView::OnClick() {
  PlayClick(SoundLayer::Main);
  settingsStateModel->ToogleVibration();
  UpdateLabel();
}

}  // namespace Quillo
