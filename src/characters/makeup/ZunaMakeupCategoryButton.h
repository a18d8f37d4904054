#pragma once

#include "characters/makeup/MakeupSignals.h"
#include "framework/lists/ZunaScrollDragButton.h"

namespace Brisel {

// A tab of the makeup drawer. A drag on it scrolls the tabs.
class ZunaMakeupCategoryButton : public ZunaScrollDragButton {
 public:
  using Data = Engine::Ref<ZunaMakeupCategoryData>;

  static Engine::Ref<ZunaMakeupCategoryButton> Create(const Data& data, const Engine::Ref<Engine::Transform>& parent);

  const Data& MakeupCategoryData() const { return m_MakeupCategoryData; }
  void InitInfo(const Data& data);
  void ChangeStatus();

  bool IsTouchEnabled() const override;
  void OnClick() override;

  void Wire(Engine::Injector& from) override;
  void AddListeners() override;
  void RemoveListeners() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void OnMakeupCategoryBtnClick(Engine::Ref<ZunaMakeupCategoryButton> button);

  Engine::Ref<ZunaMakeupCategoryBtnClickSignal> makeupCategoryBtnClick;
  Data m_MakeupCategoryData;
  bool m_IsSelect = false;
  Engine::Ref<Engine::Image> m_CategoryIcon;
  Engine::Ref<Engine::Image> m_CategoryBG;
};

}  // namespace Brisel
