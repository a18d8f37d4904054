/*
 * Answers questions about the app from the device data, read anew at each call; the application id
 * and the bundle identifier are the same value.
 */
#pragma once

#include "engine/device/Device.h"
#include "engine/world/Ref.h"
#include "services/IAppInfo.h"

namespace Quillo {

class AppInfoService : public Engine::Shared, public IAppInfo {
 public:
  std::string ApplicationId() override { return Engine::TheDevice().bundleIdentifier; }
  std::string BundleIdentifier() override { return Engine::TheDevice().bundleIdentifier; }
  std::string BundleVersion() override { return Engine::TheDevice().bundleVersion; }
};

}  // namespace Quillo
