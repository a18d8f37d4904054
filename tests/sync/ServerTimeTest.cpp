// The game clock over restarts, journeys and a missing server.

#include "data/server/ServerTime.h"
#include "engine/device/Preferences.h"
#include "tests/engine/TimeZone.h"
#include "tests/sync/ServedGame.h"

using namespace Quillo;
using Engine::DateTime;

namespace {

class GameClock : public ServedGame {
 protected:
  ~GameClock() override { LiveIn(nullptr); }
  void StartIn(const char* zone) {
    LiveIn(zone);
    started = StartServed();
    clock = Get<ServerTime>();
  }
  void Seconds(int count) { Frames(30 * count); }

  float started = 0;  // seconds that it took
  Engine::Ref<ServerTime> clock;
};

TEST_F(GameClock, GoesOnFromWhereItStoodInAnyTimeZone) {
  server.Switch("players/login", {.mishap = Server::Mishap::Held});  // so that it tells no other time
  LeadToServer();
  StartIn("Asia/Tokyo");
  clock->Set("2015-01-01T12:00:00Z");
  Seconds(90);
  EXPECT_EQ(clock->GetAsServerString(), "2015-01-01T12:01:30Z");
  EXPECT_EQ(clock->ToServerString(clock->GetLocalTime()), "2015-01-01T12:00:00Z");
  EXPECT_EQ(clock->GetLocalTime().Hour(), 21);
  EXPECT_EQ(Count("ServerTime: Init"), 1);
  clock->SetSkipTimeForDebug(Engine::TimeSpan::FromDays(1));
  EXPECT_EQ(clock->GetAsServerString(), "2015-01-02T12:01:30Z");
  clock->SetSkipTimeForDebug({});
  for (int frame = 0; frame < 30 * 100; ++frame, seconds += 0.01) Frames(1);  // on a slow machine
  EXPECT_EQ(clock->GetAsServerString(), "2015-01-01T12:03:40Z");
  seconds += 0.4;
  EXPECT_EQ(clock->ToServerString(clock->GetLocalTime()), "2015-01-01T12:00:00Z");

  Restart();
  EXPECT_EQ(Engine::Preferences::GetText("ServerTime"), "2015-01-01T12:00:00Z");
  EXPECT_EQ(Engine::Preferences::GetInt("ServerTime_TimeDiff"), 220);
  seconds += 3600;  // away
  LeadToServer();
  StartIn("America/New_York");
  const DateTime stood = DateTime::Parse("2015-01-01T12:03:40Z");
  const double since = (clock->GetLocalTime() - stood).TotalSeconds();  // it began in the middle of the start
  EXPECT_GT(since, 0);
  EXPECT_LE(since, started + 1);
  EXPECT_EQ(clock->GetLocalTime().Hour(), 7);
}

// Also in a folder that knew a server once.
TEST_F(GameClock, IsTheDevicesWithoutAServer) {
  for (const char* kept : {"", "0001-01-01T00:00:00Z", "2015-01-01T12:00:00Z"}) {
    Engine::Preferences::SetText("ServerTime", kept);
    Engine::SetWallClock([] { return DateTime(2026, 5, 1, 10).AddSeconds(seconds); });
    seconds = 0;
    StartIn("America/New_York");
    Seconds(3);
    seconds += 86400;  // the machine slept
    EXPECT_NEAR((clock->GetLocalTime() - DateTime(2026, 5, 2, 6)).TotalSeconds(), started + 3, 1) << kept;
    EXPECT_EQ(clock->ToServerString(clock->GetLocalTime()), clock->GetAsServerString());
    Restart();
    EXPECT_EQ(Engine::Preferences::GetText("ServerTime"), kept);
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
