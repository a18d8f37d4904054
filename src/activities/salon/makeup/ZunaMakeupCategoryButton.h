/*
 * Declares a tab that stands for one makeup category and takes its pictures and name from that
 * category's data. InitInfo stores the data and then refreshes the look, while the click signal
 * decides the selection.
 */
#pragma once

#include "activities/salon/makeup/MakeupSignals.h"
#include "framework/lists/TabButton.h"

namespace Brisel {

// A tab of the makeup drawer. A drag on it scrolls the tabs.
class ZunaMakeupCategoryButton : public TabButton {
 public:
  using Data = Engine::Ref<ZunaMakeupCategoryData>;

  static Engine::Ref<ZunaMakeupCategoryButton> Create(const Data& data, const Engine::Ref<Engine::Transform>& parent);

  const Data& MakeupCategoryData() const { return m_MakeupCategoryData; }
  void InitInfo(const Data& data);

  void OnClick() override;

  void Wire(Engine::Injector& from) override;
  void AddListeners() override;
  void RemoveListeners() override;

 private:
  // Dereferences the data, so the pictures must not be asked for before InitInfo has set it.
  const TabPictures& Pictures() const override { return *m_MakeupCategoryData; }
  void OnMakeupCategoryBtnClick(Engine::Ref<ZunaMakeupCategoryButton> button);

  Engine::Ref<ZunaMakeupCategoryBtnClickSignal> makeupCategoryBtnClick;
  Data m_MakeupCategoryData;
};

}  // namespace Brisel
