#include "engine/device/Workers.h"

#include <algorithm>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>
#include <vector>

namespace Engine {
namespace {

class Workers {
 public:
  Workers() {
    for (unsigned i = 0; i < std::clamp(std::thread::hardware_concurrency(), 1u, 8u); ++i)
      threads_.emplace_back([this] { Work(); });
  }
  ~Workers() {
    {
      const std::lock_guard lock(mutex_);
      over_ = true;
    }
    due_.notify_all();
    for (std::thread& thread : threads_) thread.join();
  }

  void Add(std::function<void()> work) {
    {
      const std::lock_guard lock(mutex_);
      works_.push_back(std::move(work));
    }
    due_.notify_one();
  }

 private:
  void Work() {
    while (true) {
      std::function<void()> work;
      {
        std::unique_lock lock(mutex_);
        due_.wait(lock, [this] { return over_ || !works_.empty(); });
        if (over_) return;
        work = std::move(works_.front());
        works_.pop_front();
      }
      work();
    }
  }

  std::mutex mutex_;
  std::condition_variable due_;
  std::deque<std::function<void()>> works_;
  std::vector<std::thread> threads_;
  bool over_ = false;
};

}  // namespace

void RunAside(std::function<void()> work) {
  static Workers workers;
  workers.Add(std::move(work));
}

}  // namespace Engine
