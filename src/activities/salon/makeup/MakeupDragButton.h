#pragma once

#include "activities/salon/makeup/ZunaMakeupItemButton.h"

namespace Brisel {
class ZunaDressStateModel;
}

namespace Game {

class GameButtonStateControl;

// A makeup tool that may have to be bought first, with gold or a video.
class MakeupDragButton : public Brisel::ZunaMakeupItemButton {
 public:
  void Init() override;
  void OnClick() override;
  void OnStartDarg() override;
  void OnQbDragMove(Engine::PointerData eventData) override;
  void OnQbDragEnd(Engine::PointerData eventData) override;

  void Wire(Engine::Injector& from) override;
  void Fields(Engine::Archive& fields) override;

 private:
  bool IsHers() const;
  bool IsInHand() const { return m_InDrag && m_DragTrans->Parent() != m_StartParent; }

  Engine::Ref<Brisel::ZunaDressStateModel> dressStateModel;  // knows what was bought
  Engine::Ref<Engine::Transform> m_OffsetTrans;              // where the finger holds it; without it in its middle
  Engine::Ref<GameButtonStateControl> m_StateControl;
};

}  // namespace Game
