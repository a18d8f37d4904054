/*
 * Pairs permissions with their answers by position and looks them up by name.
 */
#include "kernel/publishing/PermissionRequestResult.h"

#include <algorithm>

namespace Quillo {

// Too few answers throw std::out_of_range; surplus ones are ignored.
PermissionRequestResult PermissionRequestResult::Create(const std::vector<std::string>& perms,
                                                        const std::vector<bool>& isGranted) {
  PermissionRequestResult result;
  for (std::size_t i = 0; i < perms.size(); ++i) result.permissions.emplace_back(perms[i], isGranted.at(i));
  return result;
}

// A permission that was not asked for counts as refused, and of duplicates the first decides.
bool PermissionRequestResult::IsGranted(const std::string& permission) const {
  const auto answer = std::ranges::find(permissions, permission, &std::pair<std::string, bool>::first);
  return answer != permissions.end() && answer->second;
}

std::string PermissionRequestResult::ToString() const {
  std::string text;
  for (const auto& [name, granted] : permissions)
    text += (text.empty() ? "" : ", ") + name + (granted ? ": True" : ": False");
  return text;
}

}  // namespace Quillo
