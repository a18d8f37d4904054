#pragma once

// Copies trees of objects: templates into the world, templates into larger templates, objects beside themselves.

#include <unordered_map>

#include "engine/world/GameObject.h"

namespace Engine {

class Cloner {
 public:
  // The copies have no parent yet and none of their hooks has run. References from one tree into another that is
  // copied in the same call lead into the copies.
  std::vector<GameObject*> Copy(const std::vector<GameObject*>& originals, bool asTemplate);

 private:
  GameObject* CopyTree(GameObject& original, bool asTemplate);

  std::vector<std::pair<Component*, Component*>> components_;
  std::unordered_map<const Shared*, Shared*> twins_;
};

}  // namespace Engine
