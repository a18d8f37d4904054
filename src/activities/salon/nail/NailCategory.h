#pragma once

// What the nail salon offers, and where each kind's pictures, models and list places lie.

#include "framework/util/GridInfo.h"
#include "framework/util/QbEnum.h"

namespace Game {

enum class NailCategory : std::int32_t { Shape, Polish, Pattern, Ring, Bracelets, Sticker, Rhinestone };
inline std::span<const Engine::EnumName> NamesOf(NailCategory) { return Engine::ReadNames<NailCategory>(); }
inline const Brisel::EnumDesc NailCategoryDescs[] = {
    {NailCategory::Shape, {"shape"}},           {NailCategory::Polish, {"nailcolor"}},
    {NailCategory::Pattern, {"pattern"}},       {NailCategory::Ring, {"ring"}},
    {NailCategory::Bracelets, {"accessories"}}, {NailCategory::Sticker, {"sticker"}},
    {NailCategory::Rhinestone, {"rhinestones"}}};
inline std::span<const Brisel::EnumDesc> DescsOf(NailCategory) { return NailCategoryDescs; }

// Texture 1 of shapes and polish is the bare nail; the lists leave it to the eraser. Fingers count from the thumb, 1.
class NailCategoryExtensions {
 public:
  static std::string GetModelPath(NailCategory category, int finger_index, int texture_index);  // empty: it has none
  static std::string GetColliderPath(NailCategory category, int finger_index, int texture_index);
  static std::string GetRVKey(NailCategory category, int pIndex);  // names objects
  static std::string GetItemSpritePath(NailCategory category, int pIndex);
  static std::string GetItemToolPath(NailCategory category, int pIndex);
  static std::string GetCategorySpritePath(NailCategory category, bool pSelect);
  static std::string GetTexturePath(NailCategory category, int pIndex);
  static std::string GetName(NailCategory pType);
  static std::string GetItemButtonPrefabsName(NailCategory category);

  static int GetCount(NailCategory category);
  static int GetStartIndex(NailCategory category);
  static std::vector<int> GetSortArray(NailCategory category);  // the textures in the list's order; empty: as they come
  static Brisel::GridInfo GetGridInfo(NailCategory category);

  static int Asc(const std::string& character);
  static std::string Chr(int asciiCode);
};

// One thing in a list.
struct NailItemData {
  NailItemData() = default;
  NailItemData(NailCategory category, int texture_index, int sort_index);

  static std::vector<NailItemData> ListOf(NailCategory category);

  NailCategory category = NailCategory::Shape;
  int texture_index = 0;
  int sort_index = 0;  // its place in the list, from 1 on
  std::string key;     // it is bought and counted by it

  std::string GetIconPath() const { return NailCategoryExtensions::GetItemSpritePath(category, texture_index); }
  std::string GetToolPath() const { return NailCategoryExtensions::GetItemToolPath(category, texture_index); }
  std::string GetKey(int index) const;
};

}  // namespace Game
