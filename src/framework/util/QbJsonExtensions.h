#pragma once

#include "engine/values/JsonNode.h"

namespace Brisel {

class QbJsonExtensions {
 public:
  // Only of a JSON object.
  static bool ContainsKey(const Engine::JsonNode& data, const std::string& key) { return data.Has(key); }
};

}  // namespace Brisel
