#include "activities/salon/makeup/GameMakeupData.h"

#include <algorithm>

#include "engine/values/Format.h"

namespace Game {

using Brisel::ZunaMakeupPaintLayer;
using Engine::Format;
using Engine::Make;
using Engine::Ref;
using Category = Brisel::ZunaMakeupCategory;

namespace {

// How a category's buttons are called, and how high they are in the list.
struct Look {
  Category category;
  const char* icon;
  const char* prefab;
  int height;
  int spacing;
};
constexpr Look Looks[] = {
    {Category::Cheek, "cheek", "Cheek", 160, 10},           {Category::Eyebrow, "eyebrow", "Eyebrow", 160, 10},
    {Category::Eyecolor, "eyecolor", "EyeColor", 160, 10},  {Category::Eyelash, "eyelash", "EyeLash", 160, 10},
    {Category::Eyeline, "eyeline", "EyeLine", 115, 0},      {Category::Eyeshadow, "eyeshadow", "EyeShadow", 160, 10},
    {Category::Lipgloss, "lip_gloss", "Lipgloss", 118, 20}, {Category::Lipstick, "lipstick", "Lipstick", 135, 0},
    {Category::Painting, "painting", "Painting", 160, 10},
};

const Look& LookOf(Category category) {
  const auto found = std::ranges::find(Looks, category, &Look::category);
  return found == std::end(Looks) ? Looks[0] : *found;
}

Engine::Vector2 Square(float size) { return {size, size}; }

}  // namespace

const std::vector<GameMakeupData::Category>& GameMakeupData::CategoryList() {
  if (m_CategoryList.empty())
    for (const Line& line : Table()) m_CategoryList.push_back(MakeCategory(line));
  return m_CategoryList;
}

GameMakeupData::Category GameMakeupData::GetCategoryData(MakeupCategory pCategory) {
  for (const Category& data : CategoryList())
    if (data->Category == pCategory) return data;
  return nullptr;
}

GameMakeupData::Items GameMakeupData::ItemList(MakeupCategory pCategory) {
  const Category data = GetCategoryData(pCategory);
  return data ? data->ItemList : Items();
}

GameMakeupData::Category GameMakeupData::MakeCategory(const Line& line) const {
  static const auto changes = Make<Brisel::ZunaMakeupCategoryPaintData_ChangeTexture>();
  const Look& look = LookOf(line.category);
  const auto data = Make<Brisel::ZunaMakeupCategoryData>();
  data->Category = line.category;
  data->m_IconNormalPath = Format("Sprite/Category/ico_{0}_normal", look.icon);
  data->m_IconSelectedPath = Format("Sprite/Category/ico_{0}_focus", look.icon);
  data->m_BGNormalPath = "Category/btn_normal";
  data->m_BGSelectPath = "Category/btn_focus";
  data->m_ItemPrefabsPath = Format("prefabs/Makeup_Item_{0}", look.prefab);
  data->m_ItemGridInfo = GetGridInfo(line.category);
  data->PaintLayer = line.paintLayer;
  if (line.mask)
    data->PaintData = CreatePaintData_PaintTexture(line.mask, GetPaintSize(line.category), line.canvasLayer, false);
  else
    data->PaintData = changes;

  for (int i = 0; i < line.items; ++i) {
    const auto item = Make<Brisel::ZunaMakeupItemData>();
    item->m_Index = i;
    item->Category = line.category;
    item->m_IconPaths = {Format(line.icon, i + 1)};
    if (line.brush) item->m_IconPaths.push_back(Format(line.brush, i + 1));
    item->m_TexturePath = Format(line.texture, i + 1);
    data->ItemList.push_back(item);
  }
  return data;
}

Ref<Brisel::ZunaMakeupCategoryPaintData> GameMakeupData::CreatePaintData_PaintTexture(const std::string& maskTag,
                                                                                      Engine::Vector2 brushSize,
                                                                                      int paintLayerId,
                                                                                      bool blendColor) {
  const auto data = Make<Brisel::ZunaMakeupCategoryPaintData_PaintTexture>();
  data->paintBrushPath = "brush/brush";
  if (!maskTag.empty()) data->paintMaskPath = "mask/" + maskTag + "_mask";
  data->BrushSize = brushSize;
  data->paintLayerId = paintLayerId;
  data->paintBlendColor = blendColor;
  return data;
}

Brisel::GridInfo GameMakeupData::GetGridInfo(MakeupCategory category) const {
  const Look& look = LookOf(category);
  return {{.left = 0, .right = 0, .top = 25, .bottom = 25},
          {168, static_cast<float>(look.height)},
          {0, static_cast<float>(look.spacing)}};
}

Engine::Vector2 GameMakeupData::GetPaintSize(MakeupCategory category) const {
  switch (category) {
    case MakeupCategory::Eyelash:
    case MakeupCategory::Eyeshadow:
    case MakeupCategory::Lipgloss:
    case MakeupCategory::Lipstick:
      return Square(80);
    default:
      return Square(128);
  }
}

Engine::Vector2 GameMakeupFaceData::GetPaintSize(MakeupCategory category) const {
  if (category == MakeupCategory::Eyelash) return Square(40);
  return Square(category == MakeupCategory::Lipgloss ? 16 : 64);
}

Engine::Vector2 GameMakeupEyesData::GetPaintSize(MakeupCategory category) const {
  if (category == MakeupCategory::Eyelash) return Square(40);
  const bool isMouth = category == MakeupCategory::Lipgloss || category == MakeupCategory::Lipstick;
  return Square(isMouth ? 32 : 64);
}

std::span<const GameMakeupData::Line> GameMakeupFaceData::Table() const {
  static constexpr Line Lines[] = {
      {MakeupCategory::Lipstick, "lipstick", 0, ZunaMakeupPaintLayer::Head_Layer1, 10,
       "texture/lipstick/lipstick_{0:D3}", "Sprite/lipstick/makeup_lipstick_{0:D2}"},
      {MakeupCategory::Lipgloss, "lipgloss", 0, ZunaMakeupPaintLayer::Head_Layer1, 10,
       "texture/lipgloss/lipgloss_{0:D3}", "Sprite/lip_gloss/makeup_lip_gloss_{0:D2}",
       "Sprite/lip_gloss/makeup_lip_brush_{0:D2}"},
      {MakeupCategory::Cheek, "cheek", 0, ZunaMakeupPaintLayer::Head, 10, "texture/cheek/cheek_{0:D3}",
       "Sprite/cheek/makeup_cheek_{0:D2}", "Sprite/cheek/makeup_cheek_brush_{0:D2}"},
      {MakeupCategory::Painting, "", 1, ZunaMakeupPaintLayer::Head_Layer1, 10, "texture/painting/painting_{0:D3}",
       "Sprite/painting/makeup_painting_{0:D2}", "Sprite/painting/makeup_painting_brush_{0:D2}"},
  };
  return Lines;
}

std::span<const GameMakeupData::Line> GameMakeupEyesData::Table() const {
  static constexpr Line Lines[] = {
      {MakeupCategory::Eyeshadow, "Eyeshadow", 0, ZunaMakeupPaintLayer::Head_Layer2, 10,
       "texture/eyeshadow/eyeshadow_{0:D3}", "Sprite/eyeshadow/makeup_eyeshadow_{0:D2}",
       "Sprite/eyeshadow/makeup_eyeshadow_brush_{0:D2}"},
      {MakeupCategory::Eyeline, "eyeline", 1, ZunaMakeupPaintLayer::Head_Layer2, 10, "texture/eyeline/eyeline_{0:D3}",
       "Sprite/eyeline/makeup_eyeline_{0:D2}"},
      {MakeupCategory::Eyelash, "Eyelash", 0, ZunaMakeupPaintLayer::EyeLash, 10, "texture/eyelash/eyelash_{0:D3}",
       "Sprite/eyelash/makeup_eyelash_{0:D2}", "Sprite/eyelash/eyelash_brush_{0:D3}"},
      {MakeupCategory::Eyebrow, nullptr, 0, ZunaMakeupPaintLayer::EyeBrow, 10, "texture/eyebrow/eyebrow_{0:D3}",
       "Sprite/eyebrow/makeup_eyebrow_{0:D2}", "Sprite/eyebrow/makeup_eyebrow_brush_{0:D2}"},
      {MakeupCategory::Eyecolor, nullptr, 0, ZunaMakeupPaintLayer::Eye, 10, "texture/eye/eyecolor_{0:D3}",
       "Sprite/eyecolor/makeup_eyecolor_{0:D2}"},
  };
  return Lines;
}

std::span<const GameMakeupData::Line> GameMakeupData::Table() const {
  static constexpr Line Lines[] = {
      {MakeupCategory::Cheek, "cheek", 0, ZunaMakeupPaintLayer::Head, 6, "", "Sprite/cheek/makeup_cheek_{0:D2}",
       "Sprite/cheek/makeup_cheek_brush_{0:D2}"},
      {MakeupCategory::Eyebrow, nullptr, 0, ZunaMakeupPaintLayer::EyeBrow, 2, "",
       "Sprite/eyebrow/makeup_eyebrow_{0:D2}"},
      {MakeupCategory::Eyecolor, nullptr, 0, ZunaMakeupPaintLayer::Eye, 2, "texture/eye/eyecolor_{0:D3}",
       "Sprite/eyecolor/makeup_eyecolor_{0:D2}"},
      {MakeupCategory::Eyelash, "Eyelash", 0, ZunaMakeupPaintLayer::EyeLash, 2, "",
       "Sprite/eyelash/makeup_eyelash_{0:D2}"},
      {MakeupCategory::Eyeline, "Eyeline", 0, ZunaMakeupPaintLayer::Head_Layer2, 2, "",
       "Sprite/eyeline/makeup_eyeline_{0:D2}"},
      {MakeupCategory::Eyeshadow, "Eyeshadow", 0, ZunaMakeupPaintLayer::Head_Layer2, 2, "",
       "Sprite/eyeshadow/makeup_eyeshadow_{0:D2}", "Item/eyeshadow/makeup_eyeshadow_brush_{0:D2}"},
      {MakeupCategory::Lipgloss, "lipgloss", 0, ZunaMakeupPaintLayer::Head_Layer1, 2,
       "texture/lipgloss/lipgloss_{0:D3}", "Sprite/lip_gloss/makeup_lip_gloss_{0:D2}",
       "Item/lip_gloss/makeup_lip_brush_{0:D2}"},
      {MakeupCategory::Lipstick, "lipstick", 0, ZunaMakeupPaintLayer::Head_Layer1, 2,
       "texture/lipstick/lipstick_{0:D3}", "Sprite/lipstick/makeup_lipstick_{0:D2}"},
      {MakeupCategory::Painting, "", 1, ZunaMakeupPaintLayer::Head_Layer1, 2, "texture/painting/painting_{0:D3}",
       "Sprite/painting/makeup_painting_{0:D2}"},
  };
  return Lines;
}

}  // namespace Game
