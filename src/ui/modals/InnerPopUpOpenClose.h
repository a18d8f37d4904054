#pragma once

#include "engine/wiring/View.h"

namespace Engine {
class Animator;
}

namespace Quillo {

struct InnerPopUpHideHudElementsSignal;

// Moves a panel in and out within a screen: no popup of its own, so nothing else makes way for it.
class InnerPopUpOpenClose : public Engine::View {
 public:
  void OpenPanel() { Switch("openPanel", true); }
  void ClosePanel() { Switch("closePanel", false); }

  void Wire(Engine::Injector& from) override;
  void WhenCreated() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void Switch(const char* trigger, bool open);

  Engine::Ref<Engine::Animator> _animator;
  Engine::Ref<Engine::GameObject> mask;
  bool hideHudElements = false;
  Engine::Ref<InnerPopUpHideHudElementsSignal> hideHudElementsSignal;
};

}  // namespace Quillo
