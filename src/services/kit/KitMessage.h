#pragma once

#include <string>

#include "engine/values/JsonNode.h"

namespace Quillo {

// What the kit tells, as JSON. Of a broken text every field reads false or empty.
Engine::JsonNode ReadKitMessage(const std::string& json);

}  // namespace Quillo
