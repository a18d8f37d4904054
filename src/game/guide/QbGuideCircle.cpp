#include "game/guide/QbGuideCircle.h"

#include "engine/motion/Tween.h"
#include "engine/world/GameObject.h"
#include "engine/world/Transform.h"

namespace Game {

using Engine::Tween;
using Engine::Vector3;

namespace {

struct Side {
  Vector3 direction;
  float turn;
};
constexpr float NearEnd = 80, FarEnd = 140;

Side SideOf(GuideArrowType type) {
  switch (type) {
    case GuideArrowType::Left:
      return {{-1, 0, 0}, -90};
    case GuideArrowType::Right:
      return {{1, 0, 0}, 90};
    case GuideArrowType::Up:
      return {{0, 1, 0}, 180};
    case GuideArrowType::Down:
      break;
  }
  return {{0, -1, 0}, 0};
}

}  // namespace

void QbGuideCircle::SetTipPosition(const Vector3& pos, GuideArrowType type) {
  m_TipPos = pos;
  m_ArrowType = type;
}

void QbGuideCircle::ShowTip(const Vector3& pos, GuideArrowType type) {
  SetTipPosition(pos, type);
  ShowTip(8);
}

void QbGuideCircle::ShowTip(int count) {
  HideTip();
  InitPosition();
  targetArrow->SetActive(ArrowEnable);
  targetArrow->GetTransform().SetLocalPosition(m_ArrowFar);
  Tween::MoveLocal(targetArrow, m_ArrowNear, 0.5f).PingPong();
  StartRoutine(ShowCircle(count));
}

void QbGuideCircle::InitPosition() {
  targetCircle->GetTransform().SetPosition(m_TipPos);
  const Vector3 middle = targetCircle->GetTransform().LocalPosition();
  const Side side = SideOf(m_ArrowType);
  m_ArrowNear = middle + side.direction * NearEnd;
  m_ArrowFar = middle + side.direction * FarEnd;
  targetArrow->GetTransform().SetLocalAngles({0, 0, side.turn});
}

Engine::Routine QbGuideCircle::ShowCircle(int count) {
  co_await Engine::Seconds(0.25f);
  targetCircle->SetActive(true);
  for (int blinks = 0; count <= 0 || blinks < count; ++blinks) {
    co_await Engine::Seconds(0.5f);
    targetCircle->SetActive(!targetCircle->IsActiveSelf());
  }
  HideTip();
}

void QbGuideCircle::HideTip() {
  StopAllRoutines();
  Tween::Cancel(targetArrow);
  targetArrow->SetActive(false);
  targetCircle->SetActive(false);
}

void QbGuideCircle::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("targetArrow", targetArrow)("targetCircle", targetCircle);
}

}  // namespace Game
