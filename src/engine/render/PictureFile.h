#pragma once

// A PNG or JPEG file that is unpacked when somebody needs its pixels, aside if they are wanted soon.

#include <future>
#include <memory>
#include <string>
#include <vector>

#include "engine/values/Color32.h"

namespace Engine {

class PictureFile {
 public:
  // Reads only what stands in the file's head. None when it is not sound.
  static std::shared_ptr<PictureFile> Open(std::string bytes);

  int width = 0;
  int height = 0;
  bool opaque = false;

  void BeginUnpacking();
  std::vector<Color32> Unpack();  // rows from the bottom

 private:
  std::shared_ptr<const std::string> bytes_;
  std::future<std::vector<Color32>> coming_;
};

std::string PackPng(int width, int height, const std::vector<Color32>& pixels);

}  // namespace Engine
