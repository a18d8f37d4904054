#pragma once

// One change of scene, from the moment the old scene hears of it until the new one plays. It lives on an object of its
// own, which also carries the transition, and goes when all is done.

#include "framework/scenes/ZunaSceneID.h"
#include "ui/views/GameView.h"

namespace Brisel {

class ZunaGlobalData;
class ZunaSceneTransitionBase;
class ZunaStartModule;
struct ZunaSceneInitFinishSignal;
struct ZunaSceneLoadingFinishSignal;
struct ZunaSceneLoadingStartSignal;

class ZunaSceneSwitchControl : public Quillo::GameView {
 public:
  static constexpr const char* DEFAULT_TRANSITION_ASSET_PATH = "UI Scene Transition";

  // From the default template without a path.
  static Engine::Ref<ZunaSceneSwitchControl> Create(ZunaSceneID id, const std::string& transitionAssetPath);

  virtual void PlayLoadScene();

  void Wire(Engine::Injector& from) override;
  void WhenStarted() override;
  void AddListeners() override;
  void RemoveListeners() override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Routine SwitchScene();
  Engine::Routine CoverOldScene();
  Engine::Routine LeaveOldScene();
  Engine::Routine LoadNewScene();
  Engine::Routine ShowInterstitial();
  Engine::Routine UncoverNewScene();
  void Finish();
  void SceneInitFinish(bool pValue) { m_SceneInitFinished = pValue; }

  Engine::Ref<ZunaGlobalData> GlobalData;
  Engine::Ref<ZunaSceneInitFinishSignal> SceneInitFinishSignal;
  Engine::Ref<ZunaSceneLoadingFinishSignal> SceneLoadingFinishSignal;
  Engine::Ref<ZunaSceneLoadingStartSignal> SceneLoadingStartSignal;
  Engine::Ref<ZunaStartModule> StartModule;
  bool m_SceneInitFinished = true;
  ZunaSceneID m_EnterSceneID = ZunaSceneID::None;
  Engine::Ref<ZunaSceneTransitionBase> m_Transition;
  bool unloadAssetsAfterLoadEmptyScene = false;
  bool m_AdShown = false;
  bool m_AdDone = true;
};

}  // namespace Brisel
