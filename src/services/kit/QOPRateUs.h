#pragma once

namespace Quillo {

// Asks the player for a rating in the store, when the native kit finds the time right.
class QOPRateUs {
 public:
  static void Popup();
  static bool OnBackPressed();  // closes the notice that there is no internet, if it is open
};

}  // namespace Quillo
