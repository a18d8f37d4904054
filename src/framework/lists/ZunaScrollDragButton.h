#pragma once

// An item of a scroll list. From the first few pixels of a drag it sees whether the finger scrolls the list or pulls
// the item out. What is dropped goes back into the list, or stays where it was dropped.

#include "framework/buttons/ZunaUIDragButton.h"
#include "framework/lists/ZunaScrollControl.h"

namespace Brisel {

class ZunaScrollDragButton : public ZunaUIDragButton {
 public:
  static constexpr float MinOffset = 2;  // squared pixels, below which no way is decided

  void SetDragEnable(bool enable) { m_EnableDrag = enable; }
  void InitStatus();

  virtual void OnStartDarg() {}  // it was pulled out; one that is locked ends the drag here: OnQbDragEnd(nullptr)

  void OnQbDragStart(Engine::PointerData eventData) override;
  void OnQbDragMove(Engine::PointerData eventData) override;
  void OnQbDragEnd(Engine::PointerData eventData) override;
  void OnMoveBackFinish() override;
  void OnClick() override;

  void WhenStarted() override;
  void WhenDisabled() override;
  void Fields(Engine::Archive& fields) override;

 protected:
  DragMoveType GetMoveType(Engine::Vector2 start, Engine::Vector2 end) const;
  void PullOut(Engine::PointerData eventData);
  void ReturnAtOnce() override;

  bool m_EnableMove = true;  // else every drag scrolls
  DragMoveType m_DefaultDragType = DragMoveType::Both;
  DragMoveType CurMoveType = DragMoveType::Both;
  Engine::Vector2 DragStartPos;
  Engine::Ref<ZunaScrollControl> m_ScrollView;
  bool m_EnableSetPos = true;  // follows the finger
  bool AutoBack = false;       // returns wherever it is dropped
  Engine::Ref<Engine::Transform> m_StartParent;
  int startSiblingIndex = 0;
  bool Drag_Start_Outside = false;
  bool m_EnableDrag = true;
  float MaxAngel = 45;  // degrees, above which the finger goes up or down

 private:
  void DecideWay(Engine::PointerData eventData);
  bool GoesBack(Engine::PointerData eventData) const;
  void GoBack();
  void LeaveToOthers();  // the list is free again though the drag has not ended
  void PutBack();        // into its parent, as it lay there
  Engine::Routine MoveBackToList();

  bool m_IsOut = false;
  Engine::Quaternion m_StartRotation;
  Engine::Vector3 m_StartScale;
};

}  // namespace Brisel
