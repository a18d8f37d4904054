/*
 * Reads a file into a new list in the order of its lines, leaving out empty ones; an unreadable
 * file gives an empty list.
 */
#include "kernel/util/StringListAsset.h"

#include <fstream>

namespace Quillo {

Engine::Ref<Engine::Shared> StringListAsset::Read(const std::string& file, const std::string&) {
  const auto list = Engine::Make<StringListAsset>();
  std::ifstream stream(file);
  for (std::string line; std::getline(stream, line);)
    if (!line.empty()) list->strings.push_back(line);
  return list;
}

}  // namespace Quillo
