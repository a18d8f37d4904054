/*
 * Declares a scene that is driven from outside through signals: its handlers are private and share
 * the drawer flag, the animation data and the state of the lash brush. MakeupControl is the point
 * where the derived room puts in its own control.
 */
#pragma once

// A makeup room for one girl with all nine kinds of makeup in one drawer. No door of the town leads to it.

#include "activities/salon/MakeupAnimationData.h"
#include "activities/salon/makeup/MakeupClearTool.h"
#include "activities/salon/makeup/MakeupSignals.h"
#include "engine/physics/Collider.h"
#include "framework/gestures/GestureSignals.h"
#include "game/shell/GameGenericSceneBase.h"

namespace Brisel {
class ZunaMakeupControl;
}

namespace Game {

class GameMakeupSceneManage : public GameGenericSceneBase {
 public:
  void initCharacter() override;

  void Wire(Engine::Injector& from) override;
  void AddListeners() override;
  void RemoveListeners() override;
  void Fields(Engine::Archive& fields) override;

 protected:
  // Called in initCharacter, which then starts the control with her body.
  virtual Engine::Ref<Brisel::ZunaMakeupControl> MakeupControl() const;

 private:
  void OnSceneDrag(Engine::DragGesture drag);
  void OnScenePinch(Engine::PinchGesture pinch);
  void OnMakeupCategoryClick(Engine::Ref<Brisel::ZunaMakeupCategoryButton> button);
  void OnMakeupItemStartDrag(Engine::Ref<Brisel::ZunaMakeupItemButton> button);
  void OnItemEndDrag(Brisel::ZunaMakeupCategory pCategory);
  void EyelashAnimationControl(Engine::Vector2 screenPos, Brisel::ZunaMakeupCategory category);
  void PlayCharacterAnimation(Brisel::ZunaMakeupCategory category, bool OnStart);

  // Empty until Wire has run; AddListeners and RemoveListeners use them without a test.
  Engine::Ref<Brisel::DragGestureSignal> dragGestureSignal;
  Engine::Ref<Brisel::PinchGestureSignal> pinchGestureSignal;
  Engine::Ref<Brisel::ZunaMakeupCategoryBtnClickSignal> makeupCategoryBtnClickSignal;
  Engine::Ref<Brisel::ZunaMakeupItemBtnStartDragSignal> makeupItemBtnStartDragSignal;
  Engine::Ref<Brisel::ZunaMakeupPaintSignal> makeupPaintSignal;
  Engine::Ref<Brisel::ZunaMakeupPaintEndSignal> zunaMakePaintEndSignal;

  Engine::Ref<MakeupAnimationData> CurAniData;
  Engine::Ref<Engine::Collider> m_UICollider;
  // Near and far differ only in z, 0.51 against 0.81, so the way between them runs straight
  // towards her face.
  Engine::Vector3 m_CameraNearPos = {-0.06f, 1.57f, 0.51f};
  Engine::Vector3 m_CameraFarPos = {-0.06f, 1.57f, 0.81f};
  // Set by the drag handler alone, but it holds back the pinch as well.
  bool isVeneerTouched = false;
  Engine::Ref<MakeupClearColliderTag> m_CurCollider;  // the eye that the lash brush touched last
  // False while the lash brush keeps automatic switching off. It starts as true, so a brush that
  // has touched no eye yet changes nothing.
  bool m_EyeAnimationEnable = true;
};

// The same with brushes that cover faster.
class GameMakeupSceneManageNew final : public GameMakeupSceneManage {
 protected:
  Engine::Ref<Brisel::ZunaMakeupControl> MakeupControl() const override;
};

}  // namespace Game
