#include "ui/scenes/SceneWiringBridge.h"

#include "kernel/signals/LifecycleSignals.h"
#include "ui/scenes/SceneController.h"

namespace Quillo {

void SceneWiringBridge::Wire(Engine::Injector& from) {
  View::Wire(from);
  from.Into(startSceneSignal);
}

void SceneWiringBridge::WhenStarted() {
  View::WhenStarted();
  const Engine::Ref<SceneController> controller = Get<SceneController>();
  controller->SceneStarted.Add(this, [this, controller] { startSceneSignal->Dispatch(controller->SceneName()); });
}

}  // namespace Quillo
