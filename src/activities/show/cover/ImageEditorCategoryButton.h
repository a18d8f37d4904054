#pragma once

#include "activities/show/cover/CoverEditCategory.h"
#include "framework/buttons/CategoryButtonBase.h"

namespace Game {

// A tab of the photo editor's drawer.
class ImageEditorCategoryButton : public Brisel::CategoryButtonBase {
 public:
  std::function<void(Engine::Ref<ImageEditorCategoryButton>)> OnSelect = [](const auto&) {};

  CoverEditCategory Category() const { return category; }

  void SelectAction() override { OnSelect(this); }
  void Fields(Engine::Archive& fields) override;

 private:
  CoverEditCategory category = CoverEditCategory::BG;
};

}  // namespace Game
