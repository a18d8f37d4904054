/*
 * Loads the two lists of the makeup drawer through their scroll controls. The category list is
 * built from the bound makeup data, and its first tab is announced over the same signal as a tap.
 * The listener of that signal starts loading the item list, so signal and data must be wired and
 * the listener added before the categories are built.
 */
#include "activities/salon/makeup/ZunaMakeupUIControl.h"

#include "activities/salon/makeup/MakeupClearButton.h"
#include "activities/salon/makeup/ZunaMakeupCategoryButton.h"
#include "activities/salon/makeup/ZunaMakeupItemButton.h"
#include "engine/wiring/Injector.h"
#include "framework/lists/ZunaScrollControl.h"

namespace Brisel {

using Engine::Ref;
using Engine::Routine;

void ZunaMakeupUIControl::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(makeupCategoryBtnClickSignal, MakeupData);
}

void ZunaMakeupUIControl::AddListeners() {
  GameView::AddListeners();
  makeupCategoryBtnClickSignal->Add(this, &ZunaMakeupUIControl::OnMakeupCategoryBtnClick);
}

void ZunaMakeupUIControl::RemoveListeners() {
  // The listener goes before the base removes its own, the reverse of the order in AddListeners.
  makeupCategoryBtnClickSignal->Remove(this, &ZunaMakeupUIControl::OnMakeupCategoryBtnClick);
  GameView::RemoveListeners();
}

void ZunaMakeupUIControl::OnMakeupCategoryBtnClick(Ref<ZunaMakeupCategoryButton> button) {
  StartRoutine(UpdateItemList(button->MakeupCategoryData()));
}

Routine ZunaMakeupUIControl::UpdateCategoryList() {
  return m_CategoryScroll->LoadItemList([this] { InitCategories(); });
}

Routine ZunaMakeupUIControl::UpdateItemList(Ref<ZunaMakeupCategoryData> data) {
  // The lambda holds its own reference to the category, so the data stays alive until the scroll
  // control runs it.
  return m_ItemScroll->LoadItemList([this, data] { InitCategoryItems(*data); });
}

// The first one is chosen as if it had been tapped.
std::vector<Ref<ZunaMakeupCategoryButton>> ZunaMakeupUIControl::InitCategories() {
  std::vector<Ref<ZunaMakeupCategoryButton>> buttons;
  for (const auto& category : MakeupData->CategoryList())
    if (const auto button = ZunaMakeupCategoryButton::Create(category, &m_CategoryScroll->GridGroup()->GetTransform()))
      buttons.push_back(button);
  // The size is set once all tabs are in the grid, and before the first tab sets off the loading
  // of the items.
  m_CategoryScroll->InitSize();
  if (!buttons.empty()) makeupCategoryBtnClickSignal->Dispatch(buttons.front());
  return buttons;
}

void ZunaMakeupUIControl::InitCategoryItems(const ZunaMakeupCategoryData& data) {
  Engine::GridLayout& grid = *m_ItemScroll->GridGroup();
  QbGridExtensions::SetInfo(grid, data.m_ItemGridInfo);
  // Only the references are dropped here; what becomes of the old buttons in the grid is up to the
  // scroll control.
  m_ButtonList.clear();
  for (const auto& item : data.ItemList)
    if (const auto button = ZunaMakeupItemButton::Create(data.m_ItemPrefabsPath, item, &grid.GetTransform()))
      m_ButtonList.push_back(button);
  // The eraser is created last and so follows the tools in the grid. It gets the category it
  // clears and is not part of m_ButtonList.
  Game::MakeupClearButton::CreateClearButton(&grid.GetTransform())->SetData(data.Category);
  m_ItemScroll->InitSize();
  m_ItemScroll->SetGridEnable(true);
}

void ZunaMakeupUIControl::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("m_CategoryScroll", m_CategoryScroll)("m_ItemScroll", m_ItemScroll);
}

}  // namespace Brisel
