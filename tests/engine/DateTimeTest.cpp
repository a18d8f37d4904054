#include <gtest/gtest.h>

#include "engine/values/DateTime.h"
#include "engine/values/Json.h"
#include "engine/world/RunState.h"
#include "tests/engine/TimeZone.h"

using namespace Engine;

namespace {

// Texts that name their zone become local ones, so the player's zone is part of every case.
class DateTimeTest : public testing::Test {
 protected:
  DateTimeTest() { LiveIn("America/St_Johns"); }
  ~DateTimeTest() override { LiveIn(nullptr); }
};

TEST_F(DateTimeTest, ReadsWhatServersAndTheGameWrite) {
  const struct {
    const char* text;
    const char* expected;  // in UTC when the text names a zone
    TimeKind kind;
  } cases[] = {
      {"2015-01-01T12:00:00Z", "2015-01-01T12:00:00.0000000Z", TimeKind::Local},
      {"2015-07-01T12:00:00.25+02:00", "2015-07-01T10:00:00.2500000Z", TimeKind::Local},
      {"2015-07-01T12:00:00", "2015-07-01T12:00:00.0000000", TimeKind::Unspecified},
      {"07/01/2015 02:03:04", "2015-07-01T02:03:04.0000000", TimeKind::Unspecified},
      {"7/1/2015 2:03:04 PM", "2015-07-01T14:03:04.0000000", TimeKind::Unspecified},
      {"2016-02-29", "2016-02-29T00:00:00.0000000", TimeKind::Unspecified},
  };
  for (const auto& test : cases) {
    const DateTime date = DateTime::Parse(test.text);
    EXPECT_EQ(date.Kind(), test.kind) << test.text;
    EXPECT_EQ((test.kind == TimeKind::Local ? date.ToUtc() : date).Text("o"), test.expected);
  }
  for (const char* text :
       {"", "0", "2015-02-29", "13/01/2015 00:00:00", "2015-01-01T25:00:00Z", "07/01/2015 02:03:04x"})
    EXPECT_THROW(DateTime::Parse(text), std::invalid_argument) << text;
  EXPECT_EQ(DateTime::TryParse("01-05-2026 14:30", "dd-MM-yyyy HH:mm"), DateTime(2026, 5, 1, 14, 30));
}

TEST_F(DateTimeTest, StaysInTheCalendarNearItsEnds) {
  for (const char* zone : {"America/St_Johns", "Asia/Shanghai"}) {
    LiveIn(zone);
    EXPECT_EQ(DateTime().ToUtc().Year(), 1);
    EXPECT_EQ(DateTime().ToLocal().Year(), 1);
    EXPECT_EQ(DateTime::Last().ToUtc().Year(), 9999);
  }
  EXPECT_EQ(DateTime() - TimeSpan::FromDays(1), DateTime());
  EXPECT_EQ(DateTime().AddSeconds(1e300), DateTime::Last());
  EXPECT_EQ((DateTime() - DateTime::Last()).Days(), -3652058);
  TimeSpan rest;
  EXPECT_TRUE(rest.FromText("-99999999.23:59:59"));
  EXPECT_EQ(rest.Days(), -10675199);
  DateTime read(2020, 1, 1);
  EXPECT_TRUE(read.FromText(DateTime().ToText()));
  EXPECT_EQ(read, DateTime());
}

TEST_F(DateTimeTest, CountsThroughTheChangeOfTheClocks) {
  const DateTime summer = DateTime(2026, 7, 1, 12, 0, 0, TimeKind::Utc).ToLocal();
  EXPECT_EQ(summer.Text("HH:mm K"), "09:30 -02:30");
  const DateTime winter = DateTime(2026, 1, 1, 12, 0, 0, TimeKind::Utc).ToLocal();
  EXPECT_EQ(winter.Text("HH:mm K"), "08:30 -03:30");
  for (int hour = 0; hour < 48; ++hour) {
    const DateTime utc = DateTime(2026, 3, 8, 0, 0, 0, TimeKind::Utc).AddHours(hour);
    EXPECT_EQ(utc.ToLocal().ToUtc(), utc);
  }
  EXPECT_EQ(DateTime::FromUnixSeconds(1700000000).ToLocal().ToUnixSeconds(), 1700000000);
}

TEST_F(DateTimeTest, IsATextInRecords) {
  struct Record {
    DateTime shown = DateTime(2020, 1, 2);
    TimeSpan rest = TimeSpan(1, 2, 3, 4);
    void Fields(Archive& fields) { fields("shown", shown)("rest", rest); }
  };
  const std::string text = R"({"shown":"01/02/2020 00:00:00","rest":"1.02:03:04"})";
  EXPECT_EQ(ToJson(Record()), text);
  Record record;
  FromJson(R"({"shown":null,"rest":"-00:00:01.5"})", record);
  EXPECT_EQ(record.shown, DateTime());
  EXPECT_EQ(record.rest.TotalSeconds(), -1.5);
  EXPECT_THROW(FromJson(R"({"shown":"soon"})", record), std::runtime_error);
}

TEST_F(DateTimeTest, TakesItsTimeFromTheClockOfTheRun) {
  SetWallClock([] { return DateTime(2026, 5, 1, 10, 0, 0); });
  EXPECT_EQ(DateTime::UtcNow().ToUnixSeconds(), 1777629600);
  ResetRun();
  EXPECT_NE(DateTime::UtcNow().ToUnixSeconds(), 1777629600);
}

}  // namespace
