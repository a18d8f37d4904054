/*
 * An interface for asking about Android permissions and requesting them. The two questions answer
 * at once, while a request, which may name several permissions, answers through a promise.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/wiring/Promise.h"

namespace Quillo {

struct PermissionRequestResult;

class IAndroidPermissionWrapper {
 public:
  virtual ~IAndroidPermissionWrapper() = default;
  virtual bool IsPermissionGranted(const std::string& permission) = 0;
  virtual bool ShouldShowRequestPermissionRationale(const std::string& permission) = 0;
  virtual Engine::Ref<Engine::Promise<PermissionRequestResult>> RequestPermissions(
      const std::vector<std::string>& permissions) = 0;
};

}  // namespace Quillo
