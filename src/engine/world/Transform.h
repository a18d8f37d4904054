#pragma once

// Where an object is, and the tree of objects. A rectangle on a canvas is a kind of transform (canvas/RectTransform.h).

#include "engine/values/Vector.h"
#include "engine/world/GameObject.h"

namespace Engine {

class Transform : public Component {
 public:
  ~Transform() override;

  // Against the parent.
  const Vector3& LocalPosition() const { return Settled().position_; }
  void SetLocalPosition(const Vector3& position);
  const Quaternion& LocalRotation() const { return rotation_; }
  void SetLocalRotation(const Quaternion& rotation);
  Vector3 LocalAngles() const { return rotation_.Angles(); }
  void SetLocalAngles(const Vector3& degrees) { SetLocalRotation(Quaternion::FromAngles(degrees)); }
  const Vector3& LocalScale() const { return scale_; }
  void SetLocalScale(const Vector3& scale);

  // In the world.
  Vector3 Position() const { return Matrix().Column(3); }
  void SetPosition(const Vector3& position);
  Quaternion Rotation() const;
  void SetRotation(const Quaternion& rotation);
  Vector3 Angles() const { return Rotation().Angles(); }
  void SetAngles(const Vector3& degrees) { SetRotation(Quaternion::FromAngles(degrees)); }
  Vector3 Scale() const;  // exact unless turned parts lie below unevenly scaled ones
  Vector3 Forward() const { return Rotation() * Vector3(0, 0, 1); }
  Vector3 Up() const { return Rotation() * Vector3(0, 1, 0); }
  Vector3 Right() const { return Rotation() * Vector3(1, 0, 0); }
  void LookAt(const Vector3& point, const Vector3& up = {0, 1, 0});

  const Matrix4& Matrix() const;  // from here to the world
  Vector3 ToWorld(const Vector3& point) const { return Matrix().Point(point); }
  Vector3 FromWorld(const Vector3& point) const { return Matrix().Inverse().Point(point); }

  // The tree. A sibling index past the end means last.
  Transform* Parent() const { return parent_; }
  void SetParent(const Ref<Transform>& parent, Keep keep = Keep::WorldPlace);
  const std::vector<Transform*>& Children() const { return children_; }
  int ChildCount() const { return static_cast<int>(children_.size()); }
  Ref<Transform> Child(int index) const { return children_.at(static_cast<std::size_t>(index)); }
  int SiblingIndex() const;
  void SetSiblingIndex(int index);
  void SetAsFirst() { SetSiblingIndex(0); }
  void SetAsLast() { SetSiblingIndex(1 << 30); }
  bool IsBelow(const Transform& other) const;  // or the same

  // Rises whenever this place in the world may have moved.
  std::uint32_t Version() const { return version_; }

  void Fields(Archive& fields) override;

 protected:
  // What a rectangle works out from its anchors and its parent's size, before anyone reads it.
  virtual void Place() const {}
  virtual void MovedByHand() {}  // the local position was set: the anchored one follows
  void Changed();                // this and all below have to be worked out again

  mutable Vector3 position_;

 private:
  friend class Cloner;
  friend class GameObject;
  friend class TemplateBuilder;
  friend class World;

  const Transform& Settled() const {
    if (placed_) return *this;
    if (parent_) parent_->Settled();  // so whatever is placed has placed parents, and Changed may stop early
    placed_ = true;
    Place();
    return *this;
  }
  void Attach(Transform* parent, int index);
  std::vector<Transform*>* Siblings() const;

  Quaternion rotation_;
  Vector3 scale_ = {1, 1, 1};
  Transform* parent_ = nullptr;
  std::vector<Transform*> children_;
  mutable Matrix4 matrix_;
  mutable bool placed_ = false;    // position_ is right
  mutable bool matrixOk_ = false;  // matrix_ is right
  std::uint32_t version_ = 1;
};

}  // namespace Engine
