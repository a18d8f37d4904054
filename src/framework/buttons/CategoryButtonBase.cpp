#include "framework/buttons/CategoryButtonBase.h"

#include "engine/world/RunState.h"

namespace Brisel {

std::map<std::int32_t, std::vector<CategoryButtonBase::Button>> CategoryButtonBase::CategoryButtonsContainer;
CategoryButtonBase::Button CategoryButtonBase::curSelectButton;

namespace {
const Engine::ResetsWithRun resets([] {
  CategoryButtonBase::CategoryButtonsContainer.clear();
  CategoryButtonBase::curSelectButton = nullptr;
});
}

void CategoryButtonBase::WhenCreated() {
  ZunaUINormalButton::WhenCreated();
  CheckContainer();
}

void CategoryButtonBase::OnUnRegister() {
  CheckContainer();
  ZunaUINormalButton::OnUnRegister();
}

void CategoryButtonBase::CheckContainer() {
  for (auto& [group, buttons] : CategoryButtonsContainer)
    std::erase_if(buttons, [](const Button& button) { return !button || button->IsDestroyed(); });
}

void CategoryButtonBase::addButton() { CategoryButtonsContainer[Group].push_back(this); }

void CategoryButtonBase::WhenStarted() {
  ZunaUINormalButton::WhenStarted();
  addButton();
  if (!defaultSelect) return;
  SetSelect(true);
  curSelectButton = this;
  SelectAction();
}

bool CategoryButtonBase::IsTouchEnabled() const {
  return curSelectButton != Button(const_cast<CategoryButtonBase*>(this)) && ZunaUINormalButton::IsTouchEnabled();
}

void CategoryButtonBase::OnClick() {
  ZunaUINormalButton::OnClick();
  if (curSelectButton) curSelectButton->SetSelect(false);
  SetSelect(true);
  curSelectButton = this;
  SelectAction();
}

void CategoryButtonBase::SetSelect(bool isSelect) {
  if (normalState) normalState->SetActive(!isSelect);
  if (selectState) selectState->SetActive(isSelect);
}

void CategoryButtonBase::Fields(Engine::Archive& fields) {
  ZunaUINormalButton::Fields(fields);
  fields("Group", Group)("defaultSelect", defaultSelect)("normalState", normalState)("selectState", selectState);
}

}  // namespace Brisel
