#pragma once

#include "kernel/publishing/ApplicationLocation.h"

namespace Quillo {

// What came of showing a publishing location.
struct LocationResult {
  ApplicationLocation location;
  bool sourceAssigned = false;
  bool success = false;
  bool playsMusic = false;
  std::string message;
};

}  // namespace Quillo
