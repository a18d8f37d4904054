#pragma once

// Models from .glb files, turned into the game's left-handed world by mirroring x. Their clips: motion/ModelClips.h.

#include <string>
#include <vector>

#include "engine/render/Material.h"
#include "engine/render/Mesh.h"
#include "engine/world/GameObject.h"

namespace Engine {

// A file that is read once for all who want something of it.
class ModelFile final : public Asset {
 public:
  // None, with a line in the log, when there is no such file or it is not sound. Kept as long as somebody holds it, and
  // a little longer.
  static Ref<ModelFile> Load(const std::string& file);

  Ref<GameObject> object;  // a template: the tree of nodes with their renderers
  std::vector<Ref<Mesh>> meshes;
  std::vector<Ref<Material>> materials;
};

// The template alone.
Ref<GameObject> LoadModel(const std::string& file);

}  // namespace Engine
