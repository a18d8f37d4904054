#pragma once

// The switches of the settings: music, sounds and vibration. Each shows by its picture, and a label if it has one,
// whether it is on.

#include "ui/sound/SoundLayer.h"
#include "ui/views/GameView.h"

namespace Engine {
class Image;
class Text;
}  // namespace Engine

namespace Quillo {

class SettingsStateModel;
class SoundManager;

class ToggleButtonView : public MainView {
 public:
  void Init() { UpdateLabel(); }
  virtual void UpdateLabel() = 0;
  virtual void OnClick() = 0;

  void Wire(Engine::Injector& from) override;
  void OnRegister() override;
  void Fields(Engine::Archive& fields) override;

 protected:
  void Show(const std::string& name, bool on);

  Engine::Ref<SoundManager> soundManager;

 private:
  Engine::Ref<Engine::Text> _label;  // may be none
  // With what lies on them; they may be none.
  Engine::Ref<Engine::Image> _onIcon;
  Engine::Ref<Engine::Image> _offIcon;
};

class MusicToggleButtonView : public ToggleButtonView {
 public:
  void UpdateLabel() override;
  void OnClick() override;
};

class SoundToggleButtonView : public ToggleButtonView {
 public:
  void UpdateLabel() override;
  void OnClick() override;
};

class VibrationToggleButtonView : public ToggleButtonView {
 public:
  void UpdateLabel() override;
  void OnClick() override;

  void Wire(Engine::Injector& from) override;

 private:
  Engine::Ref<SettingsStateModel> settingsStateModel;
};

}  // namespace Quillo
