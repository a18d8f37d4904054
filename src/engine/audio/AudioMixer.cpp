#include "engine/audio/AudioMixer.h"

namespace Engine {

std::vector<Ref<AudioGroup>> AudioMixer::FindGroups(const std::string& name) const {
  std::vector<Ref<AudioGroup>> found;
  for (const Ref<AudioGroup>& group : groups)
    if (group->Name().find(name) != std::string::npos) found.push_back(group);
  return found;
}

}  // namespace Engine
