#pragma once

namespace Quillo {

// Asks the player for a rating in the store, when the native kit finds the time right.
class QOPRateUs {
 public:
  static void Popup();
};

}  // namespace Quillo
