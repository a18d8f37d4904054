/*
 * An interface that tells the application's identifiers and its version as text.
 */
#pragma once

#include <string>

namespace Quillo {

class IAppInfo {
 public:
  virtual ~IAppInfo() = default;
  virtual std::string ApplicationId() = 0;
  virtual std::string BundleIdentifier() = 0;
  virtual std::string BundleVersion() = 0;
};

}  // namespace Quillo
