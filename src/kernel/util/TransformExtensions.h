#pragma once

// Walks and look-ups in the tree of scene objects.

#include <functional>
#include <string>
#include <vector>

#include "engine/world/Transform.h"

namespace Quillo {

struct TransformExtensions {
  using Transform = Engine::Transform;

  static Transform& GetRoot(Transform& t);
  static std::vector<Transform*> GetChildren(const Transform& t) { return t.Children(); }  // as they are now

  // Itself or, when recursive, the first below it, depth first; none when nothing bears the name.
  static Engine::Ref<Transform> FindNode(Transform& t, const std::string& name, bool recursive);

  // A line for each object from the root to this one, indented.
  static std::string GetPath(const Transform& t);

  // All of a subtree, itself first, then the subtrees of its children from the last to the first.
  static std::vector<Transform*> SelectSubtree(Transform& t);
  static std::vector<Transform*> DFS(Transform& t) { return SelectSubtree(t); }

  template <class T>
  static std::vector<Engine::Ref<T>> GetComponentnsInSubtree(Transform& t) {
    std::vector<Engine::Ref<T>> all;
    for (Transform* node : SelectSubtree(t))
      for (const Engine::Ref<T>& found : node->Object().GetAll<T>()) all.push_back(found);
    return all;
  }

  static Transform& RemoveAllChildren(Transform& t);

  // Takes over the local places of another tree, down to where the trees differ in their number of children.
  static void AlignLocalTo(Transform& t, const Transform& other);
};

struct GameObjectExtensions {
  template <class T>
  static Engine::Ref<T> AddMissingComponent(Engine::GameObject& object) {
    const Engine::Ref<T> known = object.Get<T>();
    return known ? known : object.Add<T>();
  }

  template <class T>
  static Engine::Ref<T> GetComponentOrInterface(const Engine::GameObject& object) {
    return object.Get<T>();
  }

  // The first of each direct child that has one.
  template <class T>
  static std::vector<Engine::Ref<T>> GetComponentsInImmediateChildren(const Engine::GameObject& object) {
    std::vector<Engine::Ref<T>> all;
    for (const Engine::Transform* child : object.GetTransform().Children())
      if (const Engine::Ref<T> found = child->Object().Get<T>()) all.push_back(found);
    return all;
  }
  template <class T>
  static Engine::Ref<T> GetComponentInImmediateChildren(const Engine::GameObject& object) {
    const auto all = GetComponentsInImmediateChildren<T>(object);
    return all.empty() ? nullptr : all.front();
  }

  static void MoveToLayer(Engine::GameObject& object, int layer);  // with all below it
  static Engine::Ref<Engine::GameObject> KeepAcrossScenes(const Engine::Ref<Engine::GameObject>& object) {
    object->KeepAcrossScenes();
    return object;
  }
};

struct ComponentExtensions {
  template <class T>
  static std::vector<Engine::Ref<T>> GetComponentsInSubtree(const Engine::Component& component) {
    return TransformExtensions::GetComponentnsInSubtree<T>(component.GetTransform());
  }
  template <class T>
  static Engine::Ref<T> KeepAcrossScenes(const Engine::Ref<T>& component) {
    component->Object().KeepAcrossScenes();
    return component;
  }
};

struct ComponentUtils {
  // On a new object, which bears the name of the class unless it is given another.
  template <class T>
  static Engine::Ref<T> CreateComponentObject(bool dontDestroy, const std::string& name = "") {
    const auto object = Engine::GameObject::Create(name.empty() ? Engine::TypeOf<T>().ShortName() : name);
    const Engine::Ref<T> component = object->template Add<T>();
    return dontDestroy ? ComponentExtensions::KeepAcrossScenes(component) : component;
  }
};

}  // namespace Quillo
