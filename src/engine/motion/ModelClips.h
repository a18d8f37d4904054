#pragma once

// The clips of a model file: LoadResource<ModelClips>("characters/clips/player_01"). They are read apart from the
// model, since the girls' clips fill files of their own and scenes wait for them.

#include "engine/motion/AnimationClip.h"

namespace Engine {

class ModelClips final : public Asset {
 public:
  Ref<AnimationClip> Find(const std::string& name) const;  // none when there is no such clip

  std::vector<Ref<AnimationClip>> clips;
};

// Throws when the file is not sound.
Ref<Shared> ReadModelClips(const std::string& file, const std::string& path);

}  // namespace Engine
