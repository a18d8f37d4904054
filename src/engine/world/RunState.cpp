#include "engine/world/RunState.h"

#include <algorithm>
#include <vector>

namespace Engine {
namespace {

std::vector<void (*)()>& Resets() {
  static std::vector<void (*)()> resets;
  return resets;
}

}  // namespace

void OnRunReset(void (*reset)()) {
  if (std::ranges::find(Resets(), reset) == Resets().end()) Resets().push_back(reset);
}

void ResetRun() {
  for (void (*reset)() : Resets()) reset();
}

}  // namespace Engine
