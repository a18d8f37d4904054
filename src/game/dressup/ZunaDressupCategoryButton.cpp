#include "game/dressup/ZunaDressupCategoryButton.h"

#include "engine/canvas/Image.h"
#include "engine/wiring/Injector.h"
#include "framework/load/ZunaLoad.h"
#include "framework/util/ZunaSprite.h"
#include "game/dressup/DressupSignals.h"
#include "game/dressup/ZunaDressupData.h"

namespace Game {

using Brisel::ZunaSprite;

Engine::Ref<ZunaDressupCategoryButton> ZunaDressupCategoryButton::Create(
    const std::string& categoryId, const Engine::Ref<Engine::Transform>& parent) {
  const Tab tab = Brisel::ZunaLoad::Instantiate<ZunaDressupCategoryButton>("prefabs/Dressup_Category", parent);
  tab->InitInfo(categoryId);
  return tab;
}

void ZunaDressupCategoryButton::Wire(Engine::Injector& from) {
  ZunaScrollDragButton::Wire(from);
  from.Into(categoryBtnClickSignal, dressupData);
}

void ZunaDressupCategoryButton::AddListeners() {
  ZunaScrollDragButton::AddListeners();
  categoryBtnClickSignal->Add(this, &ZunaDressupCategoryButton::OnCategoryBtnClick);
}

void ZunaDressupCategoryButton::RemoveListeners() {
  categoryBtnClickSignal->Remove(this, &ZunaDressupCategoryButton::OnCategoryBtnClick);
  ZunaScrollDragButton::RemoveListeners();
}

void ZunaDressupCategoryButton::InitInfo(const std::string& categoryId) {
  m_CategoryData = dressupData->GetCategoryData(categoryId);
  Object().SetName(categoryId);
  ChangeStatus();
}

void ZunaDressupCategoryButton::ChangeStatus() {
  const ZunaDressupCategoryData& data = *m_CategoryData;
  ZunaSprite::SetSprite(m_Icon, m_IsSelected ? data.m_IconSelectedPath : data.m_IconNormalPath, true);
  ZunaSprite::SetSprite(m_BG, m_IsSelected ? data.m_BGSelectPath : data.m_BGNormalPath, true);
}

// The chosen one has nothing more to show.
bool ZunaDressupCategoryButton::IsTouchEnabled() const {
  return !m_InDrag && !m_IsSelected && ZunaScrollDragButton::IsTouchEnabled();
}

void ZunaDressupCategoryButton::OnClick() { categoryBtnClickSignal->Dispatch(this); }

void ZunaDressupCategoryButton::OnCategoryBtnClick(Tab clicked) {
  m_IsSelected = clicked->CategoryData().CategoryID == m_CategoryData->CategoryID;
  ChangeStatus();
}

void ZunaDressupCategoryButton::Fields(Engine::Archive& fields) {
  ZunaScrollDragButton::Fields(fields);
  fields("m_Icon", m_Icon)("m_BG", m_BG);
}

}  // namespace Game
