/*
 * Numbers the nodes in the order in which the walk first meets them, then answers each query with
 * the lowest number on the stretch of path between two first visits. The walk is taken once, in
 * the constructor, so later changes to the tree are not seen.
 */
#include "kernel/util/LCAFinder.h"

#include <algorithm>

#include "kernel/util/TreeOperations.h"

namespace Quillo {

using Engine::Transform;

LCAFinder::LCAFinder(Transform& root) {
  std::map<const Transform*, std::size_t> numbers;
  for (Transform* node : TreeUtils::GetEulerianPath(root)) {
    const auto [number, isNew] = numbers.try_emplace(node, _nodes.size());
    if (isNew) {
      _nodes.push_back(node);
      _firstVisits[node] = _eulerianPath.size();
    }
    _eulerianPath.push_back(number->second);
  }
}

std::vector<Transform*> LCAFinder::EulerianPath() const {
  std::vector<Transform*> path;
  for (const std::size_t number : _eulerianPath) path.push_back(_nodes[number]);
  return path;
}

Transform* LCAFinder::FindLCA(Transform* a, Transform* b) const {
  const auto one = _firstVisits.find(a), other = _firstVisits.find(b);
  if (one == _firstVisits.end() || other == _firstVisits.end()) return nullptr;
  const auto [from, to] = std::minmax(one->second, other->second);
  const auto path = _eulerianPath.begin();
  // For root, A, root, B, root the path is 0 1 0 2 0; A and B span 1 0 2, so the root wins. The +
  // 1 includes the later visit.
  return _nodes[*std::min_element(path + static_cast<std::ptrdiff_t>(from),
                                  path + static_cast<std::ptrdiff_t>(to) + 1)];
}

Transform* LCAFinder::FindLCA(const std::vector<Transform*>& nodes) const {
  Transform* common = nodes.empty() ? nullptr : nodes.front();
  // Once the result is null it stays null.
  for (Transform* node : nodes) common = FindLCA(common, node);
  return common;
}

}  // namespace Quillo
