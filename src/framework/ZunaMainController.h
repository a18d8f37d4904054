#pragma once

// The one object of the game that lives for the whole run. It holds the modules, and offers what every scene needs:
// another scene, a popup, a screen that takes no touch.
//
//   ZunaMainController::EnterScene(ZunaSceneID::Map);

#include "framework/modules/ZunaModuleContainer.h"
#include "framework/scenes/ZunaSceneID.h"
#include "kernel/services/IModalHandle.h"

namespace Game {
enum class ZunaAudioID : std::int32_t;
}
namespace Engine {
class Camera;
}
namespace Quillo {
class IModalityManager;
class NetworkCheck;
}  // namespace Quillo

namespace Brisel {

class ZunaAdsControl;
class ZunaFingerGestureController;
class ZunaGlobalRecordModel;
class ZunaPluginManager;
class ZunaSceneSwitchControl;
class ZunaStartModule;

class ZunaMainController : public ZunaModuleContainer {
 public:
  static Engine::Ref<ZunaMainController> Instance;

  // Dropped while another switch is under way. A scene that the table does not have is a line in the log.
  static void EnterScene(ZunaSceneID id);

  // Opens a popup from its template at once; one that is open comes back when the new one has closed.
  static void ShowPopup(const std::string& name, Quillo::IModalMaskType maskType, Game::ZunaAudioID audioID);
  template <class T>
  static Engine::Ref<T> ShowPopup(const std::string& name, Quillo::IModalMaskType maskType, Game::ZunaAudioID audioID) {
    const Engine::Ref<Engine::GameObject> popup = OpenPopup(name, maskType, audioID);
    return popup ? popup->GetBelow<T>(Engine::Include::Inactive) : nullptr;
  }
  static bool isPopupShowing();

  // Whether the player can touch anything: so it is when the last call has opened it, nobody holds a `TouchLock` and no
  // scene switch is under way. Routines hold locks; the flag is for what stays closed until somebody else opens it.
  static bool TouchEnable();
  static void SetTouchEnable(bool enable);

  static Engine::Ref<ZunaAdsControl> AdsControl();
  static Engine::Ref<ZunaPluginManager> PluginManager();
  static Engine::Ref<ZunaFingerGestureController> FingerControl();

  // Those of the scene that is on.
  static Engine::Ref<Engine::Camera> MainCamera();
  static Engine::Ref<Engine::Camera> UICamera();
  static void SetUICamera(const Engine::Ref<Engine::Camera>& camera);
  static Engine::Ref<Engine::GameObject> Canvas_UI();
  static void SetCanvas_UI(const Engine::Ref<Engine::GameObject>& canvas);

  // Drops the assets that nobody uses, one frame later.
  static void CleanResources();

  void SetFingerEnable(bool enable);
  bool IsUITouched() const;
  bool IsPointerOverUIObject(Engine::Vector2 screenPosition) const;
  void PauseGame();
  void ResumeGame();

  const Engine::Ref<ZunaStartModule>& StartModule() const { return m_StartModule; }
  void InitGlobalModules();
  void CleanGlobalModules();

  void Wire(Engine::Injector& from) override;
  void WhenStarted() override;
  void Fields(Engine::Archive& fields) override;

 private:
  friend class TouchLock;
  friend class ZunaSceneSwitchControl;

  static Engine::Ref<Engine::GameObject> OpenPopup(const std::string& name, Quillo::IModalMaskType maskType,
                                                   Game::ZunaAudioID audioID);
  void BeginSceneSwitch(ZunaSceneID id);
  void OpenTouchAfterSwitch();
  void CountTouchLock(int change);
  void ShowTouchMask();
  void EndSceneSwitch() { sceneSwitchControl = nullptr; }
  void ShowFrameRate();  // when the debug settings want it
  Engine::Routine CountMinutes();

  Engine::Ref<Quillo::NetworkCheck> networkCheck;
  Engine::Ref<ZunaGlobalRecordModel> globalRecordModel;
  Engine::Ref<Quillo::IModalityManager> popManager;

  Engine::Ref<ZunaAdsControl> adsControl;
  Engine::Ref<ZunaPluginManager> pluginManager;
  Engine::Ref<ZunaFingerGestureController> m_FingerControl;
  Engine::Ref<Engine::GameObject> m_ScreenMask;
  Engine::Ref<Engine::GameObject> m_GestureRecognizers;

  Engine::Ref<Engine::Camera> m_UICamera;
  Engine::Ref<Engine::GameObject> m_CanvasUI;
  Engine::Ref<ZunaStartModule> m_StartModule;
  Engine::Ref<ZunaSceneSwitchControl> sceneSwitchControl;
  bool m_SwitchBlocksTouch = false;
  bool m_TouchEnabled = true;
  int m_TouchLocks = 0;
  bool m_IsGamePaused = false;
  double CurTimeScale = 1;
};

}  // namespace Brisel
