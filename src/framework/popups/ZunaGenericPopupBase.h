#pragma once

// The base of the game's popups: they grow onto the screen and shrink away, tell when they are there and gone, and
// close by their close button, the back key or a signal. The template has an AppModalView beside it.

#include <functional>

#include "framework/buttons/ZunaUIButtonID.h"
#include "kernel/services/IBackButtonListener.h"
#include "ui/views/GameView.h"

namespace Quillo {
class AppModalView;
class IBackButtonService;
class SoundManager;
}  // namespace Quillo

namespace Brisel {

class ZunaMainController;
class ZunaUINormalButton;
struct ZunaPopupClosedSignal;
struct ZunaPopupShowSignal;
struct ZunaRemovePopupSignal;
struct ZunaUIButtonClickSignal;

class ZunaGenericPopupBase : public Quillo::GameView, public Quillo::IBackButtonListener {
 public:
  std::function<void()> onClose;  // when it is gone; may be none

  bool IgnoreTimeScale() const { return m_IgnoreTimeScale; }  // moves also while the game is paused
  void SetIgnoreTimeScale(bool ignore) { m_IgnoreTimeScale = ignore; }

  void SubscribeToBackButtonEvent() override;
  void UnSubscribeFromBackButtonEvent() override;
  bool HandleBackButtonPress() override;  // one that waits unseen takes the key and stays

  virtual void Init();
  virtual void Clean();
  virtual void ShowPopup();
  virtual void OnShowFinished() {}
  virtual void CloseBtnClick();  // begins to close, once
  virtual void ClosePopup();     // it has shrunk away
  virtual void OnUIButtonClick(Engine::Ref<ZunaUINormalButton> button);
  virtual void OnButtonClickWithButtonId(ZunaUIButtonID buttonID);
  virtual void OnButtonClickWithButtonName(const std::string& /*buttonName*/) {}
  virtual bool OnBackButtonPress();

  void Wire(Engine::Injector& from) override;
  void WhenStarted() override;
  void WhenDestroyed() override;
  void AddListeners() override;
  void RemoveListeners() override;
  void Fields(Engine::Archive& fields) override;

 protected:
  void PlayShowAudio();

  Engine::Ref<ZunaMainController> m_MainController;
  Engine::Ref<Engine::GameObject> m_ScaleParent;  // what grows and shrinks
  Engine::Ref<Quillo::AppModalView> m_ModaleView;
  float mNormalAniTime = 0.5f;
  std::string m_PopupKey;
  Engine::Ref<ZunaPopupShowSignal> popupShowSignal;
  Engine::Ref<ZunaPopupClosedSignal> popupClosedSignal;
  Engine::Ref<ZunaRemovePopupSignal> m_CloseSignal;
  Engine::Ref<Quillo::SoundManager> soundManagerPop;
  bool m_NeedAudio = true;
  bool m_IgnoreTimeScale = true;
  bool m_IsClosing = false;
  Engine::Ref<ZunaUIButtonClickSignal> uiButtonClickSignal;
  Engine::Ref<Quillo::IBackButtonService> backButtonService;

 private:
  void OnClosed();  // whichever way
  void ScaleTo(float scale, std::function<void()> then);
};

}  // namespace Brisel
