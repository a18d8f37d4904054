#pragma once

#include <string>

namespace Quillo {

struct AssetUtils {
  // Copies a shipped file to a place of the player's own. Where those files have an address, it waits for the answer,
  // 8 seconds at most. False when there is none or the copy fails.
  static bool CopyStreamingAssetsFile(const std::string& relativePath, const std::string& destination);
};

}  // namespace Quillo
