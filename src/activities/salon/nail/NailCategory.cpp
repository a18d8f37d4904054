/*
 * Turns a nail category and its numbers into resource paths, object names, list layouts and list
 * entries. Most paths are made of the category's description text and a number padded to three
 * digits, while shapes name their models and colliders by a letter. ListOf puts the pieces
 * together: it takes the textures from the sort array or, if that is empty, from the range between
 * start index and count, and gives each its place in the list.
 */
#include "activities/salon/nail/NailCategory.h"

#include <algorithm>
#include <stdexcept>

#include "engine/values/Format.h"

namespace Game {

using Engine::Format;

namespace {

// This is the description from the header's table, not the enumerator's name: Polish gives
// "nailcolor" and Bracelets "accessories".
std::string DescOf(NailCategory category) { return Brisel::QbEnum::Get(category, 0); }

// Texture 1 is "a": with 97 as the code of "a", texture 2 gives 2 + 97 - 1 = 98, which is "b".
std::string ShapeLetter(int texture_index) {
  return NailCategoryExtensions::Chr(texture_index + NailCategoryExtensions::Asc("a") - 1);
}

}  // namespace

std::string NailCategoryExtensions::GetModelPath(NailCategory category, int finger_index, int texture_index) {
  switch (category) {
    case NailCategory::Shape:
      // Texture 2 on finger 1 gives "nail/shape/nail_b_01".
      return Format("nail/shape/nail_{0}_{1:D2}", ShapeLetter(texture_index), finger_index);
    case NailCategory::Ring:
      return Format("nail/ring/models/ring_{0:D3}", texture_index);
    case NailCategory::Bracelets:
      return Format("nail/bracelets/models/nail_bracelet_{0:D3}", texture_index);
    default:
      return "";
  }
}

// The category plays no part; the collider follows the letter of the shape, so texture_index must
// be that of a shape.
std::string NailCategoryExtensions::GetColliderPath(NailCategory, int finger_index, int texture_index) {
  return Format("nail/collider/nail_{0}_{1:D2}_01", ShapeLetter(texture_index), finger_index);
}

std::string NailCategoryExtensions::GetRVKey(NailCategory category, int pIndex) {
  return Format("nailsalon_{0}_{1:D3}", DescOf(category), pIndex);
}
std::string NailCategoryExtensions::GetItemSpritePath(NailCategory category, int pIndex) {
  return Format("UI/nail_item/{0}/{0}_{1:D3}", DescOf(category), pIndex);
}
std::string NailCategoryExtensions::GetItemToolPath(NailCategory category, int pIndex) {
  return Format("UI/nail_item/{0}/{0}_brush_{1:D3}", DescOf(category), pIndex);
}
std::string NailCategoryExtensions::GetCategorySpritePath(NailCategory category, bool pSelect) {
  return Format("UI/nail_category/ico_{0}{1}", DescOf(category), pSelect ? "_focus" : "_normal");
}
std::string NailCategoryExtensions::GetTexturePath(NailCategory category, int pIndex) {
  return Format("nail/{0}/{0}_{1:D3}", DescOf(category), pIndex);
}
std::string NailCategoryExtensions::GetName(NailCategory pType) { return "nailsalon_" + DescOf(pType); }

std::string NailCategoryExtensions::GetItemButtonPrefabsName(NailCategory category) {
  switch (category) {
    case NailCategory::Shape:
      return "UI/button/NailShapeButton";
    case NailCategory::Polish:
    case NailCategory::Sticker:
      return "UI/button/NailPolishButton";
    case NailCategory::Pattern:
      return "UI/button/NailPatternButton";
    case NailCategory::Ring:
      return "UI/button/NailringButton";
    case NailCategory::Bracelets:
      return "UI/button/NailAccessoryButton";
    case NailCategory::Rhinestone:
      return "UI/button/NailRhinestoneButton";
  }
  return "UI/button/NailItemButton";
}

// This is the last texture number, not the length of the list: shapes run from 2 to 6 and make
// five entries.
int NailCategoryExtensions::GetCount(NailCategory category) { return category == NailCategory::Shape ? 6 : 12; }
int NailCategoryExtensions::GetStartIndex(NailCategory category) {
  return category == NailCategory::Shape || category == NailCategory::Pattern ? 2 : 1;
}
std::vector<int> NailCategoryExtensions::GetSortArray(NailCategory category) {
  // Polish takes its textures from here, so its start index and count have no effect in ListOf. A
  // new polish texture has to be added to this array to be listed.
  return category == NailCategory::Polish ? std::vector{2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12} : std::vector<int>();
}

Brisel::GridInfo NailCategoryExtensions::GetGridInfo(NailCategory category) {
  switch (category) {
    case NailCategory::Shape:
      return {{35, 0, 25, 25}, {79, 148}, {0, 15}};
    case NailCategory::Polish:
    case NailCategory::Sticker:
      return {{0, 0, 25, 25}, {150, 150}, {0, 15}};
    case NailCategory::Pattern:
    case NailCategory::Rhinestone:
      return {{0, 0, 25, 25}, {150, 150}, {0, 18}};
    case NailCategory::Ring:
      return {{0, 0, 32, 25}, {150, 60}, {0, 40}};
    case NailCategory::Bracelets:
      return {{0, 0, 25, 25}, {150, 90}, {0, 25}};
  }
  return {{0, 0, 25, 25}, {150, 150}, {0, 60}};
}

int NailCategoryExtensions::Asc(const std::string& character) {
  if (character.size() != 1) throw std::invalid_argument("Character is not valid.");
  // The cast keeps codes above 127 from turning negative where char is signed.
  return static_cast<unsigned char>(character.front());
}

std::string NailCategoryExtensions::Chr(int asciiCode) {
  if (asciiCode < 0 || asciiCode > 255) throw std::invalid_argument("ASCII Code is not valid.");
  // Codes from 128 to 255 are accepted but come out as a question mark, since ASCII ends at 127.
  return std::string(1, asciiCode < 128 ? static_cast<char>(asciiCode) : '?');
}

NailItemData::NailItemData(NailCategory category, int texture_index, int sort_index)
    : category(category),
      texture_index(texture_index),
      sort_index(sort_index),
      key(Format("nailsalon_{0}_{1:D3}", category, sort_index)) {}

std::vector<NailItemData> NailItemData::ListOf(NailCategory category) {
  std::vector<int> textures = NailCategoryExtensions::GetSortArray(category);
  if (textures.empty())
    for (int i = NailCategoryExtensions::GetStartIndex(category); i <= NailCategoryExtensions::GetCount(category); ++i)
      textures.push_back(i);
  std::vector<NailItemData> items;
  // The size is read before the entry is added, so places run from 1 without gaps: shape textures
  // 2 to 6 get places 1 to 5.
  for (const int texture : textures) items.emplace_back(category, texture, static_cast<int>(items.size()) + 1);
  return items;
}

// The prefix differs from that of the key field, so the two strings never match and cannot stand
// in for each other.
std::string NailItemData::GetKey(int index) const { return Format("Nail Salon_{0}_{1:D3}", category, index); }

}  // namespace Game
