#include "activities/show/cover/ImageEditorCategoryButton.h"

namespace Game {

void ImageEditorCategoryButton::Fields(Engine::Archive& fields) {
  CategoryButtonBase::Fields(fields);
  fields("category", category);
}

}  // namespace Game
