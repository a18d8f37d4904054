/*
 * Writes each breadcrumb to the log at once and keeps none, so clearing them only adds another
 * line.
 */
#pragma once

#include "engine/device/Console.h"
#include "services/ICrashTools.h"

namespace Quillo {

class NullNexaCrashTools : public Engine::Shared, public ICrashTools {
 public:
  void AddBreadCrumb(const std::string& crumb) override { Engine::Log("NullNexaCrashTools.AddBreadCrumb: " + crumb); }
  void ClearAllBreadCrumbs() override { Engine::Log("NullNexaCrashTools.ClearAllBreadCrumbs"); }
};

}  // namespace Quillo
