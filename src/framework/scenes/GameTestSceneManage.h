#pragma once

#include "framework/scenes/ZunaGenericSceneBase.h"

namespace Brisel {

// A scene to try things in. Its button "TestPopup" opens a popup.
class GameTestSceneManage : public ZunaGenericSceneBase {
 public:
  void OnButtonClickWithButtonName(const Button& button, const std::string& name) override;
};

}  // namespace Brisel
