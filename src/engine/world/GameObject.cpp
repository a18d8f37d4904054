#include "engine/world/GameObject.h"

#include <stdexcept>

#include "engine/canvas/RectTransform.h"
#include "engine/world/Scenes.h"
#include "engine/world/World.h"

namespace Engine {

GameObject::GameObject(std::string name, Transform* transform) : name_(std::move(name)), transform_(transform) {
  transform->object_ = this;
  transform->type_ = typeid(*transform) == typeid(RectTransform) ? &TypeOf<RectTransform>() : &TypeOf<Transform>();
  components_.push_back(transform);
}

GameObject::~GameObject() {
  for (Transform* child : transform_->children_) delete &child->Object();
  for (std::size_t i = components_.size(); i-- > 0;) delete components_[i];
}

Ref<GameObject> GameObject::Create(const std::string& name, const Ref<Transform>& parent) {
  auto* object = new GameObject(name, new Transform);
  TheWorld().Place(*object, parent.Get());
  return object;
}

Ref<GameObject> GameObject::CreateRect(const std::string& name, const Ref<Transform>& parent) {
  auto* object = new GameObject(name, new RectTransform);
  TheWorld().Place(*object, parent.Get());
  return object;
}

Ref<GameObject> GameObject::CreateTemplate(const std::string& name, const Ref<GameObject>& parent) {
  auto* object = new GameObject(name, new Transform);
  object->template_ = true;
  if (!parent) {
    object->BelongToRefs();
    return object;
  }
  object->transform_->parent_ = parent->transform_;
  parent->transform_->children_.push_back(object->transform_);
  return object;
}

GameObject* GameObject::Parent() const { return transform_->Parent() ? &transform_->Parent()->Object() : nullptr; }

void GameObject::SetActive(bool active) {
  if (active_ == active) return;
  active_ = active;
  if (template_ || removed_) return;
  if (!active)
    TheWorld().End(*this);
  else
    TheWorld().Begin({this});
}

void GameObject::Destroy() {
  if (destroyed_ || template_) return;
  destroyed_ = true;
  TheWorld().doomedObjects_.push_back(this);
}

void GameObject::DestroyAfter(float gameSeconds) {
  TheWorld().destroyLater_.push_back({this, {TheWorld().GetClock().game, ToTicks(gameSeconds)}});
}

Component& GameObject::Add(const Type& type) {
  if (!type.isComponent || !type.make) throw std::logic_error(type.name + " is no component that can be added");
  auto* component = static_cast<Component*>(type.make());
  component->object_ = this;
  component->type_ = &type;
  components_.push_back(component);
  if (activeInTree_) TheWorld().Begin(*component);
  return *component;
}

void GameObject::Walk(Include include, const std::function<bool(GameObject&)>& visit) const {
  const auto walk = [&](const auto& self, const GameObject& object) -> bool {
    if (include == Include::Active && !(object.template_ ? object.active_ : object.activeInTree_)) return false;
    if (visit(const_cast<GameObject&>(object))) return true;
    const auto children = object.transform_->Children();  // a copy: the visitor may change the tree
    for (const Transform* child : children)
      if (self(self, child->Object())) return true;
    return false;
  };
  walk(walk, *this);
}

Ref<GameObject> GameObject::FindBelow(const std::string& name) const {
  Ref<GameObject> found;
  Walk(Include::Inactive, [&](GameObject& object) {
    if (&object == this || object.Name() != name) return false;
    found = &object;
    return true;
  });
  return found;
}

Ref<GameObject> GameObject::Child(const std::string& path) const {
  const GameObject* place = this;
  for (std::size_t from = 0; place && from <= path.size();) {
    const std::size_t to = std::min(path.find('/', from), path.size());
    const std::string name = path.substr(from, to - from);
    from = to + 1;
    if (name == "..") {
      place = place->Parent();
    } else if (!name.empty() && name != ".") {
      const GameObject* next = nullptr;
      for (const Transform* child : place->transform_->Children())
        if (!next && child->ObjectName() == name) next = &child->Object();
      place = next;
    }
  }
  return const_cast<GameObject*>(place);
}

bool GameObject::Call(const std::string& method, const std::string& argument) {
  bool called = false;
  const std::vector<Component*> components = components_;
  for (Component* component : components) called |= AllTypes().Call(*component, method, argument);
  return called;
}

}  // namespace Engine
