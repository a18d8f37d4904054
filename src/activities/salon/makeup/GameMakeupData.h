#pragma once

// What the makeup scenes offer. Each class has a table with a line for each category; all else follows from it.

#include "activities/salon/makeup/ZunaMakeupData.h"

namespace Game {

// That of a single scene with all nine categories, and what the tables have in common.
class GameMakeupData : public Engine::Shared, public Brisel::IZunaMakeupData {
 public:
  using MakeupCategory = Brisel::ZunaMakeupCategory;
  using Items = std::vector<Engine::Ref<Brisel::ZunaMakeupItemData>>;

  const std::vector<Category>& CategoryList() override;
  Category GetCategoryData(MakeupCategory pCategory) override;
  Items ItemList(MakeupCategory pCategory);  // empty when there are none

  virtual Engine::Vector2 GetPaintSize(MakeupCategory category) const;
  virtual Brisel::GridInfo GetGridInfo(MakeupCategory category) const;

  static Engine::Ref<Brisel::ZunaMakeupCategoryPaintData> CreatePaintData_PaintTexture(const std::string& maskTag,
                                                                                       Engine::Vector2 brushSize,
                                                                                       int paintLayerId,
                                                                                       bool blendColor);

 protected:
  // In paths, {0:D2} is the item's number.
  struct Line {
    MakeupCategory category;
    const char* mask;  // none for one that changes a texture
    int canvasLayer;
    Brisel::ZunaMakeupPaintLayer paintLayer;
    int items;
    const char* texture;
    const char* icon;
    const char* brush = nullptr;  // lies over the icon, and is what the finger drags
  };
  virtual std::span<const Line> Table() const;

 private:
  Category MakeCategory(const Line& line) const;

  std::vector<Category> m_CategoryList;
};

class GameMakeupFaceData final : public GameMakeupData {
 public:
  Engine::Vector2 GetPaintSize(MakeupCategory category) const override;

 protected:
  std::span<const Line> Table() const override;
};

class GameMakeupEyesData final : public GameMakeupData {
 public:
  Engine::Vector2 GetPaintSize(MakeupCategory category) const override;

 protected:
  std::span<const Line> Table() const override;
};

}  // namespace Game
