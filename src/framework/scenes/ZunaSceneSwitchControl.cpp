/*
 * Carries out a change of scene as one routine: cover the screen, clear and unload the old scene,
 * load the new one, perhaps show an ad, uncover, and report the end. The routine starts by itself
 * in WhenStarted with the id that Create has stored. What happens outside it comes back through
 * flags, set by the signal of a ready scene and by the callbacks of the ad, which the routine
 * looks at once a frame.
 */
#include "framework/scenes/ZunaSceneSwitchControl.h"

#include "engine/world/Resources.h"
#include "engine/world/World.h"
#include "framework/ZunaMainController.h"
#include "framework/ads/ZunaAdsControl.h"
#include "framework/data/ZunaGlobalData.h"
#include "framework/modules/ZunaStartModule.h"
#include "framework/scenes/SceneSignals.h"
#include "framework/scenes/ZunaSceneTransitionBase.h"

namespace Brisel {

using Engine::EndOfFrame;
using Engine::Routine;

// The id is stored after the object is made, so this counts on WhenStarted running later; the
// switch it starts reads the id at once.
Engine::Ref<ZunaSceneSwitchControl> ZunaSceneSwitchControl::Create(ZunaSceneID id,
                                                                   const std::string& transitionAssetPath) {
  const auto control = ZunaLoad::InstantiateOrCreate<ZunaSceneSwitchControl>(
      transitionAssetPath.empty() ? DEFAULT_TRANSITION_ASSET_PATH : transitionAssetPath);
  control->m_EnterSceneID = id;
  return control;
}

void ZunaSceneSwitchControl::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(GlobalData, SceneInitFinishSignal, SceneLoadingFinishSignal, SceneLoadingStartSignal, StartModule);
}

void ZunaSceneSwitchControl::WhenStarted() {
  GameView::WhenStarted();
  // May find nothing: the switch then runs without covering or uncovering.
  m_Transition = GetBelow<ZunaSceneTransitionBase>();
  PlayLoadScene();
}

void ZunaSceneSwitchControl::AddListeners() {
  GameView::AddListeners();
  SceneInitFinishSignal->Add(this, &ZunaSceneSwitchControl::SceneInitFinish);
}

void ZunaSceneSwitchControl::RemoveListeners() {
  SceneInitFinishSignal->Remove(this, &ZunaSceneSwitchControl::SceneInitFinish);
  GameView::RemoveListeners();
}

void ZunaSceneSwitchControl::PlayLoadScene() { StartRoutine(SwitchScene()); }

Routine ZunaSceneSwitchControl::SwitchScene() {
  // Must come first. The routine runs on this object, and if that went with the old scene, the
  // switch would stop halfway.
  Object().KeepAcrossScenes();
  co_await CoverOldScene();
  co_await LeaveOldScene();
  co_await LoadNewScene();
  co_await ShowInterstitial();
  co_await UncoverNewScene();
  Finish();
}

Routine ZunaSceneSwitchControl::CoverOldScene() {
  // The shared canvas and camera are dropped before the signal goes out, so its listeners no
  // longer reach the old ones through the controller.
  ZunaMainController::SetCanvas_UI(nullptr);
  ZunaMainController::SetUICamera(nullptr);
  SceneLoadingStartSignal->Dispatch(m_EnterSceneID);
  if (m_Transition) co_await m_Transition->TransitionInAsync();
  co_await EndOfFrame();
}

Routine ZunaSceneSwitchControl::LeaveOldScene() {
  // The clearing is awaited and one more frame ends before the unloading, so the old scene still
  // has its objects while it cleans up.
  co_await StartModule->ClearCurrSceneAsync();
  co_await EndOfFrame();
  StartModule->UnloadCurrScene();
  if (unloadAssetsAfterLoadEmptyScene) {
    co_await EndOfFrame();
    Engine::Resources::UnloadUnused();
    co_await EndOfFrame();
  }
  Engine::TheWorld().SetTimeScale(1);  // the old scene may have slowed it on its way out
  // Follows the reset of the time scale, so a slowed old scene cannot lengthen this pause.
  co_await Engine::Seconds(0.5f);
}

Routine ZunaSceneSwitchControl::LoadNewScene() {
  // Set before the load, because a scene that finds None here when it starts takes itself for the
  // first one and begins to play on its own.
  GlobalData->SetCurSceneID(m_EnterSceneID);
  StartModule->LoadScene(m_EnterSceneID);
  // Only from here on: a scene may say that it is ready while it is being created.
  m_SceneInitFinished = !StartModule->GetSceneWaitInit(m_EnterSceneID);
  co_await Engine::NextFrame();  // it comes with the next one
  co_await EndOfFrame();
  while (!m_SceneInitFinished) co_await EndOfFrame();
}

Routine ZunaSceneSwitchControl::ShowInterstitial() {
  // Leaving here keeps m_AdDone true, its initial value, and UncoverNewScene then has no ad to
  // wait for.
  if (!GlobalData->CanShowInterstitialBetweenScene(GlobalData->FrontSceneID(), m_EnterSceneID)) co_return;
  // Lowered before the ad is started, since a callback may come at once. The loop below ends with
  // either flag, so an ad that is done without having been shown does not hold up the switch.
  m_AdDone = false;
  StartRoutine(
      ZunaMainController::AdsControl()->ShowInterstitial([this] { m_AdShown = true; }, [this] { m_AdDone = true; }));
  while (!m_AdShown && !m_AdDone) co_await EndOfFrame();
}

Routine ZunaSceneSwitchControl::UncoverNewScene() {
  if (m_Transition) {
    if (m_AdShown) co_await Engine::Seconds(0.5f);
    co_await m_Transition->TransitionOutAsync();
    // Shrinks the first child to nothing, as this object stays on until the ad is done.
    if (GetTransform().ChildCount() > 0) GetTransform().Child(0)->SetLocalScale({});
  }
  // Reads the flag before it waits, so one more frame ends after the ad is done, and one passes
  // even without an ad.
  for (bool over = false; !over;) {
    over = m_AdDone;
    co_await EndOfFrame();
  }
}

// Touch is opened before the signal, because the new scene begins to play on hearing it. The
// object goes last, as the steps before still run on it.
void ZunaSceneSwitchControl::Finish() {
  ZunaMainController::Instance->OpenTouchAfterSwitch();
  SceneLoadingFinishSignal->Dispatch();
  ZunaMainController::Instance->EndSceneSwitch();
  ZunaMainController::CleanResources();
  Object().Destroy();
}

void ZunaSceneSwitchControl::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("unloadAssetsAfterLoadEmptyScene", unloadAssetsAfterLoadEmptyScene);
}

}  // namespace Brisel
