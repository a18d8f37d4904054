#include "services/kit/KitMessage.h"

#include "engine/device/Console.h"

namespace Quillo {

Engine::JsonNode ReadKitMessage(const std::string& json) {
  try {
    return Engine::JsonNode::Parse(json);
  } catch (const std::exception& error) {
    Engine::LogWarning(std::string("a message of the native kit does not read: ") + error.what());
    return nullptr;
  }
}

}  // namespace Quillo
