#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/values/Archive.h"

namespace Game {

// One row of the rank list: a rival, or the player.
struct CharacterData {
  std::string clothDatas;
  std::int32_t fansNum = 0;
  std::string name;
  std::vector<std::string> headPic = {"", "", ""};  // of a rival's three girls
  bool isMy = false;

  void Fields(Engine::Archive& fields) {
    fields("clothDatas", clothDatas)("fansNum", fansNum)("name", name)("headPic", headPic)("isMy", isMy);
  }
};

}  // namespace Game
