#pragma once

#include <memory>
#include <set>

#include "engine/values/OrderedMap.h"
#include "engine/world/Transform.h"

namespace Quillo {

// The names of a subtree as it was once. Of children with one name the last counts.
class TreeSnapshot {
 public:
  explicit TreeSnapshot(Engine::Transform& root);

  const Engine::Ref<Engine::Transform>& Root() const { return _root; }
  Engine::GameObject& GameObject() const { return _root->Object(); }
  const std::string& Name() const { return _root->ObjectName(); }
  std::vector<const TreeSnapshot*> Children() const;
  const TreeSnapshot* operator[](const std::string& name) const;  // none when there is no such child
  bool Contains(const Engine::Transform& transform) const { return _allNodes.contains(&transform); }
  bool Contains(const std::string& nodeName) const { return _allNodeNames.contains(nodeName); }
  std::string ToString(const std::string& indent = "") const;

 private:
  Engine::Ref<Engine::Transform> _root;
  Engine::OrderedMap<std::string, std::unique_ptr<TreeSnapshot>> _children;
  std::set<const Engine::Transform*> _allNodes;
  std::set<std::string> _allNodeNames;
};

}  // namespace Quillo
