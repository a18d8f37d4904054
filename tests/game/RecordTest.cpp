// The player's record: it comes back as it was, the server's copy wins over what the game remembers, and waiting for a
// gift does not keep the disk busy.

#include "engine/canvas/Text.h"
#include "framework/util/QbTool.h"
#include "game/guide/GuideData.h"
#include "game/profile/RankInfoData.h"
#include "game/record/SavedRecord.h"
#include "tests/game/PurseGame.h"

using namespace Game;
using Brisel::ZunaSceneID;

namespace {

TEST_F(Purse, TheRecordComesBackAsItWas) {
  const std::string name = "Zoé \"Zuzu\" \\ Лена 小美 🎀";
  profile.SetNickName(name);
  profile.SetGoldNum(745);
  SavedRecord()->SetData("yes", true);
  SavedRecord()->SetData("share", 0.25f);
  SavedRecord()->SetDanceMovesAchievementsList({3, 1});
  SavedRecord()->SetFirstEnteredScene(ZunaSceneID::Spa, false);
  const Engine::DateTime tomorrow = Engine::DateTime::Parse("2026-05-02T10:00:00.0000000Z");
  SavedRecord()->SetNextDailyTime(tomorrow);
  SavedRecord()->TempUnlockItem("hat");

  Again();
  const auto record = SavedRecord();
  EXPECT_EQ(profile.NickName(), name);
  EXPECT_EQ(profile.GoldNum(), 745);
  EXPECT_EQ(record->GetString("Character_goldNum"), "745");
  EXPECT_TRUE(record->GetBool("yes"));
  EXPECT_EQ(record->GetFloat("share"), 0.25f);
  EXPECT_EQ(record->danceMovesAchievementsList(), (std::vector<std::int32_t>{3, 1}));
  EXPECT_FALSE(record->firstEnterScene(ZunaSceneID::Spa));
  EXPECT_TRUE(record->firstEnterScene(ZunaSceneID::NailSalon));
  EXPECT_EQ(record->nextDailyTime(), tomorrow);
  EXPECT_FALSE(record->IsTempUnlocked("hat")) << "a video opens a thing for one run";
}

TEST_F(Purse, TheServersRecordIsNotOverwrittenByWhatTheGameRemembers) {
  // All of it has been read and written before.
  profile.SetNickName("Me");
  profile.SetGoldNum(10);
  profile.SetFunsNum(5);
  profile.SetClosetworthNum(1);
  GuideData::Instance().SetCurGuide(2);
  Shared().RecordTime();
  Shared().SaveRecordEventTime();
  Daily().SetCurDailyProgress(2);
  Daily().SetLastRecordTime("1");
  Daily().SetLastLevelGameTime(Brisel::QbTool::RecordCurTime());
  Daily().DailyGiftAvailable();
  RankInfoData::Instacne()->SetLastRank(99);

  const auto expectServersValues = [&] {
    EXPECT_EQ(profile.NickName(), "Mia");
    EXPECT_EQ(profile.FunsNum(), 900);
    EXPECT_EQ(profile.ClosetworthNum(), 7);
    EXPECT_EQ(GuideData::Instance().CurGuide(), 100);
    EXPECT_EQ(Shared().LastRecordTime(), "1777000001");
    EXPECT_EQ(Shared().RecordEventTime(), "1777000002");
    EXPECT_EQ(Daily().CurDailyProgress(), 4);
    EXPECT_EQ(Daily().LastRecordTime(), "1777000003");
    EXPECT_EQ(RankInfoData::Instacne()->LastRank(), 80);
    EXPECT_EQ(RankInfoData::Instacne()->CurRankLevel(), 78);
  };
  const auto bag = Engine::JsonNode::Parse(R"({"Character_nickName": "Mia", "Character_goldNum": 1250, "lastRank": 80,
      "Character_funsNum": 900, "Character_closetworthNum": 7, "CurrentGuideIndex": 100, "Daily_Progress": 4,
      "ContestEvent_RecordTime": "1777000001", "RecordEvent_Key": "1777000002", "Last_RecordTime": "1777000003",
      "Last_LevelGame": "1777000004"})");
  Engine::JsonNode record;
  record["SaveStr"] = bag.ToJson();
  Serve(record.ToJson());
  expectServersValues();
  EXPECT_EQ(Daily().LastLevelGameTime(), "1777000004");
  EXPECT_EQ(profile.GoldNum(), 1250);
  EXPECT_EQ(Engine::FindObject("Coins")->FindBelow("Number")->Get<Engine::Text>()->GetText(), "1250");

  profile.SetGoldNum(profile.GoldNum() - 20);  // writes the whole record
  Again();
  expectServersValues();
  EXPECT_EQ(profile.GoldNum(), 1230);
}

TEST_F(Purse, WaitingForAGiftIsSavedOnceAMinuteAndWhenTheGameIsLeft) {
  const auto saved = [] { return SavedRecord()->GetString("Last_LevelGame"); };
  const auto now = [] { return Brisel::QbTool::RecordCurTime(); };
  EXPECT_TRUE(Daily().DailyGiftAvailable());
  Daily().SetLastRecordTime(now());
  EXPECT_FALSE(Daily().DailyGiftAvailable());
  const std::string first = saved();
  EXPECT_EQ(first, now());
  for (later = 1; later < 59; ++later) {
    EXPECT_FALSE(Daily().DailyGiftAvailable());
    EXPECT_EQ(saved(), first);
    EXPECT_EQ(Daily().LastLevelGameTime(), now());
  }
  later = 61;
  Daily().DailyGiftAvailable();
  EXPECT_EQ(saved(), now());

  later += 20;
  Daily().DailyGiftAvailable();
  world->Pause(true);
  EXPECT_EQ(saved(), now());
  world->Pause(false);
  later += 20;
  const std::string last = now();
  Again();
  EXPECT_EQ(saved(), last);

  later = 24 * 3600 - 60;
  EXPECT_FALSE(Daily().DailyGiftAvailable());
  later = 24 * 3600 + 60;
  EXPECT_TRUE(Daily().DailyGiftAvailable());
  Daily().SetCurDailyProgress(3);
  later += 49 * 3600;
  EXPECT_TRUE(Daily().DailyGiftAvailable());
  EXPECT_EQ(Daily().CurDailyProgress(), 1) << "she stayed away for two days";
}

}  // namespace
