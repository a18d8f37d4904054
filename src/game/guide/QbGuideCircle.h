#pragma once

#include "engine/values/Vector.h"
#include "engine/world/Component.h"

namespace Game {

// On which side of the circle the arrow stands.
enum class GuideArrowType : std::int32_t { Left, Right, Up, Down };

// A hint that blinks where the player shall look, with an arrow that points at it.
class QbGuideCircle : public Engine::Component {
 public:
  void SetTipPosition(const Engine::Vector3& pos, GuideArrowType type);
  void SetArrowEnable(bool enable) { ArrowEnable = enable; }

  void ShowTip(const Engine::Vector3& pos, GuideArrowType type);
  void ShowTip(int count);  // so many blinks; 0 until it is hidden
  void HideTip();

  void Fields(Engine::Archive& fields) override;

 private:
  void InitPosition();
  Engine::Routine ShowCircle(int count);

  Engine::Ref<Engine::GameObject> targetArrow;
  Engine::Ref<Engine::GameObject> targetCircle;
  Engine::Vector3 m_TipPos;
  GuideArrowType m_ArrowType = GuideArrowType::Left;
  bool ArrowEnable = true;
  Engine::Vector3 m_ArrowFar, m_ArrowNear;
};

}  // namespace Game
