// What the nail salon offers, and how things on a hand get along with each other.

#include <gtest/gtest.h>

#include "activities/salon/nail/NailRoleEntity.h"
#include "characters/paint/ZunaPaintKit.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "engine/world/Resources.h"
#include "framework/load/ZunaLoad.h"
#include "tests/characters/GirlsGame.h"

using namespace Game;
using Category = NailCategory;
using Paths = NailCategoryExtensions;
using Engine::Ref;

namespace {

TEST(NailCategory, EverythingOnOfferHasItsPicturesAndModels) {
  StartRooms();
  Engine::Resources::SetFolders({"content/resources"});
  const auto exists = [](const std::string& path, const std::type_info& type) {
    EXPECT_FALSE(Engine::Resources::FindFile(path, type).empty()) << path;
  };
  const std::type_info &picture = typeid(Engine::Texture), &model = typeid(Engine::GameObject);
  std::size_t offers = 0;
  for (const auto& [name, value] : NamesOf(Category())) {
    const auto category = static_cast<Category>(value);
    exists(Paths::GetCategorySpritePath(category, true), picture);
    exists(Paths::GetItemButtonPrefabsName(category), model);
    const auto items = NailItemData::ListOf(category);
    offers += items.size();
    for (const NailItemData& item : items) {
      exists(item.GetIconPath(), picture);
      if (category == Category::Polish || category == Category::Sticker) exists(item.GetToolPath(), picture);
      for (int finger = 1; finger <= 5; ++finger) {
        const std::string path = Paths::GetModelPath(category, finger, item.texture_index);
        exists(path.empty() ? Paths::GetTexturePath(category, item.texture_index) : path,
               path.empty() ? picture : model);
        if (category == Category::Shape) exists(Paths::GetColliderPath(category, finger, item.texture_index), model);
      }
    }
  }
  EXPECT_EQ(offers, 5u + 11 + 11 + 4 * 12);
  EXPECT_EQ(NailItemData::ListOf(Category::Polish).front().key, "nailsalon_Polish_001");
  EXPECT_EQ(Paths::GetTexturePath(Category::Polish, NailItemData::ListOf(Category::Polish).front().texture_index),
            "nail/nailcolor/nailcolor_002");
}

class NailHand : public testing::Test {
 protected:
  NailHand() {
    girl = GirlsGame::The<Brisel::ZunaRoleControl>().GetOrCreateMainRole("zuna", "Zuna");
    while (!girl->IsReady()) game->Frame();
    const auto place = Engine::GameObject::Create("Wrist");
    place->KeepAcrossScenes();
    wrist = &place->GetTransform();
  }
  ~NailHand() override {
    game.reset();
    std::filesystem::remove_all(folder);
  }

  // The pictures that lie on a nail, one above the other.
  std::vector<std::string> Layers(const Ref<NailRoleEntity>& visit, int finger) const {
    std::vector<std::string> pictures;
    const Ref<NailItemTag> nail = visit->NailControl()->GetItem(Category::Shape, finger);
    for (const auto& material : nail->GetBelow<Engine::SkinnedMeshRenderer>()->SharedMaterials())
      pictures.push_back(material ? material->MainTexture()->Path() : "");
    return pictures;
  }

  const std::string folder = testing::TempDir() + "velvet-nails";
  std::unique_ptr<GirlsGame> game = std::make_unique<GirlsGame>(folder);
  Ref<Brisel::ZunaRoleEntity> girl;
  Ref<Engine::Transform> wrist;
};

TEST_F(NailHand, WhatLiesOnANailStaysWhenItsShapeChanges) {
  const auto visit = Engine::Make<NailRoleEntity>(girl, wrist);
  const Ref<QbNailControl> hand = visit->NailControl();
  EXPECT_FALSE(visit->Modified());
  hand->SetPattern(2, 5);
  hand->GetItem(Category::Shape, 2)->IsPatterned = true;
  hand->SetShape(2, 4, true);
  EXPECT_TRUE(visit->Modified());
  EXPECT_TRUE(hand->GetItem(Category::Shape, 2)->IsPatterned);
  EXPECT_EQ(Layers(visit, 2), (std::vector<std::string>{"", "nail/pattern/pattern_005"}));
  const auto nail = hand->GetItem(Category::Shape, 2)->GetBelow<Engine::SkinnedMeshRenderer>();
  EXPECT_EQ(nail->SharedMaterial(), hand->GetPaintKit(2)->TargetMaterial) << "the brush would paint the old nail";
  visit->Clear();
}

TEST_F(NailHand, TwoWipesFillANail) {
  const auto visit = Engine::Make<NailRoleEntity>(girl, wrist);
  const auto polish = Engine::LoadResource<Engine::Texture>(Paths::GetTexturePath(Category::Polish, 2));
  for (const auto& [state, finger] : {std::pair(NailHandState::Close, 2), std::pair(NailHandState::Open, 3)}) {
    visit->NailControl()->SetHandState(state);
    const auto kit = visit->NailControl()->GetPaintKit(finger);
    kit->CurrentPattern =
        Engine::Make<Brisel::ZunaMakeupPattern>(polish, Brisel::ZunaMakeupPattern::FillMode::CanvasArea);
    const std::vector<Engine::Color32> bare(kit->TargetTexture()->Pixels().begin(),
                                            kit->TargetTexture()->Pixels().end());
    for (const float side : {0.25f, 0.75f}) {
      for (float up = 0; up <= 1; up += 0.1f) kit->Paint({side, up});
      kit->PaintEnd();
    }
    const auto painted = kit->TargetTexture()->Pixels();
    std::size_t left = 0;
    for (std::size_t i = 0; i < bare.size(); ++i) left += bare[i] == painted[i];
    EXPECT_LT(left, bare.size() / 20);
    const Engine::Color32 middle = painted[painted.size() / 2], paint = polish->Pixels()[polish->Pixels().size() / 2];
    EXPECT_NEAR(middle.r, paint.r, 16);
    EXPECT_NEAR(middle.b, paint.b, 16);
  }
  visit->Clear();
}

TEST_F(NailHand, PatternAndRhinestonesTakeEachOthersPlace) {
  const auto visit = Engine::Make<NailRoleEntity>(girl, wrist);
  const Ref<QbNailControl> hand = visit->NailControl();
  const Ref<NailColliderControl> places = hand->ColliderControl();
  hand->SetPattern(3, 5);
  places->GetColliderTag(Category::Pattern, 3)->texture_index = 5;
  hand->SetRhinestone(3, 2);
  EXPECT_FALSE(hand->GetItem(Category::Pattern, 3));
  EXPECT_EQ(places->GetColliderTag(Category::Pattern, 3)->texture_index, 0) << "the same pattern may come back";
  EXPECT_EQ(Layers(visit, 3), (std::vector<std::string>{"", "", "nail/rhinestones/rhinestones_002"}));
  hand->SetPattern(3, 6);
  EXPECT_FALSE(hand->GetItem(Category::Rhinestone, 3));
  EXPECT_EQ(Layers(visit, 3), (std::vector<std::string>{"", "nail/pattern/pattern_006", ""}));
  visit->Clear();
}

TEST_F(NailHand, SheKeepsHerNailsUntilHerNextVisit) {
  const auto gloves = [this] { return girl->Dress()->GetDressItem("accessories_gloves_001"); };
  girl->Dress()->AddDressItem("accessories_gloves_001");
  Ref<QbNailControl> hand;
  std::size_t after = 0;
  for (int round = 0; round < 3; ++round) {
    const auto visit = Engine::Make<NailRoleEntity>(girl, wrist);
    EXPECT_FALSE(gloves()->IsActive());
    hand = visit->NailControl();
    EXPECT_FALSE(hand->GetItem(Category::Ring, 3) || hand->GetItem(Category::Ring, 8)) << "they are plain again";
    EXPECT_FALSE(hand->GetItem(Category::Bracelets, 1));
    hand->SetRing(3, 4);
    hand->SetAccessory(1, 2);
    visit->Clear();
    for (int frame = 0; frame < 3; ++frame) game->Frame();
    const std::size_t now = girl->GetAllBelow<Engine::Component>(Engine::Include::Inactive).size();
    if (round > 0) EXPECT_EQ(now, after) << "each visit leaves something behind";
    after = now;
  }
  EXPECT_TRUE(gloves()->IsActive());
  EXPECT_TRUE(hand->GetItem(Category::Ring, 3) && hand->GetItem(Category::Ring, 8)) << "on both hands";
  EXPECT_TRUE(wrist->Children().empty());
}

}  // namespace
