/*
 * Moves, turns and clears transforms by reading a whole vector, changing part of the copy and
 * writing it back through the setter. World and local variants differ only in the getter and
 * setter they pair. The references are dereferenced without a check, so the transform has to
 * exist.
 */
#include "framework/util/QbTransformExtensions.h"

namespace Brisel {

using Engine::Vector3;

namespace {

// The member pointer lets one body serve all three axes: &Vector3::y with 5 turns (1, 2, 3) into
// (1, 5, 3).
void SetWorld(Engine::Transform& trans, float Vector3::*coordinate, float value) {
  Vector3 place = trans.Position();
  place.*coordinate = value;
  trans.SetPosition(place);
}

void SetLocal(Engine::Transform& trans, float Vector3::*coordinate, float value) {
  Vector3 place = trans.LocalPosition();
  place.*coordinate = value;
  trans.SetLocalPosition(place);
}

}  // namespace

void QbPosition::Set_X(const Trans& trans, float x) { SetWorld(*trans, &Vector3::x, x); }
void QbPosition::Set_Y(const Trans& trans, float y) { SetWorld(*trans, &Vector3::y, y); }
void QbPosition::Set_Z(const Trans& trans, float z) { SetWorld(*trans, &Vector3::z, z); }
void QbPosition::SetLocal_X(const Trans& trans, float x) { SetLocal(*trans, &Vector3::x, x); }
void QbPosition::SetLocal_Y(const Trans& trans, float y) { SetLocal(*trans, &Vector3::y, y); }
void QbPosition::SetLocal_Z(const Trans& trans, float z) { SetLocal(*trans, &Vector3::z, z); }

void QbPosition::Add(const Trans& trans, const Vector3& add) { trans->SetPosition(trans->Position() + add); }
void QbPosition::AddLocal(const Trans& trans, const Vector3& offset) {
  trans->SetLocalPosition(trans->LocalPosition() + offset);
}

void QbTransformExtensions::RemoveAllChildren(const Trans& target) {
  for (Engine::Transform* child : target->Children()) child->Object().Destroy();
}

// The scale goes to one and not to zero, which would shrink the object to nothing.
void QbTransformExtensions::SetZero(const Trans& target) {
  target->SetLocalAngles({});
  target->SetLocalPosition({});
  target->SetLocalScale({1, 1, 1});
}

void QbEulerAngles::Set_Z(const Engine::Ref<Engine::Transform>& trans, float z) {
  const Vector3 angles = trans->LocalAngles();
  trans->SetLocalAngles({angles.x, angles.y, z});
}

}  // namespace Brisel
