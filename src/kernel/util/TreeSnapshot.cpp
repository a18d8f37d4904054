/*
 * Builds a snapshot for each level by recursion and gathers every level's transforms and names in
 * sets, so Contains searches a whole subtree without walking it.
 */
#include "kernel/util/TreeSnapshot.h"

namespace Quillo {

TreeSnapshot::TreeSnapshot(Engine::Transform& root) : _root(&root), _allNodes{&root}, _allNodeNames{root.ObjectName()} {
  for (Engine::Transform* child : root.Children())
    _children[child->ObjectName()] = std::make_unique<TreeSnapshot>(*child);
  // Merged only once the map is complete, so a child replaced by a later one of the same name
  // leaves nothing in the sets.
  for (const auto& [name, child] : _children) {
    _allNodes.insert(child->_allNodes.begin(), child->_allNodes.end());
    _allNodeNames.insert(child->_allNodeNames.begin(), child->_allNodeNames.end());
  }
}

std::vector<const TreeSnapshot*> TreeSnapshot::Children() const {
  std::vector<const TreeSnapshot*> all;
  for (const auto& [name, child] : _children) all.push_back(child.get());
  return all;
}

const TreeSnapshot* TreeSnapshot::operator[](const std::string& name) const {
  const auto child = _children.find(name);
  return child == _children.end() ? nullptr : child->second.get();
}

std::string TreeSnapshot::ToString(const std::string& indent) const {
  // Name() asks the object for its present name, whereas the map keys keep the names from the time
  // of the snapshot.
  std::string text = indent + " " + Name() + "\n";
  for (const auto& [name, child] : _children) text += child->ToString(indent + "\t");
  return text;
}

}  // namespace Quillo
