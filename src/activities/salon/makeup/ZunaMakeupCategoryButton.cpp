/*
 * Builds a category tab and keeps the row of tabs in step through one shared signal. A click only
 * dispatches the tab itself; each listening tab, the clicked one too, then compares categories and
 * marks itself selected or not, so no tab needs to know the others.
 */
#include "activities/salon/makeup/ZunaMakeupCategoryButton.h"

#include "engine/wiring/Injector.h"
#include "framework/load/ZunaLoad.h"

namespace Brisel {

using Engine::Ref;

Ref<ZunaMakeupCategoryButton> ZunaMakeupCategoryButton::Create(const Data& data, const Ref<Engine::Transform>& parent) {
  const auto button = ZunaLoad::Instantiate<ZunaMakeupCategoryButton>("prefabs/Makeup_Category", parent);
  if (button) button->InitInfo(data);
  return button;
}

void ZunaMakeupCategoryButton::Wire(Engine::Injector& from) {
  TabButton::Wire(from);
  from.Into(makeupCategoryBtnClick);
}

void ZunaMakeupCategoryButton::AddListeners() {
  TabButton::AddListeners();
  makeupCategoryBtnClick->Add(this, &ZunaMakeupCategoryButton::OnMakeupCategoryBtnClick);
}

void ZunaMakeupCategoryButton::RemoveListeners() {
  makeupCategoryBtnClick->Remove(this, &ZunaMakeupCategoryButton::OnMakeupCategoryBtnClick);
  TabButton::RemoveListeners();
}

void ZunaMakeupCategoryButton::InitInfo(const Data& data) {
  m_MakeupCategoryData = data;
  Object().SetName(Engine::NameOf(data->Category));
  ChangeStatus();
}

void ZunaMakeupCategoryButton::OnMakeupCategoryBtnClick(Ref<ZunaMakeupCategoryButton> button) {
  // Both tabs need their data by now, so InitInfo must have run before the first click is
  // dispatched.
  m_IsSelect = button->MakeupCategoryData()->Category == m_MakeupCategoryData->Category;
  ChangeStatus();
}

void ZunaMakeupCategoryButton::OnClick() { makeupCategoryBtnClick->Dispatch(this); }

}  // namespace Brisel
