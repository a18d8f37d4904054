#include "game/dressup/ZunaDressupUIControl.h"

#include "characters/dress/ZunaRoleControl.h"
#include "engine/canvas/GridLayout.h"
#include "engine/device/LogFile.h"
#include "engine/wiring/Injector.h"
#include "framework/lists/ZunaScrollControl.h"
#include "framework/util/GridInfo.h"
#include "game/dressup/DressupSignals.h"
#include "game/dressup/ZunaDressupCategoryButton.h"
#include "game/dressup/ZunaDressupData.h"
#include "game/dressup/ZunaDressupItemButton.h"

namespace Game {

void ZunaDressupUIControl::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(categoryBtnClickSignal, roleControl);
}

void ZunaDressupUIControl::AddListeners() {
  GameView::AddListeners();
  categoryBtnClickSignal->Add(this, &ZunaDressupUIControl::OnCategoryBtnClick);
}

void ZunaDressupUIControl::RemoveListeners() {
  categoryBtnClickSignal->Remove(this, &ZunaDressupUIControl::OnCategoryBtnClick);
  GameView::RemoveListeners();
}

void ZunaDressupUIControl::InitCategories(const std::string& sceneKey) {
  m_CategoryScroll->SetGridEnable(true);
  StartRoutine(UpdateCategory(sceneKey));
}

std::vector<std::string> ZunaDressupUIControl::GetCategoryList(const std::string& sceneKey) const {
  if (sceneKey != "accessories") return {"dress", "top", "bottom", "stockings", "shoes", "accessories"};
  std::vector<std::string> categories;
  for (const auto& [category, entries] : m_CategoryDic) categories.push_back(category);
  return categories;
}

// Ends with a press on the first tab, which fills the shelf.
Engine::Routine ZunaDressupUIControl::UpdateCategory(std::string sceneKey) {
  m_CategoryScroll->Clear();
  co_await Engine::EndOfFrame();
  const auto shop = roleControl->CurRole->Dress()->GetDressSceneHolder(sceneKey);
  if (!shop) co_return Engine::LogMistake("tables/places: the wardrobe has nothing for the shop \"" + sceneKey + "\"");
  m_CategoryDic = shop->CategoryItemHolderDic();
  const Engine::Ref<Engine::Transform> grid = &m_CategoryScroll->GridGroup()->GetTransform();
  Engine::Ref<ZunaDressupCategoryButton> first;
  for (const std::string& category : GetCategoryList(sceneKey)) {
    const auto tab = ZunaDressupCategoryButton::Create(category, grid);
    if (!first) first = tab;
  }
  m_CategoryScroll->InitSize();
  if (first) categoryBtnClickSignal->Dispatch(first);
}

void ZunaDressupUIControl::OnCategoryBtnClick(Engine::Ref<ZunaDressupCategoryButton> tab) {
  const ZunaDressupCategoryData* category = &tab->CategoryData();  // of the shop, whatever becomes of the tab
  StartRoutine(m_ItemScroll->LoadItemList([this, category] { InitCategoryItems(*category); }));
}

void ZunaDressupUIControl::InitCategoryItems(const ZunaDressupCategoryData& category) {
  Engine::GridLayout& grid = *m_ItemScroll->GridGroup();
  Brisel::QbGridExtensions::SetInfo(grid, category.m_ItemGridInfo);
  m_ItemButtons.clear();
  if (m_CategoryDic.contains(category.CategoryID))
    for (const auto& entry : m_CategoryDic.at(category.CategoryID)) {
      m_ItemButtons.push_back(ZunaDressupItemButton::Create(category.m_ItemPrefabsPath, entry, &grid.GetTransform()));
      m_ItemButtons.back()->FillGap(category.m_ItemGridInfo.spacing.y);
    }
  m_ItemScroll->InitSize();
  m_ItemScroll->SetGridEnable(true);
}

void ZunaDressupUIControl::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("m_CategoryScroll", m_CategoryScroll)("m_ItemScroll", m_ItemScroll);
}

}  // namespace Game
