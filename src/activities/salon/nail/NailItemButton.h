#pragma once

// The base of all that is pulled out of the nail salon's list. The lock under it says whether the player may have it;
// each kind of tool says how it lies in the hand and what it does to her nails.

#include "activities/salon/nail/NailCategory.h"
#include "framework/lists/ZunaScrollDragButton.h"

namespace Game {

class GameButtonStateControl;
class NailColliderControl;
class NailGuideControl;
class NailItemTag;
class NailStateModel;
class QbNailControl;
struct NailHideStateGuideSingal;

class NailItemButton : public Brisel::ZunaScrollDragButton {
 public:
  using Self = Engine::Ref<NailItemButton>;
  using Parent = Engine::Ref<Engine::Transform>;

  static Self Create(const NailItemData& data, const Parent& parent);
  static Self CreateClearButton(const NailItemData& data, const Parent& parent);

  std::function<void(Self)> onItemFinished = [](const auto&) {};           // it has done something, and is back
  std::function<void(NailCategory, bool)> onItemWork = [](auto, auto) {};  // it is taken, or let go

  const NailItemData& Data() const { return m_Data; }
  bool IsHers() const;     // the eraser is nobody's
  bool IsInReach() const;  // hers, or she can pay it
  void InitInfo(const NailItemData& data);
  void SetControl(const Engine::Ref<NailGuideControl>& guideControl, const Engine::Ref<QbNailControl>& nailControl);

  void OnClick() override;
  void OnStartDarg() override;
  void OnQbDragMove(Engine::PointerData eventData) override;
  void OnQbDragEnd(Engine::PointerData eventData) override;

  void Wire(Engine::Injector& from) override;

 protected:
  using Place = Engine::Ref<Engine::Transform>;
  using Icon = Engine::Ref<Engine::Image>;

  virtual void Init();  // shows what it is
  virtual void OnItemDragStart() {}
  virtual void OnItemDragMove() {}
  virtual void OnItemDragEnd() {}

  static Engine::Vector3 OnScreen(const Place& place);

  // Whatever can be dropped lies on her hand once: at a place that has it already nothing happens.
  Engine::Ref<NailItemTag> TakePlace(const Engine::Vector3& screenPos) const;

  NailItemData m_Data;
  Engine::Ref<NailColliderControl> m_ColliderControl;
  Engine::Ref<NailGuideControl> m_GuideContorl;
  Engine::Ref<QbNailControl> m_NailControl;
  bool m_IsUsed = false;  // this drag has done something

 private:
  void InitButtonState();
  void ShowWay();
  void TellThatWorkBegins();

  Engine::Ref<GameButtonStateControl> m_ButtonState;  // the eraser has none
  Engine::Ref<NailHideStateGuideSingal> hideStateGuideSingal;
  Engine::Ref<NailStateModel> nailStateModel;
};

}  // namespace Game
