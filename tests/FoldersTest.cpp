// The order in which README lists the folders of src.

#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <regex>

#include "engine/device/Files.h"

namespace {

namespace fs = std::filesystem;

TEST(Folders, IncludeOnlyThoseBeforeThem) {
  const std::string readme = Engine::ReadFile("README.md").value();
  const std::string list = readme.substr(0, readme.find("| `content/`"));
  const std::regex folder("`src/(\\w+)/`");
  std::vector<std::string> known;
  for (std::sregex_iterator next(list.begin(), list.end(), folder), end; next != end; ++next) {
    known.push_back((*next)[1]);
    for (const fs::directory_entry& file : fs::recursive_directory_iterator("src/" + known.back())) {
      std::ifstream lines(file.path());
      for (std::string line; std::getline(lines, line);) {
        if (!line.starts_with("#include \"")) continue;
        const std::string included = line.substr(10, line.find('/') - 10);
        EXPECT_TRUE(std::ranges::count(known, included)) << file.path() << ": " << line;
      }
    }
  }
  const auto isFolder = [](const fs::directory_entry& entry) { return entry.is_directory(); };
  EXPECT_EQ(std::ranges::count_if(fs::directory_iterator("src"), isFolder), std::ssize(known));
}

}  // namespace
