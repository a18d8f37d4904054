#include "framework/effects/ZunaSceneObjectFollow.h"

#include <algorithm>

#include "engine/physics/Physics.h"
#include "engine/world/World.h"
#include "framework/util/ZunaMath.h"

namespace Brisel {

using Engine::Quaternion;
using Engine::Vector3;

namespace {

float Clamp(float value, const ZunaFloatRange& range) {
  return std::clamp(value, std::min(range.From, range.To), std::max(range.From, range.To));
}

// Turns from one to the other, while the length goes along.
Vector3 Swing(const Vector3& from, const Vector3& to, float part) {
  const Vector3 one = from.Normalized(), other = to.Normalized();
  const Vector3 axis = Vector3::Cross(one, other);
  if (axis.Length() < 0.00001f) return Engine::Lerp(from, to, part);
  const float angle = std::atan2(axis.Length(), Vector3::Dot(one, other)) / Engine::Radians;
  return Quaternion::About(axis, angle * part) * one * Engine::Lerp(from.Length(), to.Length(), part);
}

}  // namespace

void ZunaSceneObjectFollow::WhenStarted() {
  Component::WhenStarted();
  if (followOnStart) Init();
}

void ZunaSceneObjectFollow::FindFocalPoint() { m_FollowTargetPos = m_FollowTargetTrans->ToWorld(m_FollowTargetOffset); }

void ZunaSceneObjectFollow::Init() {
  if (m_Inited || !m_FollowTargetTrans) return;
  FindFocalPoint();
  m_ExpectedOffset = GetTransform().Position() - m_FollowTargetPos;
  const float distance = m_ExpectedOffset.Length();
  if (distance == 0) return;
  m_ExpectedDistance = Clamp(distance, followDistanceRange);
  m_ExpectedOffset = m_ExpectedOffset * (m_ExpectedDistance / distance);
  GetTransform().SetPosition(m_FollowTargetPos + m_ExpectedOffset);
  m_FollowInitOffset = m_ExpectedOffset;
  m_CurrRotateAngle = {};
  m_Inited = true;
}

void ZunaSceneObjectFollow::InitFollowTarget(const Engine::Ref<Engine::Transform>& pTargetTrans,
                                             const Vector3& pFocalPointOffset) {
  m_FollowTargetTrans = pTargetTrans;
  m_FollowTargetOffset = pFocalPointOffset;
  m_Inited = false;
  Init();
}

bool ZunaSceneObjectFollow::ShortenByObstruction(Vector3& offset) const {
  if (!obstructionLayerMask.Used() || offset == Vector3()) return false;
  const auto layers = static_cast<std::uint32_t>(obstructionLayerMask.Value());
  const Engine::RayHit hit = Engine::Raycast({m_FollowTargetPos, offset}, m_ExpectedDistance, layers);
  if (!hit || hit.Place() == m_FollowTargetTrans) return false;
  offset = hit.point - m_FollowTargetPos;
  return true;
}

void ZunaSceneObjectFollow::LateEachFrame() {
  if (!m_Inited || !m_FollowTargetTrans) return;
  FindFocalPoint();
  Vector3 offset = m_ExpectedOffset;
  const bool obstructed = ShortenByObstruction(offset);
  if (followDumpping.Used()) {
    const Vector3 current = GetTransform().Position() - m_FollowTargetPos;
    if (ZunaMath::Approximately(current, offset, 0.0001f)) return;
    const float part = std::clamp(followDumpping.Value() * Engine::TheWorld().FrameTime(), 0.f, 1.f);
    offset = obstructed ? Engine::Lerp(current, offset, part) : Swing(current, offset, part);
  }
  GetTransform().SetPosition(m_FollowTargetPos + offset);
  GetTransform().LookAt(m_FollowTargetPos);
  OnMoveEvent.Raise(this);
}

void ZunaSceneObjectFollow::Zoom(float pDelta) {
  const float distance = Clamp(m_ExpectedDistance - pDelta, followDistanceRange);
  if (pDelta == 0 || distance == m_ExpectedDistance || m_ExpectedDistance == 0) return;
  m_ExpectedOffset = m_ExpectedOffset * (distance / m_ExpectedDistance);
  m_ExpectedDistance = distance;
}

void ZunaSceneObjectFollow::Rotate(Engine::Vector2 pAngle) {
  m_CurrRotateAngle += pAngle;
  if (horizontalAngleRange.Used()) m_CurrRotateAngle.x = Clamp(m_CurrRotateAngle.x, horizontalAngleRange.Value());
  m_CurrRotateAngle.y = Clamp(m_CurrRotateAngle.y, verticalAngleRange);
  const Vector3 turned = Quaternion::About({0, 1, 0}, m_CurrRotateAngle.x) * m_FollowInitOffset;
  const Vector3 raised = Quaternion::About(GetTransform().Right(), m_CurrRotateAngle.y) * turned;
  m_ExpectedOffset = raised.Normalized() * m_ExpectedDistance;
}

void ZunaSceneObjectFollow::ReturnInitPosition() {
  if (!m_FollowTargetTrans) return;
  FindFocalPoint();
  m_ExpectedDistance = m_FollowInitOffset.Length();
  m_ExpectedOffset = m_FollowInitOffset;
  m_CurrRotateAngle = {};
}

void ZunaSceneObjectFollow::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("followOnStart", followOnStart)("m_FollowTargetTrans", m_FollowTargetTrans);
  fields("m_FollowTargetOffset", m_FollowTargetOffset)("followDistanceRange", followDistanceRange);
  fields("followDumpping", followDumpping)("horizontalAngleRange", horizontalAngleRange);
  fields("verticalAngleRange", verticalAngleRange);
  fields("obstructionLayerMask", obstructionLayerMask);
}

}  // namespace Brisel
