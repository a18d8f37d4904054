/*
 * Works on trees of transforms through their parent and child links. Looking up a root, a name or
 * a path recurses, while SelectSubtree keeps its own stack, and the header's component search
 * builds on its list. The transforms returned are those of the scene, not copies.
 */
#include "kernel/util/TransformExtensions.h"

#include <algorithm>

namespace Quillo {

using Engine::Transform;

Transform& TransformExtensions::GetRoot(Transform& t) { return t.Parent() ? GetRoot(*t.Parent()) : t; }

Engine::Ref<Transform> TransformExtensions::FindNode(Transform& t, const std::string& name, bool recursive) {
  if (t.ObjectName() == name) return &t;
  if (!recursive) return nullptr;
  for (Transform* child : t.Children())
    if (const Engine::Ref<Transform> found = FindNode(*child, name, true)) return found;
  return nullptr;
}

std::string TransformExtensions::GetPath(const Transform& t) {
  const std::string above = t.Parent() ? GetPath(*t.Parent()) : "";
  // Each ancestor has added one line, so the line breaks above give the depth: a grandchild of the
  // root finds two and gets two tabs.
  const auto depth = static_cast<std::size_t>(std::ranges::count(above, '\n'));
  return above + std::string(depth, '\t') + t.ObjectName() + "\n";
}

std::vector<Transform*> TransformExtensions::SelectSubtree(Transform& t) {
  std::vector<Transform*> all;
  std::vector<Transform*> next = {&t};
  while (!next.empty()) {
    // Taking from the back makes this a stack. With children A and B, B and all below it come out
    // before A.
    Transform* node = next.back();
    next.pop_back();
    all.push_back(node);
    next.insert(next.end(), node->Children().begin(), node->Children().end());
  }
  return all;
}

Transform& TransformExtensions::RemoveAllChildren(Transform& t) {
  for (Transform* child : t.Children()) child->Object().Destroy();
  return t;
}

void TransformExtensions::AlignLocalTo(Transform& t, const Transform& other) {
  t.SetLocalPosition(other.LocalPosition());
  t.SetLocalRotation(other.LocalRotation());
  t.SetLocalScale(other.LocalScale());
  // The object itself is aligned by now; only its children are left out, and other branches go on.
  if (t.ChildCount() != other.ChildCount()) return;
  // Children are paired by position in the list, whatever their names.
  for (std::size_t i = 0; i < t.Children().size(); ++i) AlignLocalTo(*t.Children()[i], *other.Children()[i]);
}

void GameObjectExtensions::MoveToLayer(Engine::GameObject& object, int layer) {
  object.SetLayer(layer);
  for (const Transform* child : object.GetTransform().Children()) MoveToLayer(child->Object(), layer);
}

}  // namespace Quillo
