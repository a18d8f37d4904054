#pragma once

#include "engine/canvas/InputField.h"
#include "engine/device/Console.h"
#include "engine/values/Numbers.h"
#include "engine/wiring/View.h"

namespace Quillo {

// A plainer debug canvas: it opens and closes its panel, and notes down a player's id.
class DebugCanvas : public Engine::View {
 public:
  void ToggleDebugPanel() { debugPanel->SetActive(!debugPanel->IsActive()); }
  void SelectPlayerId() {
    playerIdInput->SetText(std::string(Engine::Trimmed(playerIdInput->GetText())));
    Engine::Log("Debug - set player ID to " + playerIdInput->GetText());
  }

  void WhenStarted() override {
    View::WhenStarted();
    debugPanel->SetActive(false);
  }
  void Fields(Engine::Archive& fields) override { fields("debugPanel", debugPanel)("playerIdInput", playerIdInput); }

 private:
  Engine::Ref<Engine::GameObject> debugPanel;
  Engine::Ref<Engine::InputField> playerIdInput;
};

}  // namespace Quillo
