#pragma once

#include "engine/device/Device.h"

namespace Brisel {

// Where the shipped files lie, as an address.
class ZunaPlatform {
 public:
  static std::string LocalPathProtocalHeader() {
    return Engine::TheDevice().platform == Engine::Platform::Android ? "" : "file://";
  }
  static std::string StreamingAssetRootPath() {
    return LocalPathProtocalHeader() + Engine::TheDevice().streamingFolder + "/";
  }
};

}  // namespace Brisel
