#include "framework/scenes/GameTestSceneManage.h"

#include "framework/ZunaMainController.h"
#include "framework/audio/ZunaAudioID.h"
#include "kernel/services/IModalHandle.h"

namespace Brisel {

void GameTestSceneManage::OnButtonClickWithButtonName(const Button& button, const std::string& name) {
  ZunaGenericSceneBase::OnButtonClickWithButtonName(button, name);
  if (name == "TestPopup")
    ZunaMainController::ShowPopup("Panel_TestPop", Quillo::IModalMaskType::NonMasked, Game::ZunaAudioID::None);
}

}  // namespace Brisel
