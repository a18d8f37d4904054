#pragma once

namespace Quillo {

struct ApplicationExtensions {
  static bool IsStandalone();  // a player on a desktop computer
};

}  // namespace Quillo
