#pragma once

// An object of a scene: a name, a place in the tree and components. The world owns it; Refs to it read none once it is
// gone. The same class serves as a template: an object outside the world, whose hooks never run and which is copied.

#include <string>
#include <vector>

#include "engine/world/Component.h"

namespace Engine {

class Transform;
struct Type;

enum class Keep { LocalValues, WorldPlace };  // what stays the same when an object gets another parent

class GameObject final : public Shared {
 public:
  // A new object of the current scene. As a rectangle it lies on a canvas.
  static Ref<GameObject> Create(const std::string& name, const Ref<Transform>& parent = nullptr);
  static Ref<GameObject> CreateRect(const std::string& name, const Ref<Transform>& parent = nullptr);
  // A template made by code, or a part of one.
  static Ref<GameObject> CreateTemplate(const std::string& name, const Ref<GameObject>& parent = nullptr);
  ~GameObject() override;

  const std::string& Name() const { return name_; }
  void SetName(const std::string& name) { name_ = name; }
  const std::string& Tag() const { return tag_; }
  void SetTag(const std::string& tag) { tag_ = tag; }
  int Layer() const { return layer_; }
  void SetLayer(int layer) { layer_ = layer; }
  Transform& GetTransform() const { return *transform_; }

  bool IsActiveSelf() const { return active_; }
  bool IsActive() const { return activeInTree_; }
  void SetActive(bool active);

  void Destroy();
  void DestroyAfter(float gameSeconds);
  bool IsDestroyed() const { return destroyed_; }

  // Judged at the object's root when its scene goes.
  void KeepAcrossScenes() { keep_ = true; }

  bool IsTemplate() const { return template_; }

  // On an active object the component is created before the call returns, else at the first activation.
  template <class T>
  Ref<T> Add() {
    return static_cast<T*>(&Add(TypeOf<T>()));
  }
  Component& Add(const Type& type);

  // The first of a class or interface, in the order of the components.
  template <class T>
  Ref<T> Get() const {
    for (Component* component : components_)
      if (T* found = dynamic_cast<T*>(component)) return RefTo(component, found);
    return nullptr;
  }
  template <class T>
  std::vector<Ref<T>> GetAll() const {
    std::vector<Ref<T>> all;
    for (Component* component : components_)
      if (T* found = dynamic_cast<T*>(component)) all.push_back(RefTo(component, found));
    return all;
  }
  // Itself first, then depth first in child order.
  template <class T>
  Ref<T> GetBelow(Include include = Include::Active) const {
    Ref<T> found;
    Walk(include, [&](GameObject& object) { return bool(found = object.Get<T>()); });
    return found;
  }
  template <class T>
  std::vector<Ref<T>> GetAllBelow(Include include = Include::Active) const {
    std::vector<Ref<T>> all;
    Walk(include, [&](GameObject& object) {
      for (Component* component : object.components_)
        if (T* found = dynamic_cast<T*>(component)) all.push_back(RefTo(component, found));
      return false;
    });
    return all;
  }
  // Itself first, then its parents.
  template <class T>
  Ref<T> GetAbove() const {
    for (const GameObject* object = this; object; object = object->Parent())
      if (Ref<T> found = object->Get<T>()) return found;
    return nullptr;
  }

  GameObject* Parent() const;
  Ref<GameObject> FindBelow(const std::string& name) const;  // at any depth, inactive ones too
  Ref<GameObject> Child(const std::string& path) const;      // "a/b/c"; ".." is the parent
  const std::vector<Component*>& Components() const { return components_; }

  // Calls the method of that name on every component that has registered it. Answers whether one had.
  bool Call(const std::string& method, const std::string& argument = "");

  // Calls the visitor until it answers true.
  void Walk(Include include, const std::function<bool(GameObject&)>& visit) const;

 private:
  friend class Cloner;
  friend class Component;
  friend class Scenes;
  friend class TemplateBuilder;
  friend class Transform;
  friend class World;

  GameObject(std::string name, Transform* transform);

  template <class T>
  static Ref<T> RefTo(Component* component, T* found) {
    if constexpr (std::derived_from<T, Shared>)
      return found;
    else
      return Ref<Component>(component).As<T>();
  }

  std::string name_;
  std::string tag_;
  int layer_ = 0;
  Transform* transform_;
  std::vector<Component*> components_;  // the transform comes first
  int scene_ = 0;                       // of a root
  bool active_ = true;
  bool activeInTree_ = false;
  bool destroyed_ = false;
  bool keep_ = false;
  bool template_ = false;
  bool removed_ = false;
};

template <class T>
Ref<T> Component::Get() const {
  return object_->Get<T>();
}
template <class T>
Ref<T> Component::GetBelow(Include include) const {
  return object_->GetBelow<T>(include);
}
template <class T>
std::vector<Ref<T>> Component::GetAllBelow(Include include) const {
  return object_->GetAllBelow<T>(include);
}
template <class T>
Ref<T> Component::GetAbove() const {
  return object_->GetAbove<T>();
}

}  // namespace Engine
