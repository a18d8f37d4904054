#pragma once

// Open the pages that parents may want to read.

#include "framework/buttons/ZunaUINormalButton.h"
#include "framework/device/ZunaPluginManager.h"

namespace Brisel {

class ZunaPrivacyPolicyButton : public ZunaUINormalButton {
 public:
  void OnClick() override { ZunaPluginManager::showPrivacyPolicy(); }
};

class ZunaTermsOfUseButton : public ZunaUINormalButton {
 public:
  void OnClick() override { ZunaPluginManager::showTermsOfUse(); }
};

}  // namespace Brisel
