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

bool FolderLock::HasFileLocks(const std::string& file) const {
  constexpr const char* trial = "lockable";
  int tried = openat(folder_, trial, O_RDWR | O_CREAT | O_CLOEXEC, 0600);
  if (tried < 0) tried = openat(folder_, file.c_str(), O_RDONLY | O_CLOEXEC);
  if (tried < 0) return true;
  struct flock whole = {.l_type = F_RDLCK, .l_whence = SEEK_SET, .l_start = 0, .l_len = 0, .l_pid = 0};
  const bool has = fcntl(tried, F_SETLK, &whole) == 0 || errno == EAGAIN || errno == EACCES;
  close(tried);
  unlinkat(folder_, trial, 0);
  return has;
}

FolderLock::~FolderLock() {
  if (folder_ >= 0) close(folder_);
}

}  // namespace Engine
