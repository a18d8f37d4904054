#pragma once

// The hints that show a player where to act: a finger that slides, a hand that taps, a circle that blinks. One object
// holds them all:
//
//   guide = QbGuideManager::Create(nullptr);
//   guide->ShowTouch(button->Position());

#include "game/guide/QbGuideCircle.h"

namespace Game {

class QbGuideArea;
class QbGuideDrag;

class QbGuideManager : public Engine::Component {
 public:
  using Vector3 = Engine::Vector3;
  using Vector2 = Engine::Vector2;

  // Below the interface's canvas without a parent. All places are those of the canvas in the world.
  static Engine::Ref<QbGuideManager> Create(const Engine::Ref<Engine::Transform>& parent);

  const Engine::Ref<QbGuideDrag>& Drag() const { return m_GuideDrag; }

  void ShowFinger(const Vector3& startPos, const Vector3& endPos, bool loop);
  void StartOnceFingerTip(const Vector3& startPos, const Vector3& endPos);
  void HideFinger();

  void SetTipPosition(const Vector3& pos, GuideArrowType type) { m_Tip->SetTipPosition(pos, type); }
  void ShowTip(const Vector3& pos, GuideArrowType type) { m_Tip->ShowTip(pos, type); }
  void ShowTip(int count) { m_Tip->ShowTip(count); }
  void HideTip() { m_Tip->HideTip(); }
  void SetArrowEnable(bool value) { m_Tip->SetArrowEnable(value); }

  // With a size, only that place takes touches.
  void ShowTouch(const Vector3& pos);
  void ShowTouch(const Vector3& pos, Vector2 size);
  void HideTouch();
  void ShowMirrorTouch(const Vector3& pos);
  void HideMirrorTouch();
  void ShowTouchAnimation(const Vector3& pos, Vector2 size);
  void HideTouchAnimation();
  void ShowHandClick(const Vector3& pos);
  void HideHandClick();

  // What is shown from now on goes along with it, as when the window changes its size.
  void Follow(const Engine::Ref<Engine::Transform>& target);

  void Hide();
  bool IsShown() const;  // any of them

  bool ToucPpointEnable = true;  // the dot under the touching hand

  void LateEachFrame() override;
  void Fields(Engine::Archive& fields) override;

 private:
  using Hint = Engine::Ref<Engine::GameObject>;

  static void ShowAt(const Hint& hint, const Vector3& pos);
  void ShowArea(const Hint& hint, Vector2 size);
  void HideArea();
  Engine::Routine FingerTip(Vector3 startPos, Vector3 endPos, bool loop);
  Engine::Routine OnceFingerTip(Vector3 endPos);

  Engine::Ref<QbGuideCircle> m_Tip;
  Engine::Ref<QbGuideDrag> m_GuideDrag;
  Engine::Ref<QbGuideArea> m_GuideArea;
  Hint targetFinger, targetTouch, targetMirrorTouch, m_HandAnimation, m_HandClick, TouchPoint;
  Engine::Ref<Engine::StartedRoutine> m_Finger;
  Engine::Ref<Engine::Transform> m_Followed;
};

}  // namespace Game
