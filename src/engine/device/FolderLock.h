#pragma once

// One running game for each player's folder: two would save over each other. The system ends the lock with the program,
// however that ends, and it leaves no file behind.

#include <string>

namespace Engine {

class FolderLock {
 public:
  // A game that is just closing gets so many seconds to do so.
  explicit FolderLock(const std::string& folder, double patience = 1);
  ~FolderLock();
  FolderLock(const FolderLock&) = delete;
  FolderLock& operator=(const FolderLock&) = delete;

  bool IsTakenByOther() const { return taken_; }

  // Whether files in the folder can be locked, too, as databases do it. Tried out on a new one or, where none can be
  // made, on the given one.
  bool HasFileLocks(const std::string& file) const;

 private:
  int folder_ = -1;
  bool taken_ = false;
};

}  // namespace Engine
