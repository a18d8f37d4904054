#pragma once

#include <string>

#include "engine/world/Ref.h"

namespace Quillo {

// The class of a model, without its namespace: its name in the log.
std::string ModelName(const Engine::Shared& model);

// Gives a model its own channel in the log.
int RegisterLoggerModule(const std::string& name);

}  // namespace Quillo
