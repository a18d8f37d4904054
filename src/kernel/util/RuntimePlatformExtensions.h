/*
 * Tells the Mac and Windows editors from other platforms, even at compile time.
 */
#pragma once

#include "engine/device/Device.h"

namespace Quillo {

struct RuntimePlatformExtensions {
  static constexpr bool IsEditor(Engine::Platform platform) {
    return platform == Engine::Platform::MacEditor || platform == Engine::Platform::WindowsEditor;
  }
};

}  // namespace Quillo
