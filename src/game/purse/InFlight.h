#pragma once

namespace Game {

// Gold or fans that fly to their counter, or from it when they are below zero. The player's record has all of it from
// the first moment on, so the player may leave at any time; the counters leave out what has not arrived.
class InFlight {
 public:
  InFlight(int amount, bool areFans) : fans_(areFans) { Land(-amount); }
  InFlight(const InFlight&) = delete;
  ~InFlight() { Land(left_); }

  void Land(int part) {
    left_ -= part;
    (fans_ ? fans : gold) -= part;
  }

  static inline int gold = 0, fans = 0;  // all of it

 private:
  int left_ = 0;
  bool fans_;
};

}  // namespace Game
