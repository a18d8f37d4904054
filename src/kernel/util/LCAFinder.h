#pragma once

#include <map>

#include "engine/world/Transform.h"

namespace Quillo {

// Finds the lowest common ancestor of objects in one subtree, along a walk around it.
class LCAFinder {
 public:
  explicit LCAFinder(Engine::Transform& root);

  std::vector<Engine::Transform*> EulerianPath() const;
  Engine::Transform* FindLCA(Engine::Transform* a, Engine::Transform* b) const;  // none for one outside the subtree
  Engine::Transform* FindLCA(const std::vector<Engine::Transform*>& nodes) const;

 private:
  std::vector<Engine::Transform*> _nodes;  // an ancestor always comes before its descendants
  std::vector<std::size_t> _eulerianPath;  // as their numbers
  std::map<const Engine::Transform*, std::size_t> _firstVisits;
};

}  // namespace Quillo
