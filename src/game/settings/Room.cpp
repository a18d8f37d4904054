/*
 * Enters the types of the settings under fixed text names. These strings do not follow the C++
 * names: renaming a class or the method leaves the registered name as it was, unless it is changed
 * here too.
 */
#include "game/settings/Room.h"

#include "engine/values/Types.h"
#include "game/settings/GameAgeGateDragView.h"
#include "game/settings/GameAgeGateManagerView.h"
#include "game/settings/GameCenter.h"
#include "game/settings/SettingsDialog.h"
#include "game/settings/TermsOfUseButton.h"

namespace Game {

void RegisterSettings() {
  Engine::Types& types = Engine::AllTypes();
  types.Add<GameAgeGateDragView>("Game.GameAgeGateDragView");
  types.Add<GameAgeGateManagerView>("Game.GameAgeGateManagerView");
  types.Add<GameCenter>("Game.GameCenter");
  types.Add<SettingsDialog>("Game.SettingsDialog")
      .Method("OnPrivacySettingsButtonClicked", &SettingsDialog::OnPrivacySettingsButtonClicked);
  types.Add<TermsOfUseButton>("Game.TermsOfUseButton");
}

}  // namespace Game
