#pragma once

// The groups that sources belong to, each with its loudness, as a text file tells them:
//
//   Main: 0.8
//   Music: 0.6

#include <string>
#include <vector>

#include "engine/world/Resources.h"

namespace Engine {

class AudioGroup final : public Asset {
 public:
  float volume = 1;
};

class AudioMixer final : public Asset {
 public:
  // Those whose name holds the text, in the file's order.
  std::vector<Ref<AudioGroup>> FindGroups(const std::string& name) const;

  std::vector<Ref<AudioGroup>> groups;
};

}  // namespace Engine
