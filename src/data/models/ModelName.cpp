/*
 * Cuts a model's log name out of its runtime class name, so "Quillo::RankConfigModel" becomes
 * "RankConfigModel", and a name without "::" stays whole.
 */
#include "data/models/ModelName.h"

#include "engine/device/Console.h"
#include "kernel/logging/CoreLogger.h"

namespace Quillo {

std::string ModelName(const Engine::Shared& model) {
  const std::string name = Engine::ClassName(typeid(model));
  const std::size_t space = name.rfind("::");
  return space == std::string::npos ? name : name.substr(space + 2);
}

int RegisterLoggerModule(const std::string& name) { return CoreLogger::RegisterModule(name); }

}  // namespace Quillo
