#include "engine/device/FolderLock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <chrono>
#include <filesystem>
#include <thread>

#include "engine/device/Console.h"

namespace Engine {

FolderLock::FolderLock(const std::string& folder, double patience) {
  std::error_code ignored;
  std::filesystem::create_directories(folder, ignored);
  folder_ = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
  if (folder_ < 0) return;  // nothing there that two games could share
  const auto end = std::chrono::steady_clock::now() + std::chrono::duration<double>(patience);
  while (flock(folder_, LOCK_EX | LOCK_NB) != 0) {
    if (errno != EWOULDBLOCK) {
      LogWarning(folder + " cannot be locked; two games there would not notice");
      return;
    }
    taken_ = std::chrono::steady_clock::now() >= end;
    if (taken_) return;
    std::this_thread::sleep_for(std::chrono::milliseconds(50));
  }
}

FolderLock::~FolderLock() {
  if (folder_ >= 0) close(folder_);
}

}  // namespace Engine
