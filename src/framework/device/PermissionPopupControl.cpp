/*
 * Closes the popup when either of the two answer keys is clicked. The back key does not close it
 * directly but dispatches a click of the default button, so it takes the same path as a touch.
 */
#include "framework/device/PermissionPopupControl.h"

#include "framework/ZunaMainController.h"
#include "framework/buttons/ButtonSignals.h"
#include "framework/device/ZunaPluginManager.h"

namespace Brisel {

void PermissionPopupControl::OnButtonClickWithButtonName(const std::string& buttonName) {
  if (buttonName == ZunaPluginManager::FirstButton || buttonName == ZunaPluginManager::SecondButton) CloseBtnClick();
}

// Returns true even while touch is disabled, when no click is sent.
bool PermissionPopupControl::OnBackButtonPress() {
  if (ZunaMainController::TouchEnable()) uiButtonClickSignal->Dispatch(defaultButton);  // which closes it
  return true;
}

void PermissionPopupControl::Fields(Engine::Archive& fields) {
  ZunaGenericPopupBase::Fields(fields);
  fields("defaultButton", defaultButton);
}

}  // namespace Brisel
