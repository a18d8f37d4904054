// The game clock over restarts, journeys and a missing server.

#include "engine/device/Preferences.h"
#include "sync/ServerTime.h"
#include "tests/engine/TimeZone.h"
#include "tests/services/StartedGame.h"

using namespace Quillo;
using Engine::DateTime;

namespace {

class GameClock : public StartedGame {
 protected:
  ~GameClock() override { LiveIn(nullptr); }
  void StartIn(const char* zone) {
    LiveIn(zone);
    Start();
    clock = Get<ServerTime>();
  }
  void Seconds(int count) { Frames(30 * count); }

  Engine::Ref<ServerTime> clock;
};

TEST_F(GameClock, GoesOnFromWhereItStoodInAnyTimeZone) {
  StartIn("Asia/Tokyo");
  clock->Set("2015-01-01T12:00:00Z");
  Seconds(90);
  EXPECT_EQ(clock->GetAsServerString(), "2015-01-01T12:01:30Z");
  EXPECT_EQ(clock->ToServerString(clock->GetLocalTime()), "2015-01-01T12:00:00Z");
  EXPECT_EQ(clock->GetLocalTime().Hour(), 21);
  EXPECT_EQ(Count("ServerTime: Init"), 1);
  clock->SetSkipTimeForDebug(Engine::TimeSpan::FromDays(1));
  EXPECT_EQ(clock->GetAsServerString(), "2015-01-02T12:01:30Z");

  Restart();
  EXPECT_EQ(Engine::Preferences::GetText("ServerTime"), "2015-01-01T12:00:00Z");
  EXPECT_EQ(Engine::Preferences::GetInt("ServerTime_TimeDiff"), 90);
  seconds += 3600;  // away
  StartIn("America/New_York");
  EXPECT_EQ(clock->GetAsServerString(), "2015-01-01T12:01:30Z");
  EXPECT_EQ(clock->GetLocalTime().Hour(), 7);
}

TEST_F(GameClock, CountsFromTheFirstYearWithoutAServer) {
  for (const char* zone : {"Asia/Tokyo", "America/New_York"}) {
    Engine::Preferences::DeleteAll();
    for (int second = 0; second < 6; second += 3) {
      StartIn(zone);
      const DateTime begun = clock->GetPersistedServerTime();
      EXPECT_EQ(begun.Year(), 1);
      Seconds(3);
      EXPECT_EQ((clock->GetLocalTime() - begun).TotalSeconds(), second + 3);
      EXPECT_EQ(clock->ToLocal(clock->GetAsServerString()), clock->GetLocalTime());
      EXPECT_FALSE(clock->GetTodayStart().empty());
      clock->IsNewDay(clock->GetTodayStart());
      Restart();
    }
  }
}

TEST_F(GameClock, AGameDayBeginsInTheMorning) {
  StartIn("UTC");
  const struct {
    const char* now;
    const char* lastDay;
    bool isNew;
  } cases[] = {{"2015-01-02T06:30:00Z", "2015-01-01T06:00:00Z", false},
               {"2015-01-02T07:00:00Z", "2015-01-01T06:00:00Z", true},
               {"2015-01-03T01:00:00Z", "2015-01-01T06:00:00Z", true},
               {"2015-01-01T23:00:00Z", "2015-01-01T06:00:00Z", false}};
  for (const auto& test : cases) {
    clock->Set(test.now);
    EXPECT_EQ(clock->IsNewDay(test.lastDay), test.isNew) << test.now;
  }
}

}  // namespace
