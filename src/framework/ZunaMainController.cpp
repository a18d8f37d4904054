#include "framework/ZunaMainController.h"

#include "data/records/Sums.h"
#include "engine/canvas/EventSystem.h"
#include "engine/canvas/Gestures.h"
#include "engine/canvas/PointerInput.h"
#include "engine/device/Console.h"
#include "engine/render/Camera.h"
#include "engine/world/RunState.h"
#include "engine/world/World.h"
#include "framework/ads/ZunaAdsControl.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/data/ZunaGlobalRecordModel.h"
#include "framework/debug/ZunaDebugSettingsData.h"
#include "framework/device/ZunaPluginManager.h"
#include "framework/gestures/ZunaFingerGestureController.h"
#include "framework/load/ZunaWait.h"
#include "framework/modules/ZunaStartModule.h"
#include "framework/modules/ZunaUIBasicModule.h"
#include "framework/scenes/ZunaSceneSwitchControl.h"
#include "framework/screen/ZunaHudFPS.h"
#include "kernel/services/IModalityManager.h"
#include "kernel/util/TransformExtensions.h"
#include "sync/NetworkCheck.h"
#include "ui/modals/AppModalHandle.h"
#include "ui/modals/AppModalView.h"

namespace Brisel {

using Engine::Camera;
using Engine::GameObject;
using Engine::Ref;
using Engine::Vector2;

Ref<ZunaMainController> ZunaMainController::Instance;

namespace {
const Engine::ResetsWithRun resets([] { ZunaMainController::Instance = nullptr; });
}

void ZunaMainController::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(networkCheck, globalRecordModel, popManager);
}

void ZunaMainController::WhenStarted() {
  Instance = this;
  GameView::WhenStarted();
  InitGlobalModules();
  ShowFrameRate();
  StartRoutine(CountMinutes());
  globalRecordModel->SetSessionNumber(Quillo::Sum(globalRecordModel->SessionNumber(), 1));
}

void ZunaMainController::InitGlobalModules() {
  AddModule<ZunaUIBasicModule>("");
  m_StartModule = AddModule<ZunaStartModule>(Engine::AllTypes().Find("GameStartModule"), "GameStartModule");
  ZunaAudio::SetIsOn(true);
  m_StartModule->StartGame();
}

void ZunaMainController::ShowFrameRate() {
  const ZunaDebugSettingsData& settings = ZunaDebugSettingsData::Instance();
  if (!settings.IsFPSHudEnabled()) return;
  Quillo::GameObjectExtensions::AddMissingComponent<ZunaHudFPS>(Object())->startPos = settings.FPSHudStartPos();
}

void ZunaMainController::CleanGlobalModules() { RemoveModule<ZunaUIBasicModule>(); }

Engine::Routine ZunaMainController::CountMinutes() {
  while (true) {
    co_await Engine::Seconds(60);
    globalRecordModel->SetGameDuration(Quillo::Sum(globalRecordModel->GameDuration(), 1));
  }
}

void ZunaMainController::EnterScene(ZunaSceneID id) {
  Engine::LogError("EnterScene is " + Engine::NameOf(id));
  ZunaMainController& controller = *Instance;
  if (!controller.sceneSwitchControl && controller.m_StartModule->CanEnter(id)) controller.BeginSceneSwitch(id);
}

void ZunaMainController::BeginSceneSwitch(ZunaSceneID id) {
  m_SwitchBlocksTouch = true;
  ShowTouchMask();
  // The switch takes game time, and no scene hands its pause to the next one.
  m_IsGamePaused = false;
  CurTimeScale = 1;
  Engine::TheWorld().SetTimeScale(1);
  sceneSwitchControl = ZunaSceneSwitchControl::Create(id, "");
}

void ZunaMainController::OpenTouchAfterSwitch() {
  m_SwitchBlocksTouch = false;
  SetTouchEnable(true);
}

void ZunaMainController::CountTouchLock(int change) {
  m_TouchLocks += change;
  ShowTouchMask();
}

void ZunaMainController::ShowTouchMask() {
  if (m_ScreenMask) m_ScreenMask->SetActive(m_SwitchBlocksTouch || !m_TouchEnabled || m_TouchLocks > 0);
}

bool ZunaMainController::TouchEnable() { return !Instance->m_ScreenMask->IsActiveSelf(); }

void ZunaMainController::SetTouchEnable(bool enable) {
  if (Instance->m_SwitchBlocksTouch) return;
  Instance->m_TouchEnabled = enable;
  Instance->ShowTouchMask();
}

void ZunaMainController::ShowPopup(const std::string& name, Quillo::IModalMaskType maskType,
                                   Game::ZunaAudioID audioID) {
  OpenPopup(name, maskType, audioID);
}

Ref<GameObject> ZunaMainController::OpenPopup(const std::string& name, Quillo::IModalMaskType maskType,
                                              Game::ZunaAudioID audioID) {
  ZunaAudio::PlaySound(audioID, false);
  const auto handle = Engine::Make<Quillo::AppModalHandle<>>(name, maskType);
  Instance->popManager->Add(handle, true, false);
  const Ref<Quillo::AppModalView>& view = handle->GetAppModalView();
  return view ? &view->Object() : nullptr;
}

bool ZunaMainController::isPopupShowing() { return Instance->popManager->IsModalPresent(); }

Ref<ZunaAdsControl> ZunaMainController::AdsControl() { return Instance->adsControl; }
Ref<ZunaPluginManager> ZunaMainController::PluginManager() { return Instance->pluginManager; }
Ref<ZunaFingerGestureController> ZunaMainController::FingerControl() { return Instance->m_FingerControl; }

Ref<Camera> ZunaMainController::MainCamera() { return Camera::Main(); }

Ref<Camera> ZunaMainController::UICamera() {
  Ref<Camera>& camera = Instance->m_UICamera;
  if (!camera)
    if (const Ref<GameObject> tagged = Engine::FindTagged("UICamera")) camera = tagged->Get<Camera>();
  return camera;
}
void ZunaMainController::SetUICamera(const Ref<Camera>& camera) { Instance->m_UICamera = camera; }

Ref<GameObject> ZunaMainController::Canvas_UI() {
  Ref<GameObject>& canvas = Instance->m_CanvasUI;
  if (!canvas) canvas = Engine::FindTagged("Canvas_UI");
  return canvas;
}
void ZunaMainController::SetCanvas_UI(const Ref<GameObject>& canvas) { Instance->m_CanvasUI = canvas; }

void ZunaMainController::CleanResources() {
  Instance->StartRoutine(ZunaWait::WaitForFrame(1, Engine::Resources::UnloadUnused));
}

void ZunaMainController::SetFingerEnable(bool enable) {
  for (const auto& recognizer : m_GestureRecognizers->GetAll<Engine::GestureRecognizer>())
    recognizer->SetEnabled(enable);
}

bool ZunaMainController::IsUITouched() const { return IsPointerOverUIObject(Engine::ThePointers().Position()); }

bool ZunaMainController::IsPointerOverUIObject(Vector2 screenPosition) const {
  return bool(Engine::EventSystem::ElementAt(screenPosition));
}

void ZunaMainController::PauseGame() {
  if (m_IsGamePaused) return;
  m_IsGamePaused = true;
  CurTimeScale = Engine::TheWorld().TimeScale();
  Engine::TheWorld().SetTimeScale(0);
}

void ZunaMainController::ResumeGame() {
  m_IsGamePaused = false;
  Engine::TheWorld().SetTimeScale(CurTimeScale);
}

void ZunaMainController::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("adsControl", adsControl)("pluginManager", pluginManager)("m_FingerControl", m_FingerControl);
  fields("m_ScreenMask", m_ScreenMask)("m_GestureRecognizers", m_GestureRecognizers);
}

}  // namespace Brisel
