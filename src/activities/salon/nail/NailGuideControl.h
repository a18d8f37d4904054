#pragma once

// The nail salon's hints: rings that blink on her nails, her fingers or her wrist, and a finger that slides from a new
// list to her hand.

#include "activities/salon/nail/NailColliderControl.h"

namespace Game {

class QbGuideCircle;
class QbGuideManager;

class NailGuideControl : public Engine::Component {
 public:
  void InitGuide(const Engine::Ref<NailColliderControl>& colliderControl);  // whose hand it is

  void ShowGuide(NailCategory category);
  void HideGuide(NailCategory category);
  void ShowStateGuide();  // with arrows: choose a finger
  void HideShapeGuide() { Hide(m_ShapeGuide); }
  void InitAccessoryPosition();  // when the camera has come to her wrist
  void ShowCategoryGuide(NailCategory category, const Engine::Vector3& startPos);  // for a new list
  void ShowWay(NailCategory category, const Engine::Vector3& startPos);            // for who only taps
  void Stop();

  void Fields(Engine::Archive& fields) override;

 private:
  using Circles = std::vector<Engine::Ref<QbGuideCircle>>;

  Circles CreateGuides(NailCategory category);
  void ShowShapeGuide(bool arrowEnable);
  void ShowRingGuide();
  void ShowAccessoryGuide();
  Engine::Vector3 GoalOf(NailCategory category) const;
  static void Hide(const Circles& circles);

  Circles m_RingGuide, m_ShapeGuide;  // made when they are first needed
  Engine::Ref<QbGuideCircle> m_AccessoryGuide;
  Engine::Ref<NailColliderControl> m_ColliderControl;
  Engine::Ref<Engine::Transform> m_ShapePos, m_RingPos, m_AccessoryPos;  // where the sliding finger ends
  Engine::Ref<QbGuideManager> m_GuideManager;
};

}  // namespace Game
