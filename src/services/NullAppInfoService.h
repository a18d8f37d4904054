/*
 * Answers with fixed texts in place of real application data. The version is "0", which still
 * reads as a number.
 */
#pragma once

#include "engine/world/Ref.h"
#include "services/IAppInfo.h"

namespace Quillo {

class NullAppInfoService : public Engine::Shared, public IAppInfo {
 public:
  std::string ApplicationId() override { return "NullAppInfoService"; }
  std::string BundleIdentifier() override { return "NullBundleIdentifier"; }
  std::string BundleVersion() override { return "0"; }
};

}  // namespace Quillo
