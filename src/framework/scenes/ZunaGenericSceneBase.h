#pragma once

// The manager of a scene. It builds the scene, its characters and its interface in that order, begins to play when the
// scene is on the screen, and takes all down in the reverse order when the player leaves. Clicks of all buttons reach
// two hooks, by id or by key.

#include "framework/buttons/ZunaUIButtonID.h"
#include "framework/scenes/ZunaSceneID.h"
#include "kernel/services/IBackButtonListener.h"
#include "ui/views/GameView.h"

namespace Quillo {
class IBackButtonService;
}

namespace Brisel {

class ZunaGlobalData;
class ZunaMainController;
class ZunaSceneModuleBase;
class ZunaUINormalButton;
struct ZunaSceneLoadingFinishSignal;
struct ZunaSceneLoadingStartSignal;
struct ZunaUIButtonClickSignal;

class ZunaGenericSceneBase : public Quillo::GameView, public Quillo::IBackButtonListener {
 public:
  using Button = Engine::Ref<ZunaUINormalButton>;

  ZunaSceneID SceneID() const { return m_SceneID; }

  void SubscribeToBackButtonEvent() override;
  void UnSubscribeFromBackButtonEvent() override;
  bool HandleBackButtonPress() override { return OnBackButtonPress(); }

  virtual void Clear();
  virtual void initCharacter() {}
  virtual void cleanCharacter() {}
  virtual void initScene();
  virtual void cleanScene() {}
  virtual void initUI() {}
  virtual void cleanUI() {}
  virtual void PlayStart() {}  // the scene is on the screen
  virtual void PlayEnd() {}
  virtual void OnLoadingStart(ZunaSceneID /*nextSceneID*/) {}
  virtual void OnLoadingFinished();
  virtual bool OnBackButtonPress();
  virtual void OnBackButtonClick();
  virtual void OnButtonClickWithButtonId(const Button& button, ZunaUIButtonID buttonID);
  virtual void OnButtonClickWithButtonName(const Button& /*button*/, const std::string& /*pButtonName*/) {}

  // From the start of its play until it is cleared.
  bool Plays() const { return m_Plays; }

  // Drops the assets that nobody uses, for scenes that load many.
  Engine::Routine ClearLoadAssets();

  void Wire(Engine::Injector& from) override;
  void WhenStarted() override;
  void OnRegister() override;
  void AddListeners() override;
  void RemoveListeners() override;
  void Fields(Engine::Archive& fields) override;

 protected:
  Engine::Ref<ZunaGlobalData> GlobalData;
  Engine::Ref<ZunaSceneLoadingFinishSignal> loadFinishedSignal;
  Engine::Ref<ZunaSceneLoadingStartSignal> loadStartSignal;
  Engine::Ref<ZunaMainController> m_MainController;
  ZunaSceneID m_SceneID = ZunaSceneID::None;
  ZunaSceneID BackSceneID = ZunaSceneID::None;  // where the back key and the back button lead
  Engine::Ref<Quillo::IBackButtonService> backButtonService;
  Engine::Ref<ZunaUIButtonClickSignal> uiButtonClickSignal;
  Engine::Ref<ZunaSceneModuleBase> sceneModule;

 private:
  void RegisterInModule();
  void BeginRunHere();
  Engine::Routine FinishLoadingLater();
  void setingScene();
  void OnUIButtonClick(Button button);

  bool m_Plays = false;
};

}  // namespace Brisel
