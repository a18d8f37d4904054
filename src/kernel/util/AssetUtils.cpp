/*
 * Copies a shipped file by reading it whole into memory and writing it out again. A plain path is
 * read directly, while an address goes through a web request that holds the caller until it ends.
 */
#include "kernel/util/AssetUtils.h"

#include "engine/device/Console.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/device/WebRequest.h"
#include "engine/world/World.h"

namespace Quillo {
namespace {

constexpr double MostSeconds = 8;

std::optional<std::string> Read(const std::string& file) {
  if (file.find("://") == file.npos) return Engine::ReadFile(file);
  const double start = Engine::MachineTime();
  const auto request =
      file.starts_with("file://") ? Engine::WebRequest::ReadFile(file) : Engine::WebRequest::Send({.address = file});
  Engine::Log("trying to read file: " + file);
  // The caller is held here, so the loop itself steps the requests; the time limit is checked
  // between two waits.
  while (!request->Done()) {
    if (Engine::MachineTime() - start >= MostSeconds) return std::nullopt;
    Engine::WaitForRequests(100);
    Engine::StepRequests();
  }
  return request->Error().empty() ? std::optional(request->Body()) : std::nullopt;
}

}  // namespace

bool AssetUtils::CopyStreamingAssetsFile(const std::string& relativePath, const std::string& destination) {
  try {
    const auto bytes = Read(Engine::TheDevice().streamingFolder + "/" + relativePath);
    // When nothing could be read, the destination stays untouched.
    if (bytes) Engine::WriteFile(destination, *bytes);
    return bytes.has_value();
  } catch (const std::exception& error) {
    Engine::LogError(error.what());
    return false;
  }
}

}  // namespace Quillo
