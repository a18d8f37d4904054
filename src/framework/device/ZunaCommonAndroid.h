#pragma once

#include <string>

namespace Brisel {

// The maker's own plug-in. Only Android has it; elsewhere the answers are fixed.
class ZunaCommonAndroid {
 public:
  static bool IsAppInstalled(const std::string& pAppPackageName);
  static std::string GetCurrentLanguage();  // the device's: "pt_BR"
};

}  // namespace Brisel
