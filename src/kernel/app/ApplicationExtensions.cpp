#include "kernel/app/ApplicationExtensions.h"

#include "engine/device/Device.h"

namespace Quillo {

bool ApplicationExtensions::IsStandalone() {
  const Engine::Platform platform = Engine::TheDevice().platform;
  return platform == Engine::Platform::MacPlayer || platform == Engine::Platform::WindowsPlayer;
}

}  // namespace Quillo
