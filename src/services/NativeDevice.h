#pragma once

#include <string>

#include "services/PermissionState.h"

namespace Quillo {

// What the device itself offers to every program: permissions, the photo album, alerts and short notes.
class NativeDevice {
 public:
  // The player answers at some time, or never.
  static void RequestPermission(const std::string& permission);
  static PermissionState GetPermissionState(const std::string& permission);

  // Copies a picture into the player's album. Answers what went wrong, or nothing.
  static std::string SaveToAlbum(const std::string& picture, const std::string& title);

  static void ShowToast(const std::string& message);

  // The second button may be empty.
  static void ShowAlert(const std::string& title, const std::string& message, const std::string& button,
                        const std::string& otherButton);
  static std::string AlertAnswer();  // the text of the button that was pressed, empty until then

  static void OpenAppSettings();  // the system's page about this game
};

}  // namespace Quillo
