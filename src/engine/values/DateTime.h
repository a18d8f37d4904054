#pragma once

// Dates and times as the game stores and compares them: a count of 100 ns since the first day of year 1. Sums that
// would leave the calendar stay at its first or last moment.

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace Engine {

// A length of time, which may be negative.
class TimeSpan {
 public:
  static constexpr std::int64_t TicksPerSecond = 10'000'000;
  static constexpr std::int64_t TicksPerDay = 86'400 * TicksPerSecond;

  constexpr TimeSpan() = default;
  constexpr explicit TimeSpan(std::int64_t ticks) : ticks_(ticks) {}
  TimeSpan(int days, int hours, int minutes, int seconds);
  static TimeSpan FromDays(double days) { return FromSeconds(days * 86'400); }
  static TimeSpan FromHours(double hours) { return FromSeconds(hours * 3600); }
  static TimeSpan FromMinutes(double minutes) { return FromSeconds(minutes * 60); }
  static TimeSpan FromSeconds(double seconds);

  constexpr std::int64_t Ticks() const { return ticks_; }
  double TotalDays() const { return TotalSeconds() / 86'400; }
  double TotalHours() const { return TotalSeconds() / 3600; }
  double TotalMinutes() const { return TotalSeconds() / 60; }
  double TotalSeconds() const { return static_cast<double>(ticks_) / TicksPerSecond; }

  // Its parts, as a clock shows them; all are negative in a negative span.
  int Days() const { return static_cast<int>(ticks_ / TicksPerDay); }
  int Hours() const { return static_cast<int>(ticks_ / (3600 * TicksPerSecond) % 24); }
  int Minutes() const { return static_cast<int>(ticks_ / (60 * TicksPerSecond) % 60); }
  int Seconds() const { return static_cast<int>(ticks_ / TicksPerSecond % 60); }

  TimeSpan operator+(TimeSpan other) const;
  TimeSpan operator-(TimeSpan other) const { return *this + -other; }
  TimeSpan operator-() const;
  TimeSpan& operator+=(TimeSpan other) { return *this = *this + other; }
  TimeSpan& operator-=(TimeSpan other) { return *this = *this - other; }
  auto operator<=>(const TimeSpan&) const = default;

  std::string ToText() const;              // "01:30:00", with days as "2.01:30:00"
  bool FromText(const std::string& text);  // a number alone is days

 private:
  std::int64_t ticks_ = 0;
};

// What the clock hands stand for. Most texts do not say.
enum class TimeKind { Unspecified, Utc, Local };

class DateTime {
 public:
  DateTime() = default;  // the first moment of year 1
  explicit DateTime(std::int64_t ticks, TimeKind kind = TimeKind::Unspecified);
  // Throws when the calendar has no such day or hour.
  DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0,
           TimeKind kind = TimeKind::Unspecified);
  static DateTime Last() { return DateTime(std::int64_t{1} << 62); }

  static DateTime Now();  // of the player's time zone
  static DateTime UtcNow();
  static DateTime FromUnixSeconds(std::int64_t seconds);  // in UTC

  std::int64_t Ticks() const { return ticks_; }
  TimeKind Kind() const { return kind_; }
  DateTime WithKind(TimeKind kind) const { return DateTime(ticks_, kind); }
  int Year() const;
  int Month() const;
  int Day() const;
  int Hour() const { return TimeOfDay().Hours(); }
  int Minute() const { return TimeOfDay().Minutes(); }
  int Second() const { return TimeOfDay().Seconds(); }
  DateTime Date() const { return DateTime(ticks_ - ticks_ % TimeSpan::TicksPerDay, kind_); }
  TimeSpan TimeOfDay() const { return TimeSpan(ticks_ % TimeSpan::TicksPerDay); }

  // A time of no kind is taken as the other one.
  DateTime ToLocal() const;
  DateTime ToUtc() const;
  std::int64_t ToUnixSeconds() const;

  DateTime operator+(TimeSpan span) const;
  DateTime operator-(TimeSpan span) const { return *this + -span; }
  TimeSpan operator-(const DateTime& other) const { return TimeSpan(ticks_ - other.ticks_); }
  DateTime& operator+=(TimeSpan span) { return *this = *this + span; }
  DateTime AddDays(double days) const { return *this + TimeSpan::FromDays(days); }
  DateTime AddHours(double hours) const { return *this + TimeSpan::FromHours(hours); }
  DateTime AddSeconds(double seconds) const { return *this + TimeSpan::FromSeconds(seconds); }

  // The kind has no say in it.
  bool operator==(const DateTime& other) const { return ticks_ == other.ticks_; }
  auto operator<=>(const DateTime& other) const { return ticks_ <=> other.ticks_; }

  // By a pattern like "yyyyMMdd_hhmmss": y M d H h m s f t K. "o" is the form of servers,
  // "2015-01-01T12:00:00.0000000Z".
  std::string Text(std::string_view pattern) const;
  std::string ToText() const { return Text("MM/dd/yyyy HH:mm:ss"); }

  // Reads what ToText writes and what servers send. A text that names its time zone becomes a local time.
  static std::optional<DateTime> TryParse(std::string_view text);
  static std::optional<DateTime> TryParse(std::string_view text, std::string_view pattern);
  static DateTime Parse(std::string_view text);  // throws when it is no date
  bool FromText(const std::string& text);

 private:
  std::int64_t ticks_ = 0;
  TimeKind kind_ = TimeKind::Unspecified;
};

// What tells the time. A run that has to be repeated puts its own clock here, which answers UTC.
using WallClock = DateTime (*)();
void SetWallClock(WallClock clock);  // none is the machine's

}  // namespace Engine
