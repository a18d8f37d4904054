#pragma once

// The button of the whole game: it grows under the finger, clicks, and tells every scene and popup that it was clicked.
// Templates give it its id or key, its sound and its looks.

#include <limits>

#include "engine/canvas/PointerEvent.h"
#include "engine/wiring/Event.h"
#include "framework/audio/ZunaAudioID.h"
#include "framework/buttons/ZunaUIButtonID.h"
#include "framework/values/ZunaAlternativeProperty.h"
#include "framework/values/ZunaOptionalProperty.h"
#include "ui/views/GameView.h"

namespace Engine {
class Image;
}

namespace Brisel {

struct ZunaUIButtonClickSignal;
struct ZunaUIButtonTriggerClickSignal;

// What a button is known by: an id that many share, or a key of its own.
using ZunaUIButtonIDProperty = ZunaAlternativeProperty<ZunaUIButtonID, std::string>;

// A sound of the game's list, or one by name.
using ZunaUIButtonAudioProperty = ZunaAlternativeProperty<Game::ZunaAudioID, std::string>;

class ZunaUINormalButton : public Quillo::GameView,
                           public Engine::PointerDownHandler,
                           public Engine::PointerUpHandler,
                           public Engine::PointerClickHandler {
 public:
  enum class AudioPlayType : std::int32_t { PressDown, Click };  // when its sound plays

  Engine::Event<Engine::Ref<ZunaUINormalButton>> OnClickEvent;  // after the scenes and popups

  // Reading the kind that is not in use answers none; setting one switches to it.
  bool UseButtonID() const { return buttonId.FirstUsed(); }
  ZunaUIButtonID ButtonID() const { return buttonId.First(); }
  void SetButtonID(ZunaUIButtonID id) { buttonId = id; }
  std::string ButtonKey() const { return buttonId.Second(); }
  void SetButtonKey(const std::string& key) { buttonId = key; }

  const Engine::Ref<Engine::Image>& MainImage() const { return m_MainImage; }
  Engine::Ref<Engine::Camera> uiCamera() const;  // that shows the main image

  void OnPointerDown(Engine::PointerData event) override;
  void OnPointerUp(Engine::PointerData event) override;
  void OnPointerClick(Engine::PointerData event) override;
  virtual bool IsTouchEnabled() const;
  virtual void OnButtonPress(bool press);  // what the finger feels; a release always counts
  virtual void SwitchSpriteOnPress(bool press);
  virtual void OnClick();
  void OnButtonClick() { OnPointerClick(nullptr); }  // as if it was tapped
  void Rest();  // as large as if no finger was on it: for whoever is about to cancel its tweens

  void Wire(Engine::Injector& from) override;
  void OnRegister() override;
  void AddListeners() override;
  void RemoveListeners() override;
  void WhenDisabled() override;
  void Fields(Engine::Archive& fields) override;

 protected:
  void PlayClickAudio(AudioPlayType when) const;  // when its sound plays then

  ZunaUIButtonIDProperty buttonId;
  ZunaOptionalFloatProperty pressScale = 1.1f;
  Engine::Vector3 m_OriginalScale = {1, 1, 1};
  ZunaOptionalSpriteProperty pressSprite;
  Engine::Ref<Engine::Image> m_MainImage;
  Engine::Ref<Engine::Sprite> m_OriginalSprite;
  std::int32_t m_UniqueId = std::numeric_limits<std::int32_t>::max();  // of the tween that scales it; this is none
  bool handleClick = true;
  ZunaUIButtonAudioProperty clickAudio = Game::ZunaAudioID::Button_Click_01;
  AudioPlayType audioPlayType = AudioPlayType::PressDown;
  Engine::Ref<ZunaUIButtonClickSignal> uiButtonClickSignal;
  Engine::Ref<ZunaUIButtonTriggerClickSignal> uiButtonTriggerClickSignal;

 private:
  bool m_IsHeld = false;

  void ScaleOnPress(bool press);
  void OnTriggerClick(ZunaUIButtonIDProperty id);
};
inline std::span<const Engine::EnumName> NamesOf(ZunaUINormalButton::AudioPlayType) {
  return Engine::ReadNames<ZunaUINormalButton::AudioPlayType>();
}

}  // namespace Brisel
