/*
 * Puts up the device's own alert, then looks for an answer once a frame. The answer is the text of
 * the pressed button, and an empty one means that nothing has been pressed yet.
 */
#include "framework/device/ZunaNative.h"

#include "services/NativeDevice.h"

namespace Brisel {

Engine::Routine ZunaNative::ShowAlertView(std::string title, std::string message, std::string button,
                                          Action buttonAction, std::string otherButton, Action otherButtonAction) {
  Quillo::NativeDevice::ShowAlert(title, message, button, otherButton);
  std::string answer;
  while ((answer = Quillo::NativeDevice::AlertAnswer()).empty()) co_await Engine::NextFrame();
  // The texts have to differ: if both buttons read the same, `otherButtonAction` is chosen for
  // either.
  const Action& chosen = answer == otherButton ? otherButtonAction : buttonAction;
  if (chosen) chosen();
}

void ZunaNative::ShowPrompt(const std::string& message) { Quillo::NativeDevice::ShowToast(message); }

}  // namespace Brisel
