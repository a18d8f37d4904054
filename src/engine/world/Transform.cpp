#include "engine/world/Transform.h"

#include <algorithm>

#include "engine/world/Scenes.h"
#include "engine/world/World.h"

namespace Engine {

Transform::~Transform() = default;

void Transform::Changed() {
  ++version_;
  if (!placed_) return;  // nothing below was read since the last change
  placed_ = matrixOk_ = false;
  for (Transform* child : children_) child->Changed();
}

void Transform::SetLocalPosition(const Vector3& position) {
  Settled();
  if (position_ == position) return;
  position_ = position;
  MovedByHand();
  Changed();
}

void Transform::SetLocalRotation(const Quaternion& rotation) {
  if (rotation_ == rotation) return;
  rotation_ = rotation;
  Changed();
}

void Transform::SetLocalScale(const Vector3& scale) {
  if (scale_ == scale) return;
  scale_ = scale;
  Changed();
}

void Transform::SetPosition(const Vector3& position) {
  SetLocalPosition(parent_ ? parent_->FromWorld(position) : position);
}

Quaternion Transform::Rotation() const { return parent_ ? parent_->Rotation() * rotation_ : rotation_; }

void Transform::SetRotation(const Quaternion& rotation) {
  SetLocalRotation(parent_ ? parent_->Rotation().Inverse() * rotation : rotation);
}

Vector3 Transform::Scale() const { return parent_ ? parent_->Scale() * scale_ : scale_; }

void Transform::LookAt(const Vector3& point, const Vector3& up) {
  SetRotation(Quaternion::Look(point - Position(), up));
}

const Matrix4& Transform::Matrix() const {
  Settled();
  if (matrixOk_) return matrix_;
  matrix_ = Matrix4::Place(position_, rotation_, scale_);
  if (parent_) matrix_ = parent_->Matrix() * matrix_;
  matrixOk_ = true;
  return matrix_;
}

bool Transform::IsBelow(const Transform& other) const {
  const Transform* place = this;
  while (place && place != &other) place = place->parent_;
  return place != nullptr;
}

std::vector<Transform*>* Transform::Siblings() const {
  if (parent_) return &parent_->children_;
  return Object().IsTemplate() ? nullptr : &TheWorld().roots_;
}

int Transform::SiblingIndex() const {
  const std::vector<Transform*>* siblings = Siblings();
  return siblings ? static_cast<int>(std::ranges::find(*siblings, this) - siblings->begin()) : 0;
}

void Transform::SetSiblingIndex(int index) {
  std::vector<Transform*>* siblings = Siblings();
  if (!siblings) return;
  std::erase(*siblings, this);
  index = std::clamp(index, 0, static_cast<int>(siblings->size()));
  siblings->insert(siblings->begin() + index, this);
}

void Transform::Attach(Transform* parent, int index) {
  if (std::vector<Transform*>* siblings = Siblings()) std::erase(*siblings, this);
  parent_ = parent;
  if (std::vector<Transform*>* siblings = Siblings()) siblings->push_back(this);
  SetSiblingIndex(index);
  placed_ = true;  // whatever was known below no longer holds
  Changed();
}

void Transform::SetParent(const Ref<Transform>& parent, Keep keep) {
  Transform* next = parent.Get();
  if (next == parent_ || (next && next->IsBelow(*this))) return;
  const Vector3 position = Position();
  const Quaternion rotation = Rotation();
  const Vector3 scale = Scale();

  Attach(next, 1 << 30);
  if (keep == Keep::WorldPlace) {
    const Vector3 above = parent_ ? parent_->Scale() : Vector3(1, 1, 1);
    const auto part = [](float whole, float by) { return by != 0 ? whole / by : whole; };
    SetLocalScale({part(scale.x, above.x), part(scale.y, above.y), part(scale.z, above.z)});
    SetRotation(rotation);
    SetPosition(position);
  }

  GameObject& object = Object();
  if (object.IsTemplate()) return;
  if (!parent_) object.scene_ = TheWorld().GetScenes().current_;
  const bool active = object.active_ && (!parent_ || parent_->Object().IsActive());
  if (active == object.activeInTree_) return;
  if (active)
    TheWorld().Begin({&object});
  else
    TheWorld().End(object);
}

void Transform::Fields(Archive& fields) {
  Component::Fields(fields);
  Settled();
  fields("position", position_)("rotation", rotation_)("scale", scale_);
  if (fields.Reading()) Changed();
}

}  // namespace Engine
