// What the tables name is there, and what the code names has its row.

#include <gtest/gtest.h>

#include "Rooms.h"
#include "activities/salon/hair/HairsalonCategory.h"
#include "activities/salon/makeup/GameMakeupData.h"
#include "activities/salon/nail/NailCategory.h"
#include "activities/salon/spa/SpaCategory.h"
#include "activities/show/cover/CoverEditCategory.h"
#include "engine/render/Sprite.h"
#include "engine/values/Format.h"
#include "engine/values/Localization.h"
#include "engine/world/Scenes.h"
#include "framework/scenes/Places.h"
#include "game/purse/Prices.h"
#include "game/shows/Shows.h"
#include "tests/engine/Lines.h"

using namespace Game;
using Engine::Format;

namespace {

// Walks the game's tables and looks up the files, types and rows they name, without entering a
// scene. The rooms and both content folders are set up first, as the lookups depend on them.
class Tables : public testing::Test {
 protected:
  Tables() {
    StartRooms();
    Engine::Resources::SetFolders({"content/resources"});
    Engine::Scenes::SetFolders({"content/scenes"});
  }

  // Asks where a T of this path would be found and takes an empty answer as missing.
  template <class T>
  static bool Exists(const std::string& path) {
    return !Engine::Resources::FindFile(path, typeid(T)).empty();
  }

  // Being a member, it is built before the constructor's body runs, so it is already there for
  // StartRooms. The tests compare lines with an empty list, which lets a lookup fail them without
  // returning anything.
  const Lines log;
};

TEST_F(Tables, EveryPlaceCanBeEntered) {
  // The first loop goes from the ids to the rows, the second from the rows to what they name.
  // Number 0 stands for no place and needs no row.
  for (const auto& [name, number] : Brisel::NamesOf(Brisel::ZunaSceneID()))
    EXPECT_TRUE(number == 0 || Brisel::Places().Rows().contains(static_cast<Brisel::ZunaSceneID>(number))) << name;
  for (const auto& [id, place] : Brisel::Places().Rows()) {
    SCOPED_TRACE(Engine::NameOf(id));
    EXPECT_TRUE(Engine::Scenes::Exists(place.scene)) << place.scene;
    // A place may do without a module or a house, but a name that is given must lead somewhere.
    EXPECT_TRUE(place.module.empty() || Engine::AllTypes().Find(place.module)) << place.module;
    EXPECT_TRUE(place.house.empty() || Exists<Engine::Sprite>(place.house)) << place.house;
    EXPECT_FALSE(place.report.empty());
    // This fails both ways: for a dress shop without a shop name, and for another place that has
    // one.
    EXPECT_EQ(place.kind == SceneStatusType::Dressup, !place.shop.empty());
  }
  EXPECT_EQ(lines, std::vector<std::string>());
}

TEST_F(Tables, EverySpaStepHasItsThings) {
  for (const SpaCategory step : SpaCategoryExtensions::GetCategory()) {
    SCOPED_TRACE(Engine::NameOf(step));
    EXPECT_TRUE(Exists<Engine::GameObject>(SpaCategoryExtensions::GetPlantName(step)));
    EXPECT_TRUE(Exists<Engine::Sprite>(SpaCategoryExtensions::GetSpriteName_Normal(step)));
    // A step may have no mask, while its plant and its picture are required.
    const std::string face = SpaCategoryExtensions::GetMaskName(step);
    EXPECT_TRUE(face.empty() || Exists<Engine::Texture>(face)) << face;
  }
  EXPECT_EQ(lines, std::vector<std::string>());
}

TEST_F(Tables, EveryShowCanBegin) {
  // The column must be chosen before texts are looked up.
  Engine::Localization::SelectColumn("language_en");
  for (const auto& [type, show] : Shows().Rows()) {
    SCOPED_TRACE(show.m_FlurryName);
    EXPECT_TRUE(Exists<Engine::Sprite>(show.m_EventItemPath)) << show.m_EventItemPath;
    EXPECT_TRUE(Exists<Engine::GameObject>(show.m_ScenePath)) << show.m_ScenePath;
    // A text equal to its key counts as not translated.
    EXPECT_NE(Engine::Localization::Text(show.m_EventName), show.m_EventName);
    EXPECT_FALSE(show.m_Shops.empty());
    // A show may ask for clothes only from places where clothes are sold, or the player could not
    // follow it.
    for (const auto shop : show.m_Shops) EXPECT_EQ(Brisel::Places()[shop].kind, SceneStatusType::Dressup);
  }
  EXPECT_EQ(lines, std::vector<std::string>());
}

TEST_F(Tables, AllGoodsHaveTheirPrice) {
  // The results of LockOf are dropped in these loops, so a missing price can show itself only
  // through lines. Makeup counts from 0 and its keys from 1 with three digits: index 1 of Lipstick
  // becomes "Lipstick_002".
  for (const auto& table : {Engine::Ref<GameMakeupData>(Engine::Make<GameMakeupFaceData>()),
                            Engine::Ref<GameMakeupData>(Engine::Make<GameMakeupEyesData>())})
    for (const auto& category : table->CategoryList())
      for (const auto& item : category->ItemList) LockOf(Format("{0}_{1:D3}", item->Category, item->m_Index + 1));
  // Nail goods carry their finished key, so none is put together here.
  for (const Engine::EnumName& category : NamesOf(NailCategory()))
    for (const NailItemData& item : NailItemData::ListOf(static_cast<NailCategory>(category.value))) LockOf(item.key);
  // Counts run from 1 up to and including GetCount, as the keys do.
  for (const HairsalonCategory category : {HairsalonCategory::HairDress, HairsalonCategory::HairColor})
    for (int i = 1; i <= HairsalonCategoryExtensions::GetCount(category); ++i)
      LockOf(Format("{0}_{1:D3}", category, i));
  for (const Engine::EnumName& category : NamesOf(CoverEditCategory())) {
    const auto kind = static_cast<CoverEditCategory>(category.value);
    for (int i = 1; i <= CoverCategoryExtensions::GetCounts(kind); ++i)
      LockOf(CoverCategoryExtensions::GetItemRvName(kind, i));
  }
  EXPECT_EQ(lines, std::vector<std::string>());
  // One known row shows that prices are really read, and not just that nothing was reported.
  EXPECT_EQ(LockOf("Lipstick_002").price, 40);
  EXPECT_EQ(LockOf("Lipstick_002").lockType, Brisel::ZunaLockType::RV);
}

}  // namespace
