/*
 * Takes the insets of the device off the screen and tells whether anything was taken off.
 */
#include "framework/screen/SafeAreaBinding.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/canvas/Canvas.h"
#include "engine/device/Device.h"

namespace Brisel {
namespace {

// The tolerance is a millionth of the larger value, 0.001 at 1000. Against 0 it shrinks with the
// value, so even a small inset counts.
bool Differ(float one, float other) {
  constexpr float Smallest = std::numeric_limits<float>::denorm_min();
  return std::abs(one - other) >= std::max(1e-6f * std::max(std::abs(one), std::abs(other)), Smallest * 8);
}

}  // namespace

Engine::Rect SafeAreaBinding::SafeArea() {
  const Engine::Vector2 screen = Engine::ScreenSize();
  const Engine::Device::Insets& unsafe = Engine::TheDevice().unsafe;
  // With insets of 100 above and 40 below, a height of 2400 gives y 40 and height 2260.
  return {unsafe.left, unsafe.bottom, screen.x - unsafe.left - unsafe.right, screen.y - unsafe.top - unsafe.bottom};
}

bool SafeAreaBinding::IsSafeAreaInserts() {
  const Engine::Rect safe = SafeArea();
  const Engine::Vector2 screen = Engine::ScreenSize();
  return Differ(safe.x, 0) || Differ(safe.y, 0) || Differ(safe.width, screen.x) || Differ(safe.height, screen.y);
}

}  // namespace Brisel
