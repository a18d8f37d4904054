// What comes with time: rewards by their schemes, mystery boxes, and energy.

#include <gtest/gtest.h>

#include "data/models/CurrencyStateModel.h"
#include "data/models/InventoryStateModel.h"
#include "data/models/ItemConfigModel.h"
#include "engine/values/Random.h"
#include "services/CollectGameElementsCommand.h"
#include "services/live/EnergySystemService.h"
#include "services/live/MysteryBoxCommands.h"
#include "services/live/RewardService.h"
#include "tests/data/TestGame.h"
#include "tests/engine/TimeZone.h"

using namespace Quillo;

namespace {

// Runs rewards, mystery boxes and energy on a real test store, with a clock that the tests set by
// hand. A test first saves schemes and items as configuration, then builds a RewardGame, which
// binds the services and commands, and claims through a service or a signal. What was given is
// compared with what the player holds, so a reward that is only reported would be noticed. Several
// games built one after the other share the same files and act as separate launches.
struct RewardGame : TestGame {
  RewardGame() {
    context.BindShared<RewardService, EnergySystemService, EnergyChargeCompleteSignal, EnergyConsumedCompleteSignal,
                       OpenMysteryBoxSignal, MysteryBoxOpenedSignal, DoubleUpMysteryBoxSignal>();
    context.Commands().Bind<CollectGameElementsSignal, CollectGameElementsCommand>();
    context.Commands().Bind<OpenMysteryBoxSignal, CollectMysteryBoxCommand>();
    context.Commands().Bind<DoubleUpMysteryBoxSignal, DoubleUpMysteryBoxCommand>();
  }
  int Held(const KeyName& currency) { return Get<CurrencyStateModel>()->GetCurrencyAmount(currency); }
};

struct RewardTest : testing::Test {
  // The days below are written in UTC and the rewards depend on where a day begins, so the zone of
  // the machine must not matter.
  RewardTest() { LiveIn("UTC"); }
  ~RewardTest() override { LiveIn(nullptr); }

  static void AddScheme(const std::string& id, const std::string& fields) {
    // The fields are pasted behind a comma and must hold at least one entry, without a comma of
    // their own in front.
    TestStore::Start()->SaveConfig("reward_config", id, "{\"id\":\"" + id + "\"," + fields + "}");
  }
  // Items that give so many coins, in this order.
  static void AddItems(const std::string& scheme, const std::vector<int>& coins, const std::string& fields = "") {
    for (std::size_t i = 0; i < coins.size(); ++i) {
      // The number makes the id, so the first item of "chance" is "chance0", a name that a test
      // below relies on. Extra fields are pasted right behind the index and must therefore begin
      // with a comma, unlike those of AddScheme.
      const std::string id = scheme + std::to_string(i);
      TestStore::Start()->SaveConfig(
          "reward_item_config", id,
          "{\"id\":\"" + id + "\",\"rewardConfigId\":\"" + scheme + "\",\"index\":" + std::to_string(i) + fields +
              ",\"rewards\":[{\"key\":\"soft\",\"value\":" + std::to_string(coins[i]) + "}]}");
    }
  }

  Lines quiet;
  TestStore files;
};

TEST_F(RewardTest, DaysPass) {
  // What is not claimed in time is not made up for: in the table below the item with 2 coins is
  // passed over, and so are those with 6 and 7.
  AddScheme("advent", R"("rewardType":0,"delayType":1,"delays":[1])");
  AddItems("advent", {1, 2, 3, 4, 5, 6, 7});
  // A chain counts days and not hours. The 20 coins come only eleven hours after the 10, because a
  // new day has begun, while half an hour later on the same day gives nothing. After 30 it starts
  // again with 10.
  AddScheme("chain", R"("rewardType":1,"delayType":0,"delays":[1])");
  AddItems("chain", {10, 20, 30});
  const struct {
    const char* scheme;
    const char* now;
    int coins;
  } days[] = {
      {"advent", "2026-05-01T05:30:00Z", 1},  // 0 for none
      {"advent", "2026-05-02T05:00:00Z", 0},
      {"advent", "2026-05-03T05:30:00Z", 3},  // the calendar has gone on, and a day begins at six
      {"advent", "2026-05-03T05:31:00Z", 0},
      {"advent", "2026-05-04T08:00:00Z", 4},
      {"advent", "2026-05-06T08:00:00Z", 5},
      {"advent", "2026-05-20T12:00:00Z", 1},  // the next one
      {"chain", "2026-05-01T20:00:00Z", 10},
      {"chain", "2026-05-01T20:30:00Z", 0},
      {"chain", "2026-05-02T07:00:00Z", 20},
      {"chain", "2026-05-03T23:00:00Z", 30},
      {"chain", "2026-05-04T07:00:00Z", 10},
      {"chain", "2026-05-05T07:00:00Z", 20},
      {"chain", "2026-05-07T07:00:00Z", 10},  // a day was left out
  };
  int sum = 0;
  for (const auto& day : days) {
    RewardGame game;  // each time the game is started anew
    game.Get<ServerTime>()->Set(day.now);
    const auto given = game.Get<RewardService>()->CollectReward(day.scheme);
    EXPECT_EQ(given.empty() ? 0 : given[0].value, day.coins) << day.scheme << " " << day.now;
    sum += day.coins;
    // Both schemes pay in the same currency, so the sum runs on from one to the other: 14 coins
    // from the calendar, then 24 after the first link of the chain. Each game is new, so this also
    // shows that the balance was saved, and that a claim with no reward added nothing.
    EXPECT_EQ(game.Held("soft"), sum);
  }
}

TEST_F(RewardTest, FactorsMultiplyOneRewardOrAll) {
  const std::string both = R"(,"allowRVFactor":true,"allowSocialFactor":true)";
  // Nothing has to be waited for with this delay type: the claims below follow each other while
  // the clock stands still.
  const std::string factors = R"("rewardType":2,"delayType":3,"rvFactor":2.5,"socialFactor":1.5)";
  AddScheme("one", factors);
  AddItems("one", {1, 3}, both);
  AddScheme("two", factors + R"(,"doubleFactor":true)");
  AddItems("two", {5, 5}, both);
  RewardGame game;
  const auto rewards = game.Get<RewardService>();
  // If nothing is given, at() throws and the test fails, where an index would read past the end.
  const auto next = [&](const char* scheme) { return rewards->CollectReward(scheme).at(0).value; };
  // The two items of "one" take turns, and a factor is spent by one claim: 1 x 2.5 = 2.5 becomes
  // 2, then 3 stays 3, then 1 x 1.5 = 1.5 becomes 2, then 3 x 2.5 = 7.5 becomes 8.
  rewards->ActivateRVFactor("one");
  EXPECT_EQ(next("one"), 2) << "halves go to the even neighbour";
  EXPECT_EQ(next("one"), 3) << "a video counts once";
  rewards->ActivateSocialFactor("one");
  EXPECT_EQ(next("one"), 2);
  rewards->ActivateRVFactor("one");
  rewards->ActivateRVFactor("two");
  EXPECT_EQ(next("one"), 8);
  EXPECT_EQ(next("two"), 18);
}

TEST_F(RewardTest, ChanceAlwaysGivesSomething) {
  AddScheme("chance", R"("rewardType":3,"delayType":3)");
  AddItems("chance", {7}, R"(,"weight":0)");
  // These two are saved by hand because AddItems makes its own ids and gives one set of fields to
  // all its items.
  for (const auto& [id, weight] : {std::pair("rare", "1"), {"usual", "3"}})
    TestStore::Start()->SaveConfig(
        "reward_item_config", id,
        std::string(R"({"rewardConfigId":"chance","rewards":[{"key":"soft","value":1}],"id":")") + id +
            R"(","weight":)" + weight + "}");
  RewardGame game;
  const auto rewards = game.Get<RewardService>();
  // A fixed seed gives the same draws on each run.
  Engine::Random::Shared().Seed(7);
  std::map<std::string, int> drawn;
  for (int i = 0; i < 200; ++i)
    ++drawn[rewards->CollectRandomReward("chance", rewards->RewardIds("chance"), true).rewardItemId];
  // Only "rare" and "usual" may turn up, since the third item has no weight. With weights of 1 and
  // 3 the rare one is due a quarter of 200 draws, which is 50.
  EXPECT_EQ(drawn.size(), 2u);
  EXPECT_NEAR(drawn["rare"], 50, 25);
  EXPECT_TRUE(rewards->CollectRandomReward("chance", {"chance0"}, true).rewards.empty()) << "it weighs nothing";
  EXPECT_FALSE(rewards->CollectRandomReward("chance", 99).rewards.empty());
}

TEST_F(RewardTest, ABoxStaysUntilItGivesSomething) {
  RewardGame game;
  const auto inventory = game.Get<InventoryStateModel>();
  const Engine::Ref<ItemConfigData> box = game.Get<ItemConfigModel>()->GetItem("surprise_box");
  MysteryBoxData opened;
  // The listener keeps a copy, because the same data is sent back later to double the prize.
  game.Get<MysteryBoxOpenedSignal>()->Add(&*inventory, [&](const MysteryBoxData& data) { opened = data; });
  inventory->IncreaseQuantity(box->id, 2);
  game.Get<OpenMysteryBoxSignal>()->Dispatch(*box);
  ASSERT_EQ(opened.rewards.size(), 1u);
  // This refers into the copy, which the next opened box would overwrite, so it is used only
  // before then.
  const auto& prize = opened.rewards[0];
  EXPECT_EQ(game.Held(prize.key), prize.value);
  game.Get<DoubleUpMysteryBoxSignal>()->Dispatch(opened);
  EXPECT_EQ(game.Held(prize.key), prize.value * 2);
  // Of two boxes one is gone: doubling the prize did not cost the other.
  EXPECT_EQ(inventory->GetQuantity(box->id), 1);

  ItemConfigData other = *box;
  for (const char* scheme : {"no such reward", "gifts", "empty"}) {
    // The copy keeps the id of the real box and changes only the key that names its scheme. If a
    // scheme yields nothing, the box must still be there afterwards.
    other.itemTypeKey = scheme;
    game.Get<OpenMysteryBoxSignal>()->Dispatch(other);
    EXPECT_EQ(inventory->GetQuantity(box->id), 1) << scheme;
  }

  int boxes = 0;
  game.Get<MysteryBoxOpenedSignal>()->Add(&*inventory, [&](const MysteryBoxData&) { ++boxes; });
  game.Get<OpenMysteryBoxSignal>()->Dispatch(*box);
  game.Get<OpenMysteryBoxSignal>()->Dispatch(*box);  // tapped twice
  EXPECT_EQ(boxes, 1) << "she had only one";
}

TEST_F(RewardTest, EnergyComesBack) {
  RewardGame game;
  const auto energy = game.Get<EnergySystemService>();
  const auto time = game.Get<ServerTime>();
  int charges = 0;
  game.Get<EnergyChargeCompleteSignal>()->Add(&*energy, [&] { ++charges; });
  time->Set("2026-05-01T12:00:00Z");
  EXPECT_EQ(energy->EnergyAmount(), 5);
  EXPECT_EQ(charges, 1);
  energy->ConsumeEnergy(4);
  // A demand larger than the stock is refused as a whole, so one unit stays and the table starts
  // from 1.
  energy->ConsumeEnergy(2);  // there is only one

  const struct {
    const char* now;
    const char* left;
    int held;
  } looks[] = {
      {"2026-05-01T12:05:00Z", "0:00", 1}, {"2026-05-01T12:05:01Z", "5:00", 1},  // the first one only starts the clock
      {"2026-05-01T12:06:02Z", "3:59", 1}, {"2026-05-01T12:15:02Z", "5:00", 3},
      {"2026-05-01T12:20:02Z", "0:00", 3}, {"2026-05-01T11:00:00Z", "5:00", 3},  // set back
      {"2026-05-02T11:00:00Z", "5:00", 5}, {"2030-05-02T11:00:00Z", "5:00", 5},
  };
  // One unit takes five minutes and comes only when more than that has passed: at exactly five the
  // rest is 0:00 and the amount is unchanged. Ten minutes and one second bring two units, from 1
  // to 3, and the count starts again at 5:00. A clock set back starts the count afresh and takes
  // nothing away, and waiting fills up to 5 at most.
  for (const auto& look : looks) {
    time->Set(look.now);
    EXPECT_EQ(energy->TimeLeftUntilNextCharge(), look.left) << look.now;
    EXPECT_EQ(energy->EnergyAmount(), look.held) << look.now;
  }
  energy->ConsumeEnergy(1);
  EXPECT_EQ(energy->TimeLeftUntilNextCharge(), "5:00");
  EXPECT_EQ(energy->EnergyAmount(), 4) << "years of waiting do not bring it back at once";
  energy->ChargeEnergy(10, true);
  // A charge given directly may go past the five at which waiting stops: 4 + 10 = 14.
  EXPECT_EQ(energy->EnergyAmount(), 14);
  energy->ConsumeEnergy(10);
  EXPECT_EQ(energy->EnergyAmount(), 4);

  time->Set("2030-05-02T11:01:40Z");
  time->OnGamePausedOrQuit();
  time->Set("2033-01-01T00:00:00Z");  // only the server knows how long the game was away
  // 100 seconds had passed before the pause, and 300 - 100 leaves 3:20. The years after it do not
  // count.
  EXPECT_EQ(energy->TimeLeftUntilNextCharge(), "3:20");
}

}  // namespace
