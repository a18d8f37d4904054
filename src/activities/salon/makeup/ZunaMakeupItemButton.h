#pragma once

#include "activities/salon/makeup/MakeupSignals.h"
#include "framework/lists/ZunaScrollDragButton.h"

namespace Brisel {

// A tool in the makeup drawer. Pulled out, it takes the pose in which she is painted with it, and its tip paints.
class ZunaMakeupItemButton : public ZunaScrollDragButton {
 public:
  using Data = Engine::Ref<ZunaMakeupItemData>;

  static Engine::Ref<ZunaMakeupItemButton> Create(const std::string& path, const Data& data,
                                                  const Engine::Ref<Engine::Transform>& parent);

  const Data& MakeupItemData() const { return m_MakeupItemData; }
  void InitInfo(const Data& data);
  virtual void Init();

  void OnStartDarg() override;
  void OnQbDragMove(Engine::PointerData eventData) override;
  void OnQbDragEnd(Engine::PointerData eventData) override;

  void Wire(Engine::Injector& from) override;
  void Fields(Engine::Archive& fields) override;

 protected:
  void PaintHere();  // where its tip is

 private:
  Engine::Ref<ZunaMakeupItemBtnStartDragSignal> makeupItemBtnStartDragSignal;
  Engine::Ref<ZunaMakeupPaintSignal> makeupPaintSignal;
  Engine::Ref<ZunaMakeupPaintEndSignal> makeupPaintEndSignal;

  std::vector<Engine::Ref<Engine::Image>> m_Icons;  // two may show parts of one picture
  Data m_MakeupItemData;
  Engine::Ref<Engine::Transform> m_MoveTrans;   // how it is turned, and how large it is, in the hand
  Engine::Ref<Engine::Transform> m_PaintTrans;  // its tip
};

}  // namespace Brisel
