#include "activities/salon/makeup/FaceCamera.h"

#include <algorithm>
#include <cmath>

#include "engine/motion/Tween.h"
#include "engine/render/Camera.h"
#include "engine/world/World.h"
#include "framework/ZunaMainController.h"

namespace Game {

using Engine::Quaternion;
using Engine::Transform;
using Engine::Tween;
using Engine::Vector3;

Transform& FaceCamera::Place() { return Brisel::ZunaMainController::MainCamera()->GetTransform(); }

void FaceCamera::FaceIt(Transform& girl) {
  Tween::Cancel(girl);
  const Vector3 way = Place().Position() - girl.Position();
  const Quaternion target = Quaternion::Look({way.x, 0, way.z}), now = girl.Rotation();
  const float same = std::abs(now.x * target.x + now.y * target.y + now.z * target.z + now.w * target.w);
  const float angle = same > 0.999999f ? 0 : 2 * std::acos(same) / Engine::Radians;
  if (angle > 0.1f) Tween::RotateY(girl, target.Angles().y, angle / 360).Ease(Engine::Ease::OutQuad);
}

void FaceCamera::MoveTo(const Vector3& target) {
  Tween::Cancel(Place());
  const float distance = Engine::Distance(Place().LocalPosition(), target);
  if (distance > 0.01f) Tween::MoveLocal(Place(), target, distance * 4).Ease(Engine::Ease::OutQuad);
}

void FaceCamera::Pinch(const Engine::PinchGesture& pinch, const Vector3& near, const Vector3& far) {
  const float step = pinch.delta * Engine::TheWorld().FrameTime() * 0.15f;
  const auto moved = [&](float place, float from, float to) {
    return std::clamp(place - (from - to) * step, std::min(from, to), std::max(from, to));
  };
  const Vector3 now = Place().LocalPosition();
  Place().SetPosition({moved(now.x, far.x, near.x), moved(now.y, far.y, near.y), moved(now.z, far.z, near.z)});
}

void FaceCamera::Turn(Transform& girl, const Engine::DragGesture& drag) {
  if (Tween::IsRunning(girl)) return;
  girl.SetLocalRotation(girl.LocalRotation() * Quaternion::FromAngles({0, -0.5f * drag.deltaMove.x, 0}));
}

}  // namespace Game
