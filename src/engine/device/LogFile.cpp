#include "engine/device/LogFile.h"

#include <cstdio>
#include <filesystem>

#include "engine/device/Console.h"

namespace Engine {
namespace {

constexpr long Largest = 1 << 20;

std::string path;
std::FILE* file = nullptr;
bool inTerminal = false;

void Begin() {
  if (file) std::fclose(file);
  std::error_code ignored;
  std::filesystem::create_directories(std::filesystem::path(path).parent_path(), ignored);
  std::filesystem::rename(path, path + ".before", ignored);
  file = std::fopen(path.c_str(), "we");
  if (file) std::setvbuf(file, nullptr, _IOLBF, BUFSIZ);  // a crash must not swallow the last lines
}

void Write(const std::string& line) {
  if (inTerminal || !file) std::fprintf(stderr, "%s\n", line.c_str());
  if (!file) return;
  std::fprintf(file, "%s\n", line.c_str());
  if (std::ftell(file) > Largest) Begin();
}

}  // namespace

bool KeepLog(const std::string& newPath, bool alsoInTerminal) {
  path = newPath;
  inTerminal = alsoInTerminal;
  Begin();
  SetLogWriter(Write);
  return file;
}

void LogMistake(const std::string& text) {
  LogError(text);
  if (file && !inTerminal) std::fprintf(stderr, "%s\n", text.c_str());
}

}  // namespace Engine
