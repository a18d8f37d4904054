#pragma once

#include "engine/world/Ref.h"
#include "kernel/app/ApplicationExtensions.h"
#include "services/ICrashTools.h"
#include "services/kit/QOPCrashTool.h"

namespace Quillo {

// Leaves breadcrumbs with the native kit, where there is one.
class NexaCrashTools : public Engine::Shared, public ICrashTools {
 public:
  void AddBreadCrumb(const std::string& crumb) override {
    if (!IsStandAlone) QOPCrashTool::AddBreadCrumb(crumb);
  }
  void ClearAllBreadCrumbs() override {
    if (!IsStandAlone) QOPCrashTool::ClearAllBreadCrumbs();
  }

 private:
  const bool IsStandAlone = ApplicationExtensions::IsStandalone();
};

}  // namespace Quillo
