#pragma once

#include <string>
#include <vector>

#include "engine/world/Resources.h"

namespace Quillo {

// A list of texts as a resource: a ".list" file with one on each line.
class StringListAsset : public Engine::Asset {
 public:
  std::vector<std::string> strings;

  static Engine::Ref<Engine::Shared> Read(const std::string& file, const std::string& path);
};

}  // namespace Quillo
