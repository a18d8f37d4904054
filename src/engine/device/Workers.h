#pragma once

// Work that needs nothing of the world runs aside, on all cores: unpacking pictures and sounds.

#include <functional>
#include <future>

namespace Engine {

void RunAside(std::function<void()> work);

template <class Work>
auto Aside(Work work) -> std::future<decltype(work())> {
  auto task = std::make_shared<std::packaged_task<decltype(work())()>>(std::move(work));
  auto result = task->get_future();
  RunAside([task] { (*task)(); });
  return result;
}

}  // namespace Engine
