#pragma once

#include <string>

namespace Quillo {

// The native kit's crash reports.
class QOPCrashTool {
 public:
  static void AddBreadCrumb(const std::string& crumb);
  static void ClearAllBreadCrumbs() {}  // the kit keeps what it has
};

}  // namespace Quillo
