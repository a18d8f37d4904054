#pragma once

#include <map>
#include <vector>

#include "framework/buttons/ZunaUINormalButton.h"

namespace Brisel {

// A tab: one of them is selected, and takes no touch then. What follows a choice is `SelectAction` of a derived class.
// Its look lies in `parts/Tab`.
class CategoryButtonBase : public ZunaUINormalButton {
 public:
  using Button = Engine::Ref<CategoryButtonBase>;

  static std::map<std::int32_t, std::vector<Button>> CategoryButtonsContainer;  // by their groups
  static Button curSelectButton;                                                // the one of all groups

  virtual void SetSelect(bool isSelect);
  virtual void SelectAction() {}

  bool IsTouchEnabled() const override;
  void OnClick() override;

  void WhenCreated() override;
  void WhenStarted() override;
  void OnUnRegister() override;
  void Fields(Engine::Archive& fields) override;

 protected:
  std::int32_t Group = 0;
  bool defaultSelect = false;  // selected from its start on
  Engine::Ref<Engine::GameObject> normalState;
  Engine::Ref<Engine::GameObject> selectState;

 private:
  static void CheckContainer();  // forgets those that are gone
  void addButton();
};

}  // namespace Brisel
