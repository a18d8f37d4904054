// Two runs of the tests side by side must not meet: each has a folder of its own for its files.

#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>

namespace {

struct OwnFolder {
  std::string path = testing::TempDir() + "velvet-tests-XXXXXX";

  OwnFolder() {
    if (mkdtemp(path.data())) setenv("TEST_TMPDIR", path.c_str(), 1);
  }
  ~OwnFolder() {
    std::error_code ignored;
    std::filesystem::remove_all(path, ignored);
  }
};
const OwnFolder folder;

}  // namespace
