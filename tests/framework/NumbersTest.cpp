// Counts between limits, the levels they stand for, and timers.

#include <gtest/gtest.h>

#include "engine/values/Json.h"
#include "framework/numbers/ZunaNumericalLevelData.h"
#include "framework/numbers/ZunaNumericalStateModel.h"
#include "framework/numbers/ZunaTimerData.h"

using namespace Brisel;
using Engine::TimeSpan;

namespace {

// Checks the number classes by themselves, with no game started: a currency held between limits
// with totals of what came and went, tables that turn a value into a level and the progress within
// it, and a timer that reads the wall clock. Currencies and timers are also sent through JSON and
// back, to see what survives. The wall clock is shared with other tests, so the timer test hands
// it back at its end.
TEST(Numbers, CurrencyCountsWhatReallyMoved) {
  ZunaCurrencyData gold;
  EXPECT_FALSE(gold.Increase(5)) << "it has no limits yet";
  gold.Init(90, 0, 100);
  for (const int nothing : {0, -5}) {
    EXPECT_FALSE(gold.Increase(nothing));
    EXPECT_FALSE(gold.Decrease(nothing));
  }
  // Of the 30 only 10 fit between 90 and 100, and 10 is what TotalIncome counts. At the limit
  // nothing moves, so the next call answers false.
  EXPECT_TRUE(gold.Increase(30));
  EXPECT_FALSE(gold.Increase(1));
  EXPECT_EQ(gold.TotalIncome(), 10);
  EXPECT_TRUE(gold.Decrease(500));
  EXPECT_EQ(gold.Value(), 0);
  EXPECT_EQ(gold.TotalSpending(), 100);

  gold.SetIsInfinity(true);
  gold.SetIsInfinity(false);  // there is no way back
  // Without limits both calls count in full: income goes from 10 to 17, spending from 100 to 107.
  EXPECT_TRUE(gold.Increase(7));
  EXPECT_TRUE(gold.Decrease(7));
  EXPECT_TRUE(gold.IsInfinity());
  EXPECT_EQ(gold.TotalIncome(), 17);

  ZunaCurrencyStateData record, read;
  record.dataDic["gold"] = gold;
  const auto clone = record.Clone();
  EXPECT_EQ(clone->dataDic["gold"].TotalIncome(), 17);
  EXPECT_EQ(clone->dataDic["gold"].Max(), 0) << "its limits come with Init";
  EXPECT_EQ(record.ToLogString(), "zunaCurrencyState: data cout [1]");
  // Infinity has no field of its own here. It is written as the largest int in Value, and that
  // makes the record infinite again when read.
  EXPECT_EQ(Engine::ToJson(record),
            R"({"dataDic":{"gold":{"Value":2147483647,"Min":0,"Max":100,"TotalSpending":107,"TotalIncome":17}}})");
  Engine::FromJson(Engine::ToJson(record), read);
  EXPECT_TRUE(read.dataDic["gold"].IsInfinity());
}

TEST(Numbers, FindTheirLevel) {
  // The arguments are the interval, the starting value, whether the value rises, and the first and
  // last level. In down, 250 is two whole intervals above 0, so level 10 becomes 8, with half of
  // the next interval done.
  const ZunaNumericalLevelFixedIntervalConfigData up(100, 0, true, 1, 10), down(100, 0, true, 10, 1),
      falling(100, 1000, false, 1, 5);
  // The list holds the width of each level: level 1 ends at 10, level 2 at 30, level 3 at 60.
  // After that the last width repeats, so 95 lies 5 into level 5, which begins at 90.
  const ZunaNumericalLevelNonFixedIntervalConfigData listed({10, 20, 30}, 0, true, 1, 6),
      fallingList({10, 20}, 100, false, 1, 4), empty({}, 0, true, 1, 4);
  struct Case {
    const ZunaNumericalLevelConfigData& levels;
    int value, level;
    float progress;
  };
  const Case cases[] = {
      {up, 0, 1, 0},
      {up, 99, 1, 0.99f},
      {up, 100, 2, 0},
      {up, -50, 1, 0},
      {up, 250, 3, 0.5f},
      {up, 5000, 10, 1},
      {down, 250, 8, 0.5f},
      {falling, 950, 1, 0.5f},
      {falling, 900, 2, 0},
      {listed, 9, 1, 0.9f},
      {listed, 10, 2, 0},
      {listed, 59, 3, 29 / 30.f},
      {listed, 60, 4, 0},
      {listed, 95, 5, 5 / 30.f},
      {listed, -1, 1, 0},
      {fallingList, 65, 3, 0.25f},
      {fallingList, 45, 4, 0.25f},
  };
  for (const Case& each : cases) {
    int level = 0;
    EXPECT_FLOAT_EQ(each.levels.GetLevelProgress(each.value, level), each.progress) << each.value;
    EXPECT_EQ(level, each.level) << each.value;
  }
  EXPECT_EQ(empty.GetLevelByValue(77), 1);
  EXPECT_EQ(empty.GetLevelData(3), (Quillo::Pair<int, int>{0, 0}));
  EXPECT_FALSE(up.LevelIsFull(999));
  EXPECT_TRUE(up.LevelIsFull(1000));
  EXPECT_TRUE(up.LevelIsEmpty(-1));
  EXPECT_FALSE(up.LevelIsEmpty(0));

  ZunaNumericalLevelData points(90, std::make_shared<ZunaNumericalLevelFixedIntervalConfigData>(100, 0, true, 1, 10));
  EXPECT_EQ(points.CurrLevel(), 1);
  points.Increase(60);
  EXPECT_EQ(points.CurrLevel(), 2);
  EXPECT_FLOAT_EQ(points.CurrLevelProgress(), 0.5f);
}

TEST(Numbers, TimersGoOnWithThePlayersClock) {
  // It is static because the clock is a lambda without captures.
  static Engine::DateTime now(2026, 5, 1, 12, 0, 0, Engine::TimeKind::Utc);
  Engine::SetWallClock([] { return now; });
  ZunaTimerData timer(TimeSpan::FromSeconds(60), "Your cake is ready");
  EXPECT_TRUE(timer.IsTargetReached()) << "it does not run";
  timer.StartTimer();
  EXPECT_FALSE(timer.IsTargetReached());
  timer.ChangeInterval(TimeSpan::FromSeconds(30), true);
  now += TimeSpan::FromSeconds(30);
  EXPECT_TRUE(timer.IsTargetReached());
  EXPECT_TRUE(timer.IsTiming()) << "until its owner finishes it";
  timer.FinishTimer();

  timer.SetIntervalString("-2");
  EXPECT_EQ(timer.IntervalTime(), TimeSpan(-2, 0, 0, 0));
  timer.SetIntervalString("1.02:03:04");
  // A text that is no time leaves the interval as it was.
  timer.SetIntervalString("soon");
  ZunaTimerData read;
  Engine::FromJson(Engine::ToJson(timer), read);
  EXPECT_EQ(read.IntervalTime(), TimeSpan(1, 2, 3, 4));
  EXPECT_EQ(read.TargetTime(), timer.TargetTime());
  EXPECT_EQ(read.FinishCount(), 1);
  EXPECT_EQ(read.Clone().FinishCount(), 0);
  Engine::SetWallClock(nullptr);
}

}  // namespace
