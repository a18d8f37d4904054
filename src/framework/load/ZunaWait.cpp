#include "framework/load/ZunaWait.h"

#include "engine/world/World.h"

namespace Brisel {

Engine::Routine ZunaWait::WaitForTime(float time, Action action) {
  co_await Engine::Seconds(time);
  if (action) action();
}

Engine::Routine ZunaWait::WaitForRealTime(float time, Action action) {
  const double start = Engine::RealTime();
  while (Engine::RealTime() - start < time) co_await Engine::NextFrame();
  if (action) action();
}

Engine::Routine ZunaWait::WaitForFrame(int frameCount, Action action) {
  for (int i = 0; i < frameCount; ++i) co_await Engine::EndOfFrame();
  if (action) action();
}

Engine::Routine ZunaWait::WaitForFunc(std::function<bool()> condition, Action action) {
  while (condition()) co_await Engine::EndOfFrame();
  if (action) action();
}

Engine::Routine ZunaWait::WaitForYield(Engine::Routine routine, Action action) {
  co_await std::move(routine);
  if (action) action();
}

Engine::Routine ZunaWait::WaitForYield(Engine::Wait wait, Action action) {
  co_await wait;
  if (action) action();
}

}  // namespace Brisel
