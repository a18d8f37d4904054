#pragma once

// What must hold whatever happens: a broken promise inside the program.

#include <stdexcept>
#include <string>

namespace Quillo {

struct AssertionError : std::runtime_error {
  using std::runtime_error::runtime_error;
};

struct Debugger {
  // Writes the message as an error and throws it, unless the condition holds.
  static void Assert(bool condition, const std::string& message);
};

}  // namespace Quillo
