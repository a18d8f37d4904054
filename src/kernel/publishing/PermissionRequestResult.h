#pragma once

#include <string>
#include <utility>
#include <vector>

namespace Quillo {

// The device's answers to a request for permissions, in the order in which they were asked for.
struct PermissionRequestResult {
  std::vector<std::pair<std::string, bool>> permissions;

  static PermissionRequestResult Create(const std::vector<std::string>& perms, const std::vector<bool>& isGranted);
  bool IsGranted(const std::string& permission) const;
  std::string ToString() const;  // "camera: True, storage: False"
};

}  // namespace Quillo
