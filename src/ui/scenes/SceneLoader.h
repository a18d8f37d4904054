#pragma once

#include "ui/scenes/ObjectHider.h"

namespace Quillo {

// Stands in a light scene that is seen while a heavy one loads. What it hides comes back when the load has ended.
class SceneLoader : public ObjectHider {
 public:
  float Progress() const { return _progress; }

  void WhenStarted() override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Routine Load();
  void OnLoadEnded();

  std::string realScene;
  Objects removals;  // go once the real scene is there
  bool cleanup = true;
  float minimumTime = 0;                            // real seconds that the light scene is seen for, after the actions
  Engine::Ref<Engine::GameObject> sceneTransition;  // a template
  float loadTimeout = 10;
  float _progress = 0;
  bool _ended = false;
};

}  // namespace Quillo
