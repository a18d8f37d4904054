/*
 * Prints, clones and walks trees of scene objects by recursion, taking an object before its
 * children.
 */
#include "kernel/util/TreeOperations.h"

#include "engine/world/World.h"

namespace Quillo {

using Engine::Transform;

std::string SkeletonUtils::PrintSkeleton(const std::string& indent, const Transform& root) {
  std::string text = indent + " " + root.ObjectName() + "\n";
  for (const Transform* child : root.Children()) text += PrintSkeleton(indent + "\t", *child);
  return text;
}

Engine::Ref<Transform> TreeOperations::Clone(const Engine::Ref<Transform>& t, bool keepName) {
  if (!t) return nullptr;
  const auto copy = Engine::Instantiate(Engine::Ref(&t->Object()));
  // Without keepName the copy has the name that Instantiate gave it.
  if (keepName) copy->SetName(t->ObjectName());
  return &copy->GetTransform();
}

TreeUtils::Path TreeUtils::GetEulerianPath(Transform& root) {
  Path path;
  EulerTour(path, root);
  return path;
}

void TreeUtils::EulerTour(Path& path, Transform& node) {
  path.push_back(&node);
  for (Transform* child : node.Children()) {
    EulerTour(path, *child);
    // Noted again after each child: a root with leaves A and B gives root, A, root, B, root. A
    // tree of n objects gives 2n - 1 entries.
    path.push_back(&node);
  }
}

void TreeVisitor::Visit(Transform& node, const std::function<bool(Transform&)>& visitor) {
  if (!visitor(node)) return;
  const std::vector<Transform*> children = node.Children();  // the visitor may move them
  // A child that the visitor has moved elsewhere is still visited from here.
  for (Transform* child : children) Visit(*child, visitor);
}

}  // namespace Quillo
