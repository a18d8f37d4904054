#include "characters/makeup/ZunaMakeupCategoryButton.h"

#include "engine/canvas/Image.h"
#include "engine/wiring/Injector.h"
#include "framework/load/ZunaLoad.h"
#include "framework/util/ZunaSprite.h"

namespace Brisel {

using Engine::Ref;

Ref<ZunaMakeupCategoryButton> ZunaMakeupCategoryButton::Create(const Data& data,
                                                               const Ref<Engine::Transform>& parent) {
  const auto button = ZunaLoad::Instantiate<ZunaMakeupCategoryButton>("prefabs/Makeup_Category", parent);
  if (button) button->InitInfo(data);
  return button;
}

void ZunaMakeupCategoryButton::Wire(Engine::Injector& from) {
  ZunaScrollDragButton::Wire(from);
  from.Into(makeupCategoryBtnClick);
}

void ZunaMakeupCategoryButton::AddListeners() {
  ZunaScrollDragButton::AddListeners();
  makeupCategoryBtnClick->Add(this, &ZunaMakeupCategoryButton::OnMakeupCategoryBtnClick);
}

void ZunaMakeupCategoryButton::RemoveListeners() {
  makeupCategoryBtnClick->Remove(this, &ZunaMakeupCategoryButton::OnMakeupCategoryBtnClick);
  ZunaScrollDragButton::RemoveListeners();
}

void ZunaMakeupCategoryButton::InitInfo(const Data& data) {
  m_MakeupCategoryData = data;
  Object().SetName(Engine::NameOf(data->Category));
  ChangeStatus();
}

void ZunaMakeupCategoryButton::ChangeStatus() {
  const ZunaMakeupCategoryData& data = *m_MakeupCategoryData;
  ZunaSprite::SetSprite(m_CategoryIcon, m_IsSelect ? data.m_IconSelectedPath : data.m_IconNormalPath, true);
  ZunaSprite::SetSprite(m_CategoryBG, m_IsSelect ? data.m_BGSelectPath : data.m_BGNormalPath, true);
}

void ZunaMakeupCategoryButton::OnMakeupCategoryBtnClick(Ref<ZunaMakeupCategoryButton> button) {
  m_IsSelect = button->MakeupCategoryData()->Category == m_MakeupCategoryData->Category;
  ChangeStatus();
}

bool ZunaMakeupCategoryButton::IsTouchEnabled() const { return !m_IsSelect && ZunaScrollDragButton::IsTouchEnabled(); }

void ZunaMakeupCategoryButton::OnClick() { makeupCategoryBtnClick->Dispatch(this); }

void ZunaMakeupCategoryButton::Fields(Engine::Archive& fields) {
  ZunaScrollDragButton::Fields(fields);
  fields("m_CategoryIcon", m_CategoryIcon)("m_CategoryBG", m_CategoryBG);
}

}  // namespace Brisel
