/*
 * Declares the control that fills the tabs and tools of the makeup drawer, and a variant that also
 * keeps the tabs. Init starts the routine that loads the tabs; choosing a tab starts the one that
 * loads its tools. InitCategories is virtual so that the variant can store what the base has
 * built.
 */
#pragma once

#include "activities/salon/makeup/MakeupSignals.h"
#include "ui/views/GameView.h"

namespace Brisel {

class ZunaScrollControl;

// Fills the makeup drawer: the tabs when a girl is chosen, and the tools whenever a tab is.
class ZunaMakeupUIControl : public Quillo::GameView {
 public:
  void Init() { StartRoutine(UpdateCategoryList()); }
  Engine::Routine UpdateCategoryList();
  Engine::Routine UpdateItemList(Engine::Ref<ZunaMakeupCategoryData> data);

  // Holds the tools of the category built last, without the eraser, and is refilled whenever
  // another one is built.
  const std::vector<Engine::Ref<ZunaMakeupItemButton>>& ButtonList() const { return m_ButtonList; }

  void Wire(Engine::Injector& from) override;
  void AddListeners() override;
  void RemoveListeners() override;
  void Fields(Engine::Archive& fields) override;

 protected:
  virtual std::vector<Engine::Ref<ZunaMakeupCategoryButton>> InitCategories();
  void InitCategoryItems(const ZunaMakeupCategoryData& data);

 private:
  void OnMakeupCategoryBtnClick(Engine::Ref<ZunaMakeupCategoryButton> button);

  Engine::Ref<ZunaMakeupCategoryBtnClickSignal> makeupCategoryBtnClickSignal;
  Engine::Ref<IZunaMakeupData> MakeupData;
  Engine::Ref<ZunaScrollControl> m_CategoryScroll;
  Engine::Ref<ZunaScrollControl> m_ItemScroll;
  std::vector<Engine::Ref<ZunaMakeupItemButton>> m_ButtonList;
};

// The same for whoever wants to know the tabs.
class MakeupUIControl final : public ZunaMakeupUIControl {
 public:
  const std::vector<Engine::Ref<ZunaMakeupCategoryButton>>& CategoryList() const { return m_CategoryList; }

 protected:
  std::vector<Engine::Ref<ZunaMakeupCategoryButton>> InitCategories() override {
    // The base dispatches the click of the first tab before it returns, so a listener to that
    // click still finds the previous list here.
    return m_CategoryList = ZunaMakeupUIControl::InitCategories();
  }

 private:
  std::vector<Engine::Ref<ZunaMakeupCategoryButton>> m_CategoryList;
};

}  // namespace Brisel
