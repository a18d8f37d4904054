#pragma once

#include "services/IAndroidPermissionWrapper.h"

namespace Quillo {

// The publisher's services ask for no permissions, so nothing is granted and no request is answered.
class NexaAndroidPermissionsWrapper : public Engine::Shared, public IAndroidPermissionWrapper {
 public:
  bool IsPermissionGranted(const std::string& permission) override;
  bool ShouldShowRequestPermissionRationale(const std::string& permission) override;
  Engine::Ref<Engine::Promise<PermissionRequestResult>> RequestPermissions(
      const std::vector<std::string>& permissions) override;
};

}  // namespace Quillo
