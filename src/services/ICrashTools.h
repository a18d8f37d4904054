#pragma once

#include <string>

namespace Quillo {

// Breadcrumbs for crash reports.
class ICrashTools {
 public:
  virtual ~ICrashTools() = default;
  virtual void AddBreadCrumb(const std::string& crumb) = 0;
  virtual void ClearAllBreadCrumbs() = 0;
};

}  // namespace Quillo
