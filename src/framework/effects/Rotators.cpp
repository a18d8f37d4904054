/*
 * Turns objects by speed times frame time, so the pace does not depend on the frame rate. Each
 * component works out its angle and axes in EachFrame and leaves the turning to the shared Turn,
 * which works on the local or the world rotation.
 */
#include "framework/effects/Rotators.h"

#include "engine/world/Transform.h"
#include "engine/world/World.h"

namespace Brisel {

using Engine::Quaternion;
using Engine::Transform;
using Engine::Vector3;

namespace {

// Angles as degrees about each axis, in the object's own space or in the world's.
void Turn(Transform& what, const Vector3& degrees, Space space) {
  const Quaternion turn = Quaternion::FromAngles(degrees);
  // The order of the product decides the space: with the turn on the right it goes about the
  // object's own axes, on the left about the world's. Swapping the factors would swap the two.
  if (space == Space::Self)
    what.SetLocalRotation(what.LocalRotation() * turn);
  else
    what.SetRotation(turn * what.Rotation());
}

}  // namespace

void ZunaTransformRotate::EachFrame() {
  // At 10 degrees a second, a frame of 0.02 seconds turns the object by 0.2 degrees.
  const float angle = speed * Engine::TheWorld().FrameTime();
  // `Non` matches none of these lines and leaves the object still.
  if (axis == AroundAxis::X) Turn(GetTransform(), {angle, 0, 0}, relativeTo);
  if (axis == AroundAxis::Y) Turn(GetTransform(), {0, angle, 0}, relativeTo);
  if (axis == AroundAxis::Z) Turn(GetTransform(), {0, 0, angle}, relativeTo);
}

void ZunaTransformRotate::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("speed", speed)("axis", axis)("relativeTo", relativeTo);
}

void QbRotate::EachFrame() {
  const float angle = speed * Engine::TheWorld().FrameTime();
  const bool all = m_Rotate_X && m_Rotate_Y && m_Rotate_Z;
  // With X and Y both set, X is turned first and Y then goes about the axis that this has already
  // tilted, so the order matters.
  if (m_Rotate_X && !all) Turn(GetTransform(), {angle, 0, 0}, Space::Self);
  if (m_Rotate_Y && !all) Turn(GetTransform(), {0, angle, 0}, Space::Self);
  if (m_Rotate_Z) Turn(GetTransform(), {0, 0, angle}, Space::Self);
}

void QbRotate::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("speed", speed)("m_Rotate_X", m_Rotate_X)("m_Rotate_Y", m_Rotate_Y)("m_Rotate_Z", m_Rotate_Z);
}

void UIAutoRotate::EachFrame() {
  if (!targetAnimObj || stopEffect) return;
  // The axis is not brought to length one, so its length scales the speed: {0, 2, 0} at 60 turns
  // 120 degrees a second.
  Turn(targetAnimObj->GetTransform(), rotateAxis * (Engine::TheWorld().FrameTime() * rotateSpeed), Space::Self);
}

void UIAutoRotate::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("targetAnimObj", targetAnimObj)("rotateAxis", rotateAxis)("rotateSpeed", rotateSpeed);
  fields("stopEffect", stopEffect);
}

}  // namespace Brisel
