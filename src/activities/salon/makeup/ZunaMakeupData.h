#pragma once

// What a makeup scene offers: its categories, the things in them, and how and where each category paints. The game's
// tables implement `IZunaMakeupData`; the module of the scene binds one of them.

#include <string>
#include <vector>

#include "engine/values/Names.h"
#include "framework/lists/TabPictures.h"
#include "framework/util/GridInfo.h"

namespace Brisel {

enum class ZunaMakeupCategory : std::int32_t {
  None = 0,
  Eyebrow = 1,
  Eyecolor = 2,
  Eyelash = 3,
  Eyeline = 4,
  Eyeshadow = 5,
  Lipgloss = 6,
  Lipstick = 7,
  Cheek = 8,
  Painting = 9,
};
inline std::span<const Engine::EnumName> NamesOf(ZunaMakeupCategory) { return Engine::ReadNames<ZunaMakeupCategory>(); }

enum class ZunaMakeupPaintType : std::int32_t {
  ChangeTexture,  // another picture takes the place of the old one
  PaintTexture,   // a brush uncovers the picture
};

// Parts of the face. All categories of one part share what paints it.
enum class ZunaMakeupPaintLayer : std::int32_t { Head, Head_Layer1, Head_Layer2, EyeLash, EyeBrow, Eye };
inline std::span<const Engine::EnumName> NamesOf(ZunaMakeupPaintLayer) {
  return Engine::ReadNames<ZunaMakeupPaintLayer>();
}

struct ZunaMakeupItemData : Engine::Shared {
  std::int32_t m_Index = 0;
  ZunaMakeupCategory Category = ZunaMakeupCategory::None;
  std::vector<std::string> m_IconPaths;  // as many as its button has images
  std::string m_TexturePath;
};

struct ZunaMakeupCategoryPaintData : Engine::Shared {
  explicit ZunaMakeupCategoryPaintData(ZunaMakeupPaintType type) : paintType(type) {}
  const ZunaMakeupPaintType paintType;
};

struct ZunaMakeupCategoryPaintData_ChangeTexture : ZunaMakeupCategoryPaintData {
  ZunaMakeupCategoryPaintData_ChangeTexture() : ZunaMakeupCategoryPaintData(ZunaMakeupPaintType::ChangeTexture) {}
};

struct ZunaMakeupCategoryPaintData_PaintTexture : ZunaMakeupCategoryPaintData {
  ZunaMakeupCategoryPaintData_PaintTexture() : ZunaMakeupCategoryPaintData(ZunaMakeupPaintType::PaintTexture) {}

  std::string paintMaskPath;  // empty: it paints everywhere
  std::string paintBrushPath;
  Engine::Vector2 BrushSize;      // texels
  std::int32_t paintLayerId = 0;  // of the paint kit; the eraser clears it as a whole
  bool paintBlendColor = false;
};

struct ZunaMakeupCategoryData : Engine::Shared, TabPictures {
  ZunaMakeupCategory Category = ZunaMakeupCategory::None;
  std::string m_ItemPrefabsPath;
  std::vector<Engine::Ref<ZunaMakeupItemData>> ItemList;
  GridInfo m_ItemGridInfo;
  Engine::Ref<ZunaMakeupCategoryPaintData> PaintData;
  ZunaMakeupPaintLayer PaintLayer = ZunaMakeupPaintLayer::Head;
};

class IZunaMakeupData {
 public:
  using Category = Engine::Ref<ZunaMakeupCategoryData>;

  virtual ~IZunaMakeupData() = default;
  virtual const std::vector<Category>& CategoryList() = 0;
  virtual Category GetCategoryData(ZunaMakeupCategory pCategory) = 0;  // none when it is not offered here
};

}  // namespace Brisel
