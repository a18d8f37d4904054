#pragma once

// One process can play many runs. Whoever keeps class-wide state says how it gets back to its beginning; the end of a
// run calls them all. They must not need one another.

namespace Engine {

void OnRunReset(void (*reset)());
void ResetRun();

// Says it at program start, beside the state: `const ResetsWithRun resets([] { score = 0; });`
struct ResetsWithRun {
  explicit ResetsWithRun(void (*reset)()) { OnRunReset(reset); }
};

}  // namespace Engine
