#pragma once

#include "framework/popups/ZunaGenericPopupBase.h"

namespace Brisel {

// The popup of the game's own question to the player. Either button closes it, and the back key presses the default
// one.
class PermissionPopupControl : public ZunaGenericPopupBase {
 public:
  void OnButtonClickWithButtonName(const std::string& buttonName) override;
  bool OnBackButtonPress() override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Ref<ZunaUINormalButton> defaultButton;
};

}  // namespace Brisel
