#pragma once

// Keeps its object, usually a camera, at a distance from a point of another one and looks at it. Zooming and turning
// stay within limits, and what stands in the way lets it come closer.

#include "engine/wiring/Event.h"
#include "engine/world/Component.h"
#include "framework/values/ZunaOptionalProperty.h"

namespace Brisel {

class ZunaSceneObjectFollow : public Engine::Component {
 public:
  Engine::Event<Engine::Ref<ZunaSceneObjectFollow>> OnMoveEvent;

  bool followOnStart = true;
  ZunaFloatRange followDistanceRange = {10, 20};
  ZunaOptionalFloatProperty followDumpping = 4;               // of its lag, the part that it makes up in a second
  ZunaOptionalProperty<ZunaFloatRange> horizontalAngleRange;  // degrees about the upright axis
  ZunaFloatRange verticalAngleRange = {-20, 75};
  ZunaOptionalLayerMaskProperty obstructionLayerMask = 1;

  const Engine::Ref<Engine::Transform>& FollowTargetTrans() const { return m_FollowTargetTrans; }
  const Engine::Vector3& FollowTargetOffset() const { return m_FollowTargetOffset; }
  void SetFollowTargetOffset(const Engine::Vector3& offset) { m_FollowTargetOffset = offset; }

  void Init();  // once
  void InitFollowTarget(const Engine::Ref<Engine::Transform>& pTargetTrans, const Engine::Vector3& pFocalPointOffset);
  void Zoom(float pDelta);  // comes closer
  void Rotate(Engine::Vector2 pAngle);
  void ReturnInitPosition();

  void WhenStarted() override;
  void LateEachFrame() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void FindFocalPoint();
  bool ShortenByObstruction(Engine::Vector3& offset) const;

  bool m_Inited = false;
  Engine::Vector3 m_FollowInitOffset;
  Engine::Ref<Engine::Transform> m_FollowTargetTrans;
  Engine::Vector3 m_FollowTargetOffset;  // of the focal point, in the target's own space
  Engine::Vector3 m_FollowTargetPos;     // the focal point in the world
  Engine::Vector3 m_ExpectedOffset;
  float m_ExpectedDistance = 0;
  Engine::Vector2 m_CurrRotateAngle;
};

}  // namespace Brisel
