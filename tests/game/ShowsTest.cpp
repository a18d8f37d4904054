// What a show is scored by, and when the studio is open.

#include "characters/dress/ZunaRoleControl.h"
#include "game/shows/CovershootRecordData.h"
#include "tests/game/PurseGame.h"

using namespace Game;
using Brisel::ZunaRoot;
using Brisel::ZunaSceneID;

namespace {

// Each outfit against two shows that want other clothes.
TEST_F(Purse, TheFashionScoreCountsClothesThatSuitAndPlacesVisited) {
  // The search includes inactive objects, so the control is found even where it is switched off.
  const auto roles = Engine::FindComponent<Brisel::ZunaRoleControl>(Engine::Include::Inactive);
  Girls girls;
  for (int i = 0; i < 3; ++i) girls.push_back(roles->CreateTempRole("zuna", "Girl", nullptr, false));
  GameGlobalData& global = *ZunaRoot::GetInstance<GameGlobalData>();
  CovershootRecordData& cover = CovershootRecordData::Instance();
  cover.SelectCoverIndex = 0;  // accessories and nightclub
  // Asks the current event anew at each call, so the same girls can be scored for one show after
  // another.
  const auto ofShow = [&] {
    return FashionScore(girls, global, [&](const std::string& shop) { return global.IsCurEventContainScene(shop); });
  };
  // Makes the listed event of this type current. If the list has none, the former event stays.
  const auto choose = [&](EventType type) {
    for (const auto& event : global.EventItemList())
      if (event->m_EventType == type) global.SetCurEventItemData(event);
  };
  choose(EventType::LiveConcert);  // designer and nightclub
  // This has to be asked before a scene is entered: clothes alone earn nothing.
  EXPECT_EQ(ofShow(), 0) << "they went nowhere";

  global.SetEnterScene(ZunaSceneID::Spa);
  global.SetEnterScene(ZunaSceneID::DressupClubCraze);
  global.SetRVScene(ZunaSceneID::Spa);
  // The three scene calls above stay worth 30 in the sums below, so those differ by clothes alone.
  const int visits = 20 + 10;
  girls[2]->Dress()->AddDressItem("nightclub_dress_001");
  // One dress that suits makes 90 + 30 + 30 = 150; the shoes then add 10.
  EXPECT_EQ(ofShow(), 90 + 10 + 10 + 10 + visits);
  // Both scores agree because the cover and the concert each want nightclub. It must be compared
  // before another show is chosen.
  EXPECT_EQ(cover.GetFashionScore(girls), ofShow());
  girls[0]->Dress()->AddDressItem("nightclub_shoes_001");
  EXPECT_EQ(ofShow(), 90 + 20 + 10 + 10 + visits);
  choose(EventType::BackToSchool);  // hip-hop and sport
  EXPECT_EQ(ofShow(), 10 + 10 + 10 + 10 + 10 + visits) << "what they came in suits no show";
  for (const auto& girl : girls)
    girl->Dress()->AddDressItem(Brisel::ZunaRoleDress::Ids{"nightclub_dress_001", "nightclub_shoes_001"});
  EXPECT_EQ(ofShow(), 10 + 10 + 10 + 10 + 10 + visits);
  girls[1]->Dress()->AddDressItem("hiphop_top_001");
  // The top earns 45, half of what a whole dress earned, so the score goes from 80 to 115.
  EXPECT_EQ(ofShow(), 45 + 10 + 10 + 10 + 10 + visits) << "her own skirt came back with it, and suits none";
}

TEST_F(Purse, TheStudioOpensSixHoursAfterAShoot) {
  CovershootRecordData& record = CovershootRecordData::Instance();
  EXPECT_TRUE(record.CoverShootAvailable()) << "a new player";
  EXPECT_EQ(record.EnterTime(), 0);
  record.RecordTime();
  const Engine::DateTime opens = Engine::DateTime::Now().AddHours(6);
  // A second of leeway covers the time between RecordTime and the reading of the clock here.
  EXPECT_LT(std::abs((record.GetUnlockTime() - opens).TotalSeconds()), 1);
  constexpr double Hour = 3600;
  // At 21598 seconds it is still closed, with two seconds to spare for the test's own run; at
  // 21600 it opens. A clock set back an hour must not open it.
  for (const auto& [time, open] : {std::pair{0., false}, {6 * Hour - 2, false}, {6 * Hour, true}, {-Hour, false}}) {
    later = time;
    EXPECT_EQ(record.CoverShootAvailable(), open) << time;
    // LastState repeats the answer just given, so it is read after CoverShootAvailable.
    EXPECT_EQ(record.LastState(), open);
  }

  record.AddEnterTime();
  record.AddEnterTime();
  // Two entries add 20 fans each: 1800 + 40 = 1840.
  EXPECT_EQ(record.GainFansNum(150), 150 * 12 + 2 * 20);
  EXPECT_FALSE(record.IsCurEventContainScene("nightclub")) << "no theme is chosen";
  record.SelectCoverIndex = 1;
  EXPECT_TRUE(record.IsCurEventContainScene("nightclub"));
  EXPECT_FALSE(record.IsCurEventContainScene("accessories"));
}

}  // namespace
