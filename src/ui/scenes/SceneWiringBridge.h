#pragma once

#include "engine/wiring/View.h"

namespace Quillo {

struct StartSceneSignal;

// Tells everything that is injected that the scene of the controller on its object has started.
class SceneWiringBridge : public Engine::View {
 public:
  void Wire(Engine::Injector& from) override;
  void WhenStarted() override;

 private:
  Engine::Ref<StartSceneSignal> startSceneSignal;
};

}  // namespace Quillo
