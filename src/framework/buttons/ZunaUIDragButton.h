#pragma once

// A button that follows the finger and goes back to where it was picked up. Derived ones say what a drop, or a click,
// does: by itself it clicks nothing.

#include "framework/buttons/ZunaUINormalButton.h"

namespace Brisel {

class ZunaUIDragButton : public ZunaUINormalButton,
                         public Engine::BeginDragHandler,
                         public Engine::DragHandler,
                         public Engine::EndDragHandler {
 public:
  void OnBeginDrag(Engine::PointerData event) override { OnQbDragStart(event); }
  void OnDrag(Engine::PointerData event) override { OnQbDragMove(event); }
  void OnEndDrag(Engine::PointerData event) override { OnQbDragEnd(event); }
  virtual void OnQbDragStart(Engine::PointerData eventData);
  virtual void OnQbDragMove(Engine::PointerData eventData);
  virtual void OnQbDragEnd(Engine::PointerData eventData) { StopDrag(eventData); }  // code may end it, without event
  virtual void StopDrag(Engine::PointerData eventData);
  virtual void OnMoveBackFinish();

  void OnPointerClick(Engine::PointerData event) override;  // none at the end of a drag
  bool IsTouchEnabled() const override;
  void OnButtonPress(bool press) override;
  void OnClick() override { PlayClickAudio(AudioPlayType::Click); }

  void WhenStarted() override;
  void WhenDisabled() override;
  void Fields(Engine::Archive& fields) override;

 protected:
  void FollowFinger(Engine::PointerData eventData);
  Engine::Routine MoveBack();  // takes no touch meanwhile

  // It was switched off in the middle: all is as if it had never been dragged.
  virtual void ReturnAtOnce();

  Engine::Vector3 m_StartPos;
  Engine::Vector3 m_StartLocalPos;
  bool m_InDrag = false;  // also on the way back
  bool m_EnableBackAnimation = false;
  Engine::Ref<Engine::Transform> m_DragTrans;  // what follows the finger: the button itself, or a part of it
};

}  // namespace Brisel
