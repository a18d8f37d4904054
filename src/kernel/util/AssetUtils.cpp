#include "kernel/util/AssetUtils.h"

#include "engine/device/Console.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"

namespace Quillo {

bool AssetUtils::CopyStreamingAssetsFile(const std::string& relativePath, const std::string& destination) {
  try {
    const auto bytes = Engine::ReadFile(Engine::TheDevice().streamingFolder + "/" + relativePath);
    if (bytes) Engine::WriteFile(destination, *bytes);
    return bytes.has_value();
  } catch (const std::exception& error) {
    Engine::LogError(error.what());
    return false;
  }
}

}  // namespace Quillo
