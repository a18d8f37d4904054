/*
 * Leads a scene from its start to its clearing. WhenStarted builds its parts, the signal that
 * loading is finished sets it playing, and Clear ends the play before it takes the parts down. A
 * scene that starts while no current scene is set makes itself the current one and finishes its
 * own loading. Clicks come in by one signal and go on to a hook by id or by key, and the back key
 * takes the way of the back button when BackSceneID is set.
 */
#include "framework/scenes/ZunaGenericSceneBase.h"

#include "engine/canvas/EventSystem.h"
#include "engine/device/Console.h"
#include "engine/device/Device.h"
#include "engine/world/Resources.h"
#include "framework/ZunaMainController.h"
#include "framework/buttons/ButtonSignals.h"
#include "framework/data/ZunaGlobalData.h"
#include "framework/modules/ZunaSceneModuleBase.h"
#include "framework/scenes/SceneSignals.h"
#include "kernel/services/IBackButtonService.h"

namespace Brisel {

void ZunaGenericSceneBase::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(GlobalData, loadFinishedSignal, loadStartSignal, backButtonService, uiButtonClickSignal, sceneModule);
}

void ZunaGenericSceneBase::OnRegister() {
  GameView::OnRegister();
  RegisterInModule();
}

// Ties scene and module both ways. BeginRunHere passes on the id taken here, so this has to run
// before WhenStarted.
void ZunaGenericSceneBase::RegisterInModule() {
  sceneModule->SetSceneManager(this);
  m_SceneID = sceneModule->Data().sceneId;
}

void ZunaGenericSceneBase::AddListeners() {
  GameView::AddListeners();
  SubscribeToBackButtonEvent();
  uiButtonClickSignal->Add(this, &ZunaGenericSceneBase::OnUIButtonClick);
  loadFinishedSignal->Add(this, &ZunaGenericSceneBase::OnLoadingFinished);
  loadStartSignal->Add(this, &ZunaGenericSceneBase::OnLoadingStart);
}

// Mirrors AddListeners: what is added there must be removed here, and the base goes last because
// it came first.
void ZunaGenericSceneBase::RemoveListeners() {
  UnSubscribeFromBackButtonEvent();
  uiButtonClickSignal->Remove(this, &ZunaGenericSceneBase::OnUIButtonClick);
  loadFinishedSignal->Remove(this, &ZunaGenericSceneBase::OnLoadingFinished);
  loadStartSignal->Remove(this, &ZunaGenericSceneBase::OnLoadingStart);
  GameView::RemoveListeners();
}

void ZunaGenericSceneBase::WhenStarted() {
  GameView::WhenStarted();
  initScene();
  initCharacter();
  initUI();
  // A switch sets the current scene before it loads one, so None means that this scene was started
  // without a switch and that no finish signal will come from one.
  if (GlobalData->CurSceneID() == ZunaSceneID::None) BeginRunHere();
}

void ZunaGenericSceneBase::BeginRunHere() {
  GlobalData->StartIn(m_SceneID);
  StartRoutine(FinishLoadingLater());
}

// Waits for the end of the frame, so that the rest of the start is over before play begins. It
// calls the method itself and sends no signal, so other listeners hear nothing.
Engine::Routine ZunaGenericSceneBase::FinishLoadingLater() {
  co_await Engine::EndOfFrame();
  OnLoadingFinished();
}

void ZunaGenericSceneBase::initScene() { m_MainController = ZunaMainController::Instance; }

void ZunaGenericSceneBase::Clear() {
  // Falls before the hook is called, so Plays() is already false inside PlayEnd. At the start it
  // is the other way round: it is true by the time PlayStart runs.
  m_Plays = false;
  PlayEnd();
  cleanUI();
  cleanCharacter();
  cleanScene();
}

void ZunaGenericSceneBase::OnLoadingFinished() {
  setingScene();
  m_Plays = true;
  PlayStart();
}

// Makes a drag begin after half a centimetre of finger travel on any screen density. At 254 dots
// per inch that is 254 * 0.5 / 2.54 = 50 pixels; the cast drops a fraction.
void ZunaGenericSceneBase::setingScene() {
  constexpr float DragCentimetres = 0.5f, CentimetresInAnInch = 2.54f;
  const float pixels = Engine::TheDevice().dotsPerInch * DragCentimetres / CentimetresInAnInch;
  Engine::TheEventSystem().SetDragThreshold(static_cast<int>(pixels));
}

void ZunaGenericSceneBase::OnUIButtonClick(Button button) {
  if (button->UseButtonID())
    OnButtonClickWithButtonId(button, button->ButtonID());
  else
    OnButtonClickWithButtonName(button, button->ButtonKey());
}

void ZunaGenericSceneBase::OnButtonClickWithButtonId(const Button&, ZunaUIButtonID buttonID) {
  if (buttonID == ZunaUIButtonID::Common_Back) OnBackButtonClick();
}

void ZunaGenericSceneBase::OnBackButtonClick() { ZunaMainController::EnterScene(BackSceneID); }

void ZunaGenericSceneBase::SubscribeToBackButtonEvent() { backButtonService->AddListener(Engine::Ref(this)); }
void ZunaGenericSceneBase::UnSubscribeFromBackButtonEvent() { backButtonService->RemoveListener(Engine::Ref(this)); }

// Answers true on every path. While touch is off or a popup shows, the press is used up without
// effect; after that the scene either goes back or, without a BackSceneID, leaves the press to the
// default action of the service.
bool ZunaGenericSceneBase::OnBackButtonPress() {
  Engine::LogError("Scene OnBackButtonPress");
  if (!ZunaMainController::TouchEnable()) return true;
  Engine::LogError("Scene OnBackButtonPress11111");
  if (ZunaMainController::isPopupShowing()) return true;
  Engine::LogError("Scene OnBackButtonPress22222");
  if (BackSceneID != ZunaSceneID::None)
    OnBackButtonClick();
  else
    backButtonService->DefaultBackButtonAction();
  return true;
}

// Lets two frame ends pass first, so that what the current frame lets go of is no longer held when
// unused assets are looked for.
Engine::Routine ZunaGenericSceneBase::ClearLoadAssets() {
  co_await Engine::EndOfFrame();
  co_await Engine::EndOfFrame();
  Engine::Resources::UnloadUnused();
}

void ZunaGenericSceneBase::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("BackSceneID", BackSceneID);
}

}  // namespace Brisel
