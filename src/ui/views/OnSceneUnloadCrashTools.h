#pragma once

#include "ui/views/GameView.h"

namespace Quillo {

class ICrashTools;

// Leaves a breadcrumb when its scene goes.
class OnSceneUnloadCrashTools : public GameView {
 public:
  void Wire(Engine::Injector& from) override;
  void WhenDestroyed() override;

 private:
  Engine::Ref<ICrashTools> crashTools;
};

}  // namespace Quillo
