#pragma once

#include "engine/device/Logger.h"
#include "engine/world/Resources.h"
#include "engine/world/World.h"
#include "ui/views/GameView.h"

namespace Quillo {

// Opens the debug panel. A game may have a view of its own before it, in "Debug/GameDebugCanvas".
class DebugButton : public GameView {
 public:
  void ToggleOnClick() {
    if (!_gameDebugView) return debugPanel->SetActive(!debugPanel->IsActive());
    const bool showsGame = _gameDebugView->IsActive();
    const bool isClosed = !showsGame && !debugPanel->IsActive();
    debugPanel->SetActive(showsGame);
    _gameDebugView->SetActive(isClosed);
  }

  void OnRegister() override {
    GameView::OnRegister();
    const auto made = Engine::LoadResource<Engine::GameObject>("Debug/GameDebugCanvas");
    if (!made) return;
    _gameDebugView = Engine::Instantiate(made);
    _gameDebugView->KeepAcrossScenes();
    logger->Log(Tag(), "Loaded game debug canvas...");
  }
  void Fields(Engine::Archive& fields) override { fields("debugPanel", debugPanel); }

 private:
  Engine::Ref<Engine::GameObject> debugPanel;
  Engine::Ref<Engine::GameObject> _gameDebugView;
};

}  // namespace Quillo
