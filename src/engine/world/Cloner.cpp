#include "engine/world/Cloner.h"

#include "engine/values/FieldTape.h"
#include "engine/world/Transform.h"
#include "engine/world/World.h"

namespace Engine {

std::vector<GameObject*> Cloner::Copy(const std::vector<GameObject*>& originals, bool asTemplate) {
  std::vector<GameObject*> copies;
  for (GameObject* original : originals) copies.push_back(CopyTree(*original, asTemplate));

  const auto twinOf = [](const void* context, const Ref<Shared>& original) -> Ref<Shared> {
    const auto& twins = static_cast<const Cloner*>(context)->twins_;
    const auto found = twins.find(original.Get());
    return found == twins.end() ? original : Ref<Shared>(found->second);
  };
  FieldTape tape;
  for (const auto& [from, to] : components_) tape.Carry(*from, *to, twinOf, this);
  return copies;
}

GameObject* Cloner::CopyTree(GameObject& original, bool asTemplate) {
  auto* copy = new GameObject(original.name_, static_cast<Transform*>(original.transform_->type_->make()));
  copy->tag_ = original.tag_;
  copy->layer_ = original.layer_;
  copy->active_ = original.active_;
  copy->keep_ = original.keep_;
  copy->template_ = asTemplate;
  twins_[&original] = copy;

  for (Component* component : original.components_) {
    Component* twin = copy->transform_;
    if (component != original.transform_) {
      twin = static_cast<Component*>(component->type_->make());
      twin->object_ = copy;
      twin->type_ = component->type_;
      copy->components_.push_back(twin);
    }
    twin->enabled_ = component->enabled_;
    twins_[component] = twin;
    components_.emplace_back(component, twin);
  }
  for (Transform* child : original.transform_->children_) {
    GameObject* below = CopyTree(child->Object(), asTemplate);
    below->transform_->parent_ = copy->transform_;
    copy->transform_->children_.push_back(below->transform_);
  }
  return copy;
}

Ref<GameObject> Instantiate(const Ref<GameObject>& original, const Ref<Transform>& parent, Keep keep) {
  GameObject* copy = Cloner().Copy({&*original}, false).front();
  TheWorld().Place(*copy, parent.Get());
  if (keep == Keep::WorldPlace && parent) {
    const Transform& from = original->GetTransform();
    copy->GetTransform().SetPosition(from.Position());
    copy->GetTransform().SetRotation(from.Rotation());
  }
  return copy;
}

}  // namespace Engine
