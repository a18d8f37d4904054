#include "services/core/NexaAndroidPermissionsWrapper.h"

#include "engine/device/Logger.h"
#include "kernel/publishing/PermissionRequestResult.h"
#include "kernel/util/ArrayString.h"

namespace Quillo {
namespace {

void Say(const std::string& message) { Engine::ConsoleLogger()->Log("NexaAndroidPermissionsWrapper", message); }

}  // namespace

bool NexaAndroidPermissionsWrapper::IsPermissionGranted(const std::string& permission) {
  Say("IsPermissionGranted :" + permission);
  return false;
}

bool NexaAndroidPermissionsWrapper::ShouldShowRequestPermissionRationale(const std::string& permission) {
  Say("ShouldShowRequestPermissionRationale :" + permission);
  return false;
}

Engine::Ref<Engine::Promise<PermissionRequestResult>> NexaAndroidPermissionsWrapper::RequestPermissions(
    const std::vector<std::string>& permissions) {
  Say("RequestPermissions: " + ArrayString(permissions));
  return Engine::Make<Engine::Promise<PermissionRequestResult>>();
}

}  // namespace Quillo
