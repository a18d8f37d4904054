/*
 * Checks the game's data models through a running TestGame: what they load from settings rows and
 * saved records, what they work out from it and what they write back. Rows stored before a
 * TestGame is built are there when its models load. Rows stored while it runs reach the models
 * through a dispatch of the sync signal that names their table or state. Tests of what lasts let
 * one game end and read the same store with a second one.
 */
#include <gtest/gtest.h>

#include "data/models/AchievementsConfigModel.h"
#include "data/models/CurrencyStateModel.h"
#include "data/models/EnergyStateModel.h"
#include "data/models/EventConfigModel.h"
#include "data/models/EventStateModel.h"
#include "data/models/GeneralParameterConfigModel.h"
#include "data/models/InventoryStateModel.h"
#include "data/models/ItemConfigModel.h"
#include "data/models/LeaderboardConfigModel.h"
#include "data/models/LevelStateModel.h"
#include "data/models/MatchStateModel.h"
#include "data/models/ProgressStateModel.h"
#include "data/models/RateUsStateModel.h"
#include "data/models/RelationshipStateModel.h"
#include "data/models/RewardItemConfigModel.h"
#include "data/models/RewardStateModel.h"
#include "data/models/SettingsStateModel.h"
#include "data/models/SocialStateModel.h"
#include "data/models/StoreManager.h"
#include "data/models/TeamStateModel.h"
#include "data/models/VELAConfigModel.h"
#include "data/records/CurrenciesType.h"
#include "data/signals/CurrencySignals.h"
#include "data/signals/ProgressSignals.h"
#include "engine/world/Scenes.h"
#include "kernel/util/QOPreferences.h"
#include "services/social/RequestReceivedSignal.h"
#include "services/social/RequestStateModel.h"
#include "tests/data/TestGame.h"

using namespace Quillo;

namespace {

// GoogleTest builds a new fixture for every test, so members set in one test do not reach the
// next.
struct ModelsTest : testing::Test {
  // A row of settings that no shipped copy has.
  void AddConfig(const std::string& table, const std::string& id, const std::string& json) {
    // The tests call this before they build their TestGame, so that the models find the row at the
    // start. A game that already runs needs a SyncConfigsSignal as well.
    TestStore::Start()->SaveConfig(table, id, json);
  }

  // Members are built in this order and destroyed in reverse, so quiet is there for the whole life
  // of files.
  Lines quiet;
  TestStore files;
};

TEST_F(ModelsTest, TheShippedRowsReachTheirModels) {
  TestGame game;
  // These counts are those of the shipped rows, so adding or removing a row there means changing
  // the number here.
  EXPECT_EQ(game.Get<VELAConfigModel>()->GetBindings().size(), 8u);
  EXPECT_EQ(game.Get<AchievementsConfigModel>()->GetAllConfigs().size(), 18u);
  EXPECT_EQ(game.Get<AchievementsConfigModel>()->GetAchievementId("achievement_nail_freak_iii"),
            "achievement_nail_freak_iii");
  EXPECT_EQ(game.Get<LeaderboardConfigModel>()->GetLeaderboardId("leaderboard_fame_factor"), "leaderboard_fame_factor");
  EXPECT_EQ(game.Get<RewardStateModel>()->NextReward("gifts")->id, "gift_1");
  // The getters fall back to the given default when they have no value of the asked type, so
  // getting -7 or "?" back means that the row was not readable. A shipped row with just that value
  // would fail too, and rows of other types pass unchecked.
  for (const auto& row : game.Get<GeneralParameterConfigModel>()->GetAllConfigs()) {
    const auto parameters = game.Get<GeneralParameterConfigModel>();
    if (row->type == "int") EXPECT_NE(parameters->GetInt(row->id, -7), -7) << row->id;
    if (row->type == "float") EXPECT_NE(parameters->GetFloat(row->id, -7), -7) << row->id;
    if (row->type == "string") EXPECT_NE(parameters->GetString(row->id, "?"), "?") << row->id;
  }
}

// Rank prizes come in rising order and progression prizes in falling order, whatever the order in
// the row: 3, 1 becomes 1, 3 and 10, 30, 20 becomes 30, 20, 10. An unknown event gives an empty
// list and no exception.
TEST_F(ModelsTest, EventsListTheirPrizesAndUnknownIdsHaveNone) {
  AddConfig("event_config", "gala",
            R"({"id":"gala","startTime":"05/01/2026 10:00:00","rankPrizes":[{"value":3},{"value":1}],)"
            R"("progressionPrizes":[{"value":10},{"value":30},{"value":20}]})");
  TestGame game;
  const auto events = game.Get<EventConfigModel>();
  const auto values = [](const std::vector<EventPrizeData>& prizes) {
    std::string text;
    for (const EventPrizeData& prize : prizes) text += std::to_string(prize.value) + " ";
    return text;
  };
  EXPECT_EQ(values(events->GetRankPrizes("gala")), "1 3 ");
  EXPECT_EQ(values(events->GetProgressionPrizes("gala")), "30 20 10 ");
  EXPECT_EQ(values(events->GetRankPrizes("no such event")), "");
  EXPECT_EQ(values(events->GetProgressionPrizes("no such event")), "");
  EXPECT_FALSE(game.Get<ItemConfigModel>()->GetAsset("no such item", "icon"));
}

std::string JsonOf(const DataRef& value) {
  std::string text;
  value->Save(text);
  return text;
}

// The text survives the way through the record and back; what the text lacks, or has no value for, keeps its default.
template <class Model>
void ExpectRoundTrip(const std::string& json) {
  // The temporary game ends with this statement, and the name outlives it as a string of its own.
  const std::string name = TestGame().Get<Model>()->GetState()->GetStateName();
  SCOPED_TRACE(name);
  // One whole pass: the text goes in as a synced record, a new game loads it and saves it
  // unchanged, and the stored column is read back. The query's result ends with a line break,
  // hence the "\n" in the comparisons.
  const auto savedFrom = [&](const std::string& text) {
    EXPECT_TRUE(TestStore::Start()->SyncState(name, text));
    TestGame next;
    EXPECT_TRUE(next.Get<Model>()->Save());
    return TestStore::Query(Engine::TheDevice().dataFolder + "/DB/game.db",
                            "SELECT state_data FROM state WHERE state_id = '" + name + "'", 1);
  };
  EXPECT_EQ(savedFrom(""), savedFrom("{}"));
  std::string unknown;  // in each record, also in those within lists
  // Puts an extra member before every closing brace, so {"a":1} becomes
  // {"a":1,"unknown":{"a":[1]}}. This needs samples without empty objects, where the comma would
  // come first, and without braces inside texts. The models have to keep what they do not know and
  // write it after their own members.
  for (const char letter : json) unknown += letter == '}' ? R"(,"unknown":{"a":[1]}})" : std::string(1, letter);
  EXPECT_EQ(savedFrom(unknown), unknown + "\n");

  // Nulls beside values, which have to come back all the same.
  const auto fields = DataElement::Parse(json)->GetDataPairs();
  // The first pass keeps fields 0, 2, 4 and sets the others to null, the second does the reverse,
  // so each field is once a value and once a null. A sample with a single field has nothing to
  // compare in the second pass.
  for (const std::size_t first : {0, 1}) {
    std::string text = "{";
    for (std::size_t i = 0; i < fields.size(); ++i)
      text += (i > 0 ? ",\"" : "\"") + fields[i].first + "\":" + (i % 2 == first ? JsonOf(fields[i].second) : "null");
    // Just the fields that had a value are compared here, one by one, because the nulls come back
    // as whatever the model's defaults are.
    const DataRef saved = DataElement::Parse(savedFrom(text + "}"));
    for (std::size_t i = first; i < fields.size(); i += 2)
      EXPECT_EQ(JsonOf(saved[fields[i].first]), JsonOf(fields[i].second)) << text;
  }
  // The comparison is literal, so a sample must have its members in the order in which the model
  // writes them, and its numbers and dates in the same form.
  EXPECT_EQ(savedFrom(json), json + "\n");
}

TEST_F(ModelsTest, EveryRecordIsTheSameAfterARestart) {
  ExpectRoundTrip<CurrencyStateModel>(R"({"currencies":[{"type":0,"key":"soft","value":-5}]})");
  ExpectRoundTrip<InventoryStateModel>(
      R"({"items":[{"itemConfigId":"a","quantity":2,"category":"c","inUse":true,"properties":[{"id":"p","type":3,"value":"1"}]}]})");
  ExpectRoundTrip<ProgressStateModel>(
      R"({"maxLevel":1,"xp":2,"topScore":3,"rankIndex":4,"progress":[{"type":2,"key":"k","value":5}]})");
  ExpectRoundTrip<EnergyStateModel>(R"({"lastChargeTime":"05/01/2026 10:00:00"})");
  ExpectRoundTrip<RewardStateModel>(
      R"({"rewards":[{"rewardItemConfigId":"a","rewardConfigId":"b","rewardDate":"2015-01-01T00:00:00Z"}]})");
  // The name has an accent and escaped quotes, which must come back with the same bytes and the
  // same escapes.
  ExpectRoundTrip<SocialStateModel>(
      R"({"playerId":"1","playerName":"Zoé \"Z\"","facebookId":"2","facebookName":"3","gameCenterId":"4","googlePlayId":"5","email":"6","profileImage":{"id":"7","assetType":0,"value":"8"},"properties":[]})");
  // The id 5000000000 does not fit into 32 bits, so a narrower field would show here.
  ExpectRoundTrip<TeamStateModel>(
      R"({"teamInfo":{"id":"1","name":"2","fansCount":3,"countryId":"4","assets":[]},"id":5000000000,"score":6,"fansCount":7,"playerName":"8","playerImage":"9"})");
  ExpectRoundTrip<SettingsStateModel>(
      R"({"sound":false,"music":true,"vibration":false,"language":"de","properties":[]})");
  ExpectRoundTrip<RateUsStateModel>(
      R"({"satisfactionPoints":1,"neverShow":true,"lastDisplayed":"01/01/0001 00:00:00","lastUpdateVersion":"1.0"})");
  ExpectRoundTrip<MatchStateModel>(R"({"playersMatchData":[],"levelMatchData":{"levelConfigId":"7","seed":42}})");
}

TEST_F(ModelsTest, ServerRowsReachRunningModelsBeforeTheDispatchReturns) {
  TestGame game;
  const auto settings = game.Get<SettingsStateModel>();
  const auto team = game.Get<TeamStateModel>();
  const auto events = game.Get<EventStateModel>();
  const auto parameters = game.Get<GeneralParameterConfigModel>();

  game.store->SyncState("settingsState", R"({"language":"de"})");
  // The signal names the records to load again. The new settings are already in the store, but a
  // dispatch for teamState alone leaves the running model with its old language.
  game.Get<SyncStatesSignal>()->Dispatch({"teamState"});
  EXPECT_EQ(settings->Language(), "");
  game.Get<SyncStatesSignal>()->Dispatch({"teamState", "settingsState"});
  EXPECT_EQ(settings->Language(), "de");

  // A record that cannot be read leaves the good one, and rows without an id leave the others.
  game.store->SyncState("settingsState", R"(["de"])");
  game.Get<SyncStatesSignal>()->Dispatch({"settingsState"});
  EXPECT_EQ(settings->Language(), "de");
  // The text serves as the row's key too, which keeps the four rows apart. Those with a list as id
  // and with no JSON are left out, so a and b remain, and of these b is concluded.
  for (const char* row : {R"({"id":"a","score":3})", R"({"id":[]})", "no JSON", R"({"id":"b","isConcluded":true})"})
    game.store->SaveSharedState("event_state", row, row);
  game.Get<SyncSharedStateSignal>()->Dispatch({"event_state"});
  EXPECT_EQ(events->GetAllSharedState().size(), 2u);
  EXPECT_EQ(events->GetUnConcludedEvents().size(), 1u);
  EXPECT_EQ(events->GetEventScore("a"), 3);

  // The row that holds a list is passed over without stopping the one after it. " 7 " is read as 7
  // despite its blanks, while asking for a float from this int row gives the default 1. GetConfig
  // has no default to give and throws for an unknown id.
  game.store->SaveConfig("general_parameter_config", "bad", "[]");
  game.store->SaveConfig("general_parameter_config", "New", R"({"id":"New","type":"int","value":" 7 "})");
  game.Get<SyncConfigsSignal>()->Dispatch({"general_parameter_config"});
  EXPECT_EQ(parameters->GetInt("New", 1), 7);
  EXPECT_EQ(parameters->GetFloat("New", 1), 1);
  EXPECT_THROW(parameters->GetConfig("no"), std::exception);
}

// A model that works on something it has built out of its record, and writes that back.
struct Wardrobe : StateModel<SettingsStateData> {
  // Built from the record, so it has to be made anew whenever the record is loaded again.
  std::vector<std::string> worn;
  // Assigns and does not append, since this runs again after a sync. It also leaves one entry at
  // least, which front() in PutOn relies on.
  void OnLoaded() override { worn = {_data->language}; }
  // Writes the first entry back into the record. If worn still came from before a sync, this would
  // overwrite what the server sent.
  void PutOn(const std::string& dress) {
    worn.push_back(dress);
    _data->language = worn.front() + "+" + dress;
    Save();
  }
};

TEST_F(ModelsTest, WhatAModelBuildsOutOfItsRecordFollowsASync) {
  TestGame game;
  // Made before the sync, so the model first works with an empty language. A list left over from
  // then would give "+hat" instead of "red+hat".
  const auto wardrobe = game.context.Make<Wardrobe>();
  game.store->SyncState("settingsState", R"({"language":"red"})");
  game.Get<SyncStatesSignal>()->Dispatch({"settingsState"});
  wardrobe->PutOn("hat");
  EXPECT_EQ(game.store->LoadState<SettingsStateData>()->language, "red+hat");
}

TEST_F(ModelsTest, CurrenciesAreEarnedAndSpent) {
  {
    TestGame game;
    const auto currencies = game.Get<CurrencyStateModel>();
    int shown = 0;
    // The listener asks the model for the amount, so the new amount must be in place before the
    // signal goes out.
    game.Get<UpdateCurrencySignal>()->Add(&game.world.GetScenes(), [&](const Engine::Ref<CurrencyStateData>&) {
      shown = currencies->GetCurrencyAmount("soft");
    });
    EXPECT_FALSE(currencies->SufficientCurrency(CurrenciesType::soft, 1));
    EXPECT_TRUE(currencies->IncreaseCurrency(CurrenciesType::soft, 5));
    EXPECT_TRUE(currencies->DecreaseCurrency("soft", 10));  // saved, but nothing was taken
    EXPECT_EQ(currencies->GetCurrencyAmount("soft"), 5);
    // 5 + INT32_MAX would overflow an int; the amount stops at INT32_MAX instead.
    currencies->IncreaseCurrency("soft", INT32_MAX);
    EXPECT_EQ(currencies->GetCurrencyAmount("soft"), INT32_MAX);
    EXPECT_EQ(shown, INT32_MAX);
    currencies->DecreaseCurrency("soft", INT32_MAX - 3);
    EXPECT_EQ(shown, 3);
  }
  // The block above has ended its game, so this one can know the 3 from the store alone.
  EXPECT_EQ(TestGame().Get<CurrencyStateModel>()->GetCurrencyAmount("soft"), 3);
}

TEST_F(ModelsTest, TheStoreSellsItemsPacksAndUpgrades) {
  const std::string soft10 = R"("costs":[{"type":0,"key":"soft","value":10}])";
  for (const std::string id : {"hat", "s1", "s2"})
    AddConfig("item_config", id, "{\"id\":\"" + id + "\"," + soft10 + "}");
  // The shoe has no normal cost, so AutoDetect is left with the alternative of 5 hard, of which
  // the player has none.
  AddConfig("item_config", "shoe", R"({"id":"shoe","alternativeCosts":[{"type":0,"key":"hard","value":5}]})");
  AddConfig("item_config", "vip",
            R"({"id":"vip","restrictions":[{"type":2,"key":"maxLevel","value":3}],)" + soft10 + "}");
  AddConfig("item_config", "gold", R"({"id":"gold","itemType":1,"itemTypeKey":"hard","quantity":50})");
  AddConfig("item_config", "price", R"({"id":"price","itemType":3,)" + soft10 + "}");
  // The hat and the price both carry a cost of 10, yet the pack takes 10 once: the amount goes
  // from 40 to 30.
  AddConfig("item_group_config", "pack", R"({"id":"pack","items":["hat","price","gold"]})");
  AddConfig("item_group_config", "empty", R"({"id":"empty"})");
  AddConfig("item_group_config", "chain", R"({"id":"chain","type":1,"items":["s1","s2"]})");

  TestGame game;
  const auto store = game.Get<IStoreManager>();
  const auto currencies = game.Get<CurrencyStateModel>();
  const auto inventory = game.Get<InventoryStateModel>();
  std::string collected;
  // Notes what a purchase hands out as key and value, and puts items, but not currencies, into the
  // inventory. The store leaves that to its listeners here.
  game.Get<CollectGameElementsSignal>()->Add(&*store.As<StoreManager>(), [&](const std::vector<GameElementData>& all) {
    for (const GameElementData& element : all) {
      collected += element.key + std::to_string(element.value) + " ";
      if (element.type == GameElementType::Item) inventory->IncreaseQuantity(element);
    }
  });
  // Gives the result code, the collected elements and the soft currency left, such as "Success
  // hat1 40". The result is read right after Then, and the callback refers to this local string,
  // so the purchase must be settled by the time it gets here.
  const auto outcome = [&](const IStoreManager::Purchase& purchase) {
    std::string result;
    purchase->Then(&*store.As<StoreManager>(),
                   [&](const BuyItemResult& bought) { result = Engine::NameOf(bought.resultCode); });
    // The exchange empties the collected text, so that the next purchase shows only its own
    // elements.
    return result + " " + std::exchange(collected, "") + std::to_string(currencies->GetCurrencyAmount("soft"));
  };
  const auto buy = [&](const char* item) { return outcome(store->BuyItem(item, CurrencyType::AutoDetect)); };
  const auto buyGroup = [&](const char* group) { return outcome(store->BuyItemGroup(group)); };

  currencies->IncreaseCurrency("soft", 9);
  EXPECT_EQ(buy("hat"), "InsufficientCurrency 9");
  EXPECT_FALSE(store->AnyItemAvailableToBuy(CurrencyType::AutoDetect));
  // 9 + 41 = 50, of which the hat takes 10.
  currencies->IncreaseCurrency("soft", 41);
  EXPECT_TRUE(store->AnyItemAvailableToBuy(CurrencyType::AutoDetect));
  EXPECT_EQ(buy("hat"), "Success hat1 40");
  EXPECT_EQ(buy("shoe"), "InsufficientCurrency 40");
  EXPECT_EQ(buy("vip"), "RestrictionsNotMet 40");
  // The gold has no cost and cannot be bought by itself, although the pack below hands it out as
  // hard50.
  EXPECT_EQ(buy("gold"), "Error 40");
  EXPECT_EQ(buy("no such item"), "Error 40");
  EXPECT_EQ(buyGroup("pack"), "Success soft0 hat1 hard50 30");
  EXPECT_EQ(buyGroup("empty"), "Error 30");
  EXPECT_EQ(buyGroup("no such group"), "Error 30");
  // A chain sells one item at a time in its order: "s11" is one s1, "s21" one s2. The later item
  // takes over the use from the earlier one, and with nothing left to sell the purchase fails and
  // the 10 stays.
  EXPECT_EQ(buyGroup("chain"), "Success s11 20");
  EXPECT_EQ(buyGroup("chain"), "Success s21 10");
  EXPECT_FALSE(inventory->ItemInUse("s1"));
  EXPECT_TRUE(inventory->ItemInUse("s2"));
  EXPECT_EQ(buyGroup("chain"), "Error 10");
  EXPECT_FALSE(inventory->IncreaseQuantity("no such item", 1));
  // Hat, s1 and s2: the second hat adds to the quantity of the first, and the unknown item was not
  // taken in.
  EXPECT_EQ(inventory->ItemsCount(), 3);
}

TEST_F(ModelsTest, ProgressOnlyGoesUp) {
  TestGame game;  // ranks are reached with more than 0, 100, 300 and 1000
  const auto progress = game.Get<ProgressStateModel>();
  std::vector<int> ranks;
  game.Get<RankUpSignal>()->Add(&*progress, [&](int rank) { ranks.push_back(rank); });
  // 100 is not more than 100, so this reaches rank 1. The next 500 make 600, which passes two
  // limits at once but sends one signal, for rank 3. The negative amount neither lowers the rank
  // nor sends a signal.
  progress->IncreaseXp(100);
  progress->IncreaseXp(500);
  progress->IncreaseXp(-550);
  EXPECT_EQ(ranks, (std::vector<int>{1, 3}));
  EXPECT_EQ(progress->GetRank(), 3);
  // The reports return true for a new best, so the same level or score a second time gives false.
  EXPECT_TRUE(progress->ReportLevel(4));
  EXPECT_FALSE(progress->ReportLevel(4));
  EXPECT_TRUE(progress->ReportScore(10, false));
  EXPECT_FALSE(progress->ReportScore(10, true));

  progress->IncreaseProgress("balls", 2);
  // A restriction is met from the exact value on: a top score of 10 is enough for 10. Progress
  // that was never recorded does not meet even a 0, and an item is not met by progress of the same
  // name.
  const struct {
    GameElementData restriction;
    bool met;
  } cases[] = {{GameElementData::CreateState(ProgressType::topScore, 10), true},
               {GameElementData::CreateState(ProgressType::maxLevel, 5), false},
               {GameElementData::CreateState("balls", 2), true},
               {GameElementData::CreateState("none", 0), false},
               {GameElementData::CreateItem("balls", 1), false}};
  for (const auto& [restriction, met] : cases)
    EXPECT_EQ(progress->VerifyRestriction(restriction), met) << restriction.ToString();
}

TEST_F(ModelsTest, AMatchEndsInTheLevelsBestResult) {
  {
    TestGame game;
    const auto match = game.Get<MatchStateModel>();
    const auto levels = game.Get<LevelStateModel>();
    // Without a match this must do nothing; an upload here would also spoil the count of three
    // below.
    match->EndMatch(MatchStatus::Won);  // none has begun
    EXPECT_EQ(game.outside->uploads, 0);

    match->SetLeadingProgressType("stars");
    // Plays and wins level 7 once, and returns the score that the level keeps, which need not be
    // the score of this match.
    const auto play = [&](int stars, int score) {
      match->StartMatchInLevelWithSeed(42, "7");
      match->IncreaseScore(score);
      match->IncreaseProgress("stars", stars);
      match->IncreaseCurrencyEarned(CurrenciesType::soft, 3);
      match->EndMatch(MatchStatus::Won);
      return levels->GetLevel("7")->score;
    };
    EXPECT_EQ(play(2, 50), 50);
    EXPECT_EQ(game.outside->told, "7 won firstTime firstWin 50");
    // Stars lead, so they are compared before the score. With 2 stars again the lower 40 does not
    // replace 50, but 3 stars do, even with a score of 30.
    EXPECT_EQ(play(2, 40), 50);
    EXPECT_EQ(play(3, 30), 30);
    EXPECT_EQ(game.outside->told, "7 won 30");
    // One upload for each match that was ended, also for the second, which improved nothing.
    EXPECT_EQ(game.outside->uploads, 3);
    EXPECT_EQ(game.Get<CurrencyStateModel>()->GetCurrencyAmount("soft"), 9);

    std::vector<int> drawn[2];
    // Starting again with the same seed must give the same 50 numbers. The fixed seed also keeps
    // the checks of the range repeatable; they ask for the lower bound 0 and leave open whether 10
    // itself can be drawn.
    for (std::vector<int>& numbers : drawn) {
      match->StartMatchWithSeed(42);
      for (int i = 0; i < 50; ++i) numbers.push_back(match->GetRandValue(0, 10));
    }
    EXPECT_EQ(drawn[0], drawn[1]);
    EXPECT_EQ(*std::ranges::min_element(drawn[0]), 0);
    EXPECT_GE(*std::ranges::max_element(drawn[0]), 9);
  }
  TestGame next;
  EXPECT_EQ(next.Get<LevelStateModel>()->GetLevelProgress("7", "stars").value, 3);
  // The level's id "7" counts as the number of the level reached.
  EXPECT_EQ(next.Get<ProgressStateModel>()->GetMaxLevel(), 7);
  // The two matches that were started for their numbers have not been ended, and the record still
  // holds the 30 of the last one played.
  EXPECT_EQ(next.Get<MatchStateModel>()->Player()->score, 30);
}

TEST_F(ModelsTest, RewardsComeInTheirTurn) {
  AddConfig("reward_config", "advent", R"({"id":"advent","delayType":1,"delays":[1]})");
  // Seven items from A with index 0 to G with index 6.
  for (int i = 0; i < 7; ++i) {
    const std::string id(1, static_cast<char>('A' + i));
    AddConfig("reward_item_config", id,
              R"({"rewardConfigId":"advent","index":)" + std::to_string(i) + ",\"id\":\"" + id + "\"}");
  }
  TestGame game;
  const auto rewards = game.Get<RewardStateModel>();
  const auto time = game.Get<ServerTime>();

  time->Set("2026-05-01T12:00:00Z");
  EXPECT_EQ(rewards->NextReward("advent")->id, "A");
  // Claiming B out of turn moves the turn on from B, so C follows and not the A that was left out.
  rewards->ClaimReward("advent", "B");
  EXPECT_EQ(rewards->NextReward("advent")->id, "C");  // on the same day
  time->Set("2026-05-05T12:00:00Z");
  EXPECT_EQ(rewards->NextReward("advent")->id, "E");
  // After nineteen days the seven items are used up, and the turn begins again at A.
  time->Set("2026-05-20T12:00:00Z");
  EXPECT_EQ(rewards->NextReward("advent")->id, "A");

  // The skipped hour is added to the set time, so the claim at 12:00 is dated 13:00.
  time->SetSkipTimeForDebug(Engine::TimeSpan::FromHours(1));
  rewards->ClaimReward("gifts", "gift_5");
  EXPECT_EQ(rewards->GetLastRewardedDate("gifts"), "2026-05-20T13:00:00Z");
  EXPECT_EQ(rewards->NextReward("gifts")->id, "gift_1");
  rewards->ClaimReward("gifts", "gift_1");
  rewards->ClaimReward("gifts", "gift_5");
  // Three claims leave one entry: after gift_5 the turn begins again at gift_1, and the history
  // does not grow from round to round.
  EXPECT_EQ(rewards->GetRewardHistory("gifts").size(), 1u);
  EXPECT_EQ(rewards->GetRewardHistory("advent").size(), 1u);
  EXPECT_FALSE(rewards->NextReward("no such reward"));
}

TEST_F(ModelsTest, FriendsAreBeatenAndSendRequests) {
  // The request further down names this id as its receiver.
  QOPreferences::SetValue("playerId", "me");
  TestGame game;
  const auto friends = game.Get<RelationshipStateModel>();
  const auto requests = game.Get<RequestStateModel>();
  const auto progress = game.Get<ProgressStateModel>();
  EXPECT_FALSE(friends->GetNextFriendByScore());
  // The digits after the letter are the friend's top score, so a50 has 50.
  for (const std::string row : {"a50", "b80", "c80", "d120"})
    game.store->SaveSharedState("relationship_state", row,
                                "{\"id\":\"" + row + "\",\"socialNetworks\":[{\"type\":1,\"id\":\"net-" + row +
                                    "\"}],\"progress\":{\"topScore\":" + row.substr(1) + "}}");
  game.Get<SyncSharedStateSignal>()->Dispatch({"relationship_state"});
  progress->ReportScore(80, false);
  // A friend with the same score is not beaten yet. Of b80 and c80, which are level with the
  // player's 80, the second one is given.
  EXPECT_EQ(friends->GetNextFriendByScore()->id, "c80");
  progress->ReportScore(200, false);
  // With every friend beaten the best one is returned, not null.
  EXPECT_EQ(friends->GetNextFriendByScore()->id, "d120");

  requests->CreateAppRequest(std::vector<std::string>(100, "b80"), RequestType::gift);  // all within one second
  // The same receiver a hundred times in one second must still give a hundred rows, so neither the
  // receiver nor the time is enough to tell requests apart.
  EXPECT_EQ(requests->GetAllSharedState().size(), 100u);
  // The first 41 characters cover the title, the message and one receiver, who is addressed by the
  // id in the social network and not by the friend's own id.
  EXPECT_EQ(game.outside->told.substr(0, 41), "Send gift: Send gift to friends! net-b80 ");
  // Requests that the player has sent do not count as new ones.
  EXPECT_FALSE(requests->HasNewRequests());

  const auto time = game.Get<ServerTime>();
  std::size_t received = 0;
  game.Get<RequestReceivedSignal>()->Add(&*requests, [&](const auto& rows) { received = rows.size(); });
  // The time is set before the row is written, because the row takes its createDate from this
  // clock.
  time->Set("2026-05-01T12:00:00Z");
  game.store->SaveSharedState(
      "request_state", "r",
      R"({"id":"r","sender":"b80","receiver":"me","createDate":")" + time->GetLocalTime().ToText() + "\"}");
  game.Get<SyncSharedStateSignal>()->Dispatch({"request_state"});
  EXPECT_EQ(received, 1u);
  // 47 hours after its creation the request still holds, and after 49 hours it has expired, so the
  // limit lies between the two.
  time->Set("2026-05-03T11:00:00Z");
  EXPECT_FALSE(requests->HasRequestExpired("r"));
  time->Set("2026-05-03T13:00:00Z");
  EXPECT_TRUE(requests->HasRequestExpired("r"));
  EXPECT_EQ(requests->GetStatus("r"), RequestStatus::Expired);
  // An unknown request counts as expired, and changing its status reports false.
  EXPECT_EQ(requests->GetStatus("no such request"), RequestStatus::Expired);
  EXPECT_FALSE(requests->UpdateAppRequestStatus("no such request", RequestStatus::Claimed));
}

}  // namespace
