#include "game/dressup/ZunaDressupCategoryButton.h"

#include "engine/wiring/Injector.h"
#include "framework/load/ZunaLoad.h"
#include "game/dressup/DressupSignals.h"
#include "game/dressup/ZunaDressupData.h"

namespace Game {

Engine::Ref<ZunaDressupCategoryButton> ZunaDressupCategoryButton::Create(const std::string& categoryId,
                                                                         const Engine::Ref<Engine::Transform>& parent) {
  const Tab tab = Brisel::ZunaLoad::Instantiate<ZunaDressupCategoryButton>("prefabs/Dressup_Category", parent);
  tab->InitInfo(categoryId);
  return tab;
}

void ZunaDressupCategoryButton::Wire(Engine::Injector& from) {
  TabButton::Wire(from);
  from.Into(categoryBtnClickSignal, dressupData);
}

void ZunaDressupCategoryButton::AddListeners() {
  TabButton::AddListeners();
  categoryBtnClickSignal->Add(this, &ZunaDressupCategoryButton::OnCategoryBtnClick);
}

void ZunaDressupCategoryButton::RemoveListeners() {
  categoryBtnClickSignal->Remove(this, &ZunaDressupCategoryButton::OnCategoryBtnClick);
  TabButton::RemoveListeners();
}

void ZunaDressupCategoryButton::InitInfo(const std::string& categoryId) {
  m_CategoryData = dressupData->GetCategoryData(categoryId);
  Object().SetName(categoryId);
  ChangeStatus();
}

const Brisel::TabPictures& ZunaDressupCategoryButton::Pictures() const { return *m_CategoryData; }

void ZunaDressupCategoryButton::OnClick() { categoryBtnClickSignal->Dispatch(this); }

void ZunaDressupCategoryButton::OnCategoryBtnClick(Tab clicked) {
  m_IsSelect = clicked->CategoryData().CategoryID == m_CategoryData->CategoryID;
  ChangeStatus();
}

}  // namespace Game
