#include "activities/show/cover/CoverEditCategory.h"

#include "engine/values/Format.h"

namespace Game {
namespace {

struct Row {
  int count = 0;
  const char* button = "";
  const char *icon = "", *picture = "", *lock = "";  // the category's word in the names
  Brisel::GridInfo grid = {{0, 0, 25, 25}, {200, 60}, {0, 40}};
};

const Row& RowOf(CoverEditCategory category) {
  static constexpr const char* Plain = "normale_clickbutton";
  static const Row Rows[] = {
      {6, Plain, "", "", "", {{40, 0, 50, 50}, {122, 86}, {0, 60}}},
      {15, "sticker_button", "sticker", "", "sticker", {{34, 0, 30, 30}, {134, 90}, {0, 20}}},
      {6, Plain, "style", "style", "style", {{0, 0, 40, 40}, {200, 200}, {}}},
      {6, Plain, "cover", "cover", "cover", {{0, 0, 40, 40}, {200, 200}, {}}},
  };
  static const Row Unknown;
  const auto index = static_cast<std::size_t>(category);
  return index < std::size(Rows) ? Rows[index] : Unknown;
}

std::string Numbered(const std::string& name, int index) { return Engine::Format("{0}_{1}", name, index); }

}  // namespace

int CoverCategoryExtensions::GetCounts(CoverEditCategory category) { return RowOf(category).count; }
std::string CoverCategoryExtensions::GetItemPrefabsName(CoverEditCategory category) { return RowOf(category).button; }
bool CoverCategoryExtensions::needNativeSize(CoverEditCategory category) {
  return category == CoverEditCategory::Sticker;
}
std::string CoverCategoryExtensions::GetItemSpritePath(CoverEditCategory category, int index) {
  return Numbered(std::string("icon/") + RowOf(category).icon, index);
}
std::string CoverCategoryExtensions::GetItemPicPath(CoverEditCategory category, int index) {
  return Numbered(std::string("Pic/") + RowOf(category).picture, index);
}
std::string CoverCategoryExtensions::GetItemRvName(CoverEditCategory category, int index) {
  return Numbered(std::string("RV_") + RowOf(category).lock, index);
}
Brisel::GridInfo CoverCategoryExtensions::GetGridInfo(CoverEditCategory category) { return RowOf(category).grid; }

}  // namespace Game
