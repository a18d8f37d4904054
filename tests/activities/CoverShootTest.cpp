// The photo studio: what the saved cover shows, and stickers under a child's fingers.

#include <filesystem>

#include "activities/show/cover/BoaderDragControl.h"
#include "activities/show/cover/CSResultItem.h"
#include "activities/show/cover/CoverEditCategory.h"
#include "characters/dress/ZunaDressStateModel.h"
#include "characters/dress/ZunaRoleEntity.h"
#include "engine/canvas/Image.h"
#include "engine/motion/Animator.h"
#include "engine/render/Camera.h"
#include "engine/render/Room.h"
#include "engine/render/Sprite.h"
#include "tests/framework/PlayedGame.h"

using namespace Game;
using Brisel::ZunaMainController;
using Engine::Vector2;
using Engine::Vector3;
namespace fs = std::filesystem;

namespace {

TEST(PhotoEditor, HasAButtonAndPicturesForAllItOffers) {
  StartRooms();
  Engine::Resources::SetFolders({"content/resources"});
  using Offers = CoverCategoryExtensions;
  const auto isThere = [](const std::string& path, const std::type_info& type) {
    return !Engine::Resources::FindFile(path, type).empty();
  };
  for (const Engine::EnumName& name : NamesOf(CoverEditCategory())) {
    const auto category = static_cast<CoverEditCategory>(name.value);
    EXPECT_TRUE(isThere(Offers::GetItemPrefabsName(category), typeid(Engine::GameObject))) << name.name;
    for (int n = 1; n <= Offers::GetCounts(category); ++n) {
      EXPECT_TRUE(isThere(Offers::GetItemSpritePath(category, n), typeid(Engine::Sprite))) << name.name << n;
      if (category == CoverEditCategory::Sticker) continue;  // its icon is what lies on the photo
      EXPECT_TRUE(isThere(Offers::GetItemPicPath(category, n), typeid(Engine::Sprite))) << name.name << n;
    }
  }
}

class PhotoStudio : public PlayedGame {
 protected:
  PhotoStudio() : PlayedGame("Purse") {
    Engine::Window::Open({.width = 683, .height = 384, .offscreen = true, .title = ""});
    Engine::SetDrawing(false);
    Engine::Scenes::SetFolders({"content/scenes"});
    for (const char* item : {"RV_sticker_1", "RV_style_2", "RV__3"})
      Brisel::ZunaRoot::GetInstance<Brisel::ZunaDressStateModel>()->PurchaseItem(item);
    EXPECT_EQ(Play(R"(enter CoverShoot
                      wait object Party 20
                      wait 2
                      tap Party
                      wait object Panel_ChooseScene 5
                      wait 1
                      tap key ContestReady
                      wait 1.2)"),
              "");
  }
};

// All three do the same at a time, so that all would blink.
TEST_F(PhotoStudio, NobodyBlinksOnAPhoto) {
  std::vector<Engine::Ref<Engine::Transform>> lids;
  Engine::WalkWorld(Engine::Include::Active, [&](Engine::GameObject& object) {
    if (const auto girl = object.Get<Brisel::ZunaRoleEntity>())
      for (const char* lid : {"Face L UpperLid", "Face R UpperLid"}) lids.push_back(girl->Dress()->GetBone(lid));
    if (const auto animator = object.Get<Engine::Animator>()) animator->SetEnabled(false);
    return false;
  });
  ASSERT_EQ(lids.size(), 6);
  const Vector3 shut = {46, 0, 0};
  for (const auto& lid : lids) lid->SetLocalAngles(shut);
  lids.front()->SetLocalAngles({});  // she winks
  ASSERT_EQ(Play("tap key takePhoto\nwait 0.5"), "");
  EXPECT_NEAR(lids[1]->LocalAngles().x, shut.x, 0.1f);
  for (std::size_t i = 2; i < lids.size(); ++i) EXPECT_NEAR(lids[i]->LocalAngles().x, 0, 0.1f) << i;
}

class CoverShoot : public PhotoStudio {
 protected:
  CoverShoot() {
    EXPECT_EQ(Play(R"(tap key takePhoto
                      wait 2
                      tap key takePhoto
                      wait 2
                      tap key takePhoto
                      wait 4.2
                      tap key SureSelect
                      wait 2.2
                      tap item RV_sticker_1
                      wait 0.5)"),
              "");
  }

  static fs::path Photos() { return Engine::TheDevice().cacheFolder + "/photos"; }
  static Engine::Transform& Place(const char* name) { return Engine::FindObject(name)->GetTransform(); }
};

bool Alike(const Engine::Color& a, const Engine::Color& b) {
  return std::abs(a.r - b.r) + std::abs(a.g - b.g) + std::abs(a.b - b.b) < 0.15f;
}

TEST_F(CoverShoot, TheAlbumGetsWhatLiesOnTheSheetAndNothingElse) {
  EXPECT_FALSE(fs::is_empty(Photos()));
  ASSERT_EQ(Play(R"(tap Frame
                    wait 1
                    press RV_style_2
                    release
                    wait 0.1
                    press RV_style_2
                    release
                    wait 0.5
                    tap Paper
                    wait 1
                    tap item RV__3)"),
            "");
  Engine::Transform &sheet = Place("Sheet"), &sticker = Place("sticker");
  sticker.SetLocalPosition({0, 60});
  const auto photo = sheet.Object().GetBelow<CSResultItem>();
  const auto pictureOf = [](const auto& thing) { return thing->template GetBelow<Engine::Image>()->GetTexture(); };
  const auto paper = sheet.Get<Engine::Image>()->GetTexture(), crown = pictureOf(Engine::FindObject("sticker"));
  const auto shot = photo->Object().Child("Picture")->Get<Engine::Image>()->GetTexture();
  ASSERT_EQ(Play("tap key SaveImage\nwait 1.5"), "");

  const fs::path file = fs::directory_iterator(Engine::TheDevice().albumFolder)->path();
  const auto cover = Engine::Texture::FromPicture(Engine::ReadFile(file).value());
  ASSERT_EQ(cover->Size(), Vector2(257, 384));
  EXPECT_TRUE(cover->IsOpaque());
  // The sheet fills it from the lower to the upper edge.
  const auto savedAt = [&](const Engine::Transform& thing, Vector2 place) {
    const Vector2 onSheet = Vector2(sheet.FromWorld(thing.ToWorld(place))) * 1.09f;
    return cover->GetColor({0.5f + onSheet.x / (768 * 257 / 384.0f), 0.5f + onSheet.y / 768});
  };
  // The girls wear fine patterns: what counts is the mean of a small area.
  const auto showsPhotoAt = [&](Vector2 middle) {
    Engine::Color saved = {0, 0, 0, 0}, taken = saved;
    const auto add = [](Engine::Color& mean, const Engine::Color& color) {
      mean = {mean.r + color.r / 25, mean.g + color.g / 25, mean.b + color.b / 25, 1};
    };
    for (int i = 0; i < 25; ++i) {
      const Vector2 place = middle + Vector2(static_cast<float>(i % 5 - 2), static_cast<float>(i / 5 - 2)) * 2;
      add(saved, savedAt(photo->GetTransform(), place));
      add(taken, shot->GetColor({0.5f + place.x / 279, 0.5f + place.y / 417}));
    }
    return Alike(saved, taken);
  };
  for (const Vector2 place : {Vector2{-90, -100}, {80, -60}, {0, -150}, {100, 100}, {-110, 60}})
    EXPECT_TRUE(showsPhotoAt(place)) << "the photo at " << place.x;
  EXPECT_TRUE(Alike(savedAt(sheet, {-226, 0}), paper->GetColor({0.5f - 226 / 472.0f, 0.5f}))) << "the paper";
  EXPECT_TRUE(Alike(savedAt(sheet, {-206, 0}), {0.957f, 0.451f, 0.612f, 1})) << "the frame";
  EXPECT_TRUE(Alike(savedAt(sticker, {0, 10}), crown->GetColor({0.5f, 0.5f + 10 / 220.0f}))) << "the sticker";
  const Vector2 border = photo->GetTransform().FromWorld(sticker.ToWorld({121, 0}));
  EXPECT_TRUE(showsPhotoAt(border)) << "the border is no part of it";

  ASSERT_EQ(Play("wait scene Map 20"), "");
  EXPECT_TRUE(fs::is_empty(Photos()));
}

// A finger goes round the sticker's middle in small steps, and comes nearer or goes away.
TEST_F(CoverShoot, AStickerTurnsWithTheFingerAllTheWayRound) {
  Engine::Transform& sticker = Place("sticker");
  const auto handle = The<BoaderDragControl>("Handle");
  const auto event = Engine::Make<Engine::PointerEvent>();
  const Vector2 middle = ZunaMainController::UICamera()->WorldToScreen(sticker.Position());
  const auto moveTo = [&](float degrees, float distance) {
    const float angle = degrees * Engine::Radians;
    const Vector2 next = middle + Vector2{std::cos(angle), std::sin(angle)} * distance;
    event->delta = next - event->position;
    event->position = next;
    handle->OnDrag(event);
  };
  event->position = middle + Vector2{40, 0};
  for (const float way : {1.0f, -1.0f}) {
    for (int step = 1; step <= 72; ++step) {
      moveTo(way * 5 * static_cast<float>(step), 40);
      const float turned = std::remainder(sticker.LocalAngles().z - way * 5 * static_cast<float>(step), 360.0f);
      EXPECT_NEAR(turned, 0, 0.2f) << way << " " << step;
    }
    EXPECT_NEAR(sticker.LocalScale().x, 0.5f, 0.001f);
  }
  moveTo(0, 0);  // over its middle there is no direction
  moveTo(0, 40);
  EXPECT_NEAR(std::remainder(sticker.LocalAngles().z, 360.0f), 0, 0.2f);
  moveTo(0, 4000);
  EXPECT_EQ(sticker.LocalScale().x, 3);
  for (const float distance : {400.0f, 40.0f, 4.0f}) moveTo(0, distance);
  EXPECT_EQ(sticker.LocalScale().x, 0.3f);

  // Dragged beside the photo it is gone, and the border waits for the next one.
  const Vector2 inScript = middle * 2.0f;  // which counts as on a screen of 1366 x 768
  const std::string place = std::to_string(inScript.x) + " " + std::to_string(inScript.y);
  ASSERT_EQ(Play("press " + place + "\nmove 120 400 0.3\nwait 0.1\nrelease"), "");
  EXPECT_FALSE(Engine::FindObject("sticker"));
  EXPECT_TRUE(Engine::FindObject("Editor")->FindBelow("Border"));
}

}  // namespace
