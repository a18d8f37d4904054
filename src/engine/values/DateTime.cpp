#include "engine/values/DateTime.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <chrono>
#include <cmath>
#include <ctime>
#include <stdexcept>

#include "engine/values/Numbers.h"
#include "engine/world/RunState.h"

namespace Engine {
namespace {

using std::chrono::days;
using std::chrono::sys_days;
using std::chrono::year_month_day;

constexpr sys_days FirstDay = std::chrono::year(1) / 1 / 1;
constexpr sys_days LastDay = std::chrono::year(9999) / 12 / 31;
constexpr std::int64_t LastTick = ((LastDay - FirstDay).count() + 1) * TimeSpan::TicksPerDay - 1;
constexpr std::int64_t UnixBegin = (sys_days() - FirstDay).count() * TimeSpan::TicksPerDay;

std::int64_t Sum(std::int64_t one, std::int64_t other) {
  std::int64_t sum = 0;
  if (!__builtin_add_overflow(one, other, &sum)) return sum;
  return one < 0 ? std::numeric_limits<std::int64_t>::min() : std::numeric_limits<std::int64_t>::max();
}

year_month_day CalendarDay(std::int64_t ticks) { return FirstDay + days(ticks / TimeSpan::TicksPerDay); }

std::int64_t UnixSeconds(std::int64_t ticks) {
  return static_cast<std::int64_t>(std::floor(static_cast<long double>(ticks - UnixBegin) / TimeSpan::TicksPerSecond));
}

// How far the player's clock is ahead of UTC at that moment.
TimeSpan ZoneAt(std::int64_t utcTicks) {
  const std::time_t seconds = UnixSeconds(std::clamp<std::int64_t>(utcTicks, 0, LastTick));
  std::tm local{};
  localtime_r(&seconds, &local);
  return TimeSpan(local.tm_gmtoff * TimeSpan::TicksPerSecond);
}

DateTime MachineClock() {
  using Ticks = std::chrono::duration<std::int64_t, std::ratio<1, TimeSpan::TicksPerSecond>>;
  const auto now = std::chrono::system_clock::now().time_since_epoch();
  return DateTime(UnixBegin + std::chrono::duration_cast<Ticks>(now).count(), TimeKind::Utc);
}

WallClock wallClock = MachineClock;
const ResetsWithRun resets([] { wallClock = MachineClock; });

// The parts of a date while it is read.
struct Parts {
  int year = 1, month = 1, day = 1, hour = 0, minute = 0, second = 0;
  std::int64_t fraction = 0;
  bool afternoon = false, twelveHours = false;
  std::optional<TimeSpan> zone;

  std::optional<DateTime> Date() const {
    const int hours = twelveHours ? hour % 12 + (afternoon ? 12 : 0) : hour;
    try {
      const DateTime date = DateTime(year, month, day, hours, minute, second) + TimeSpan(fraction);
      return zone ? (date - *zone).WithKind(TimeKind::Utc).ToLocal() : date;
    } catch (const std::invalid_argument&) {
      return std::nullopt;
    }
  }
};

// Walks a text by a pattern. Each function answers whether the text went on as it should.
class Scanner {
 public:
  explicit Scanner(std::string_view text) : text_(text) {}

  bool Number(int& value, std::size_t fewest, std::size_t most) {
    std::size_t size = 0;
    while (size < most && size < text_.size() && text_[size] >= '0' && text_[size] <= '9') ++size;
    if (size < fewest) return false;
    std::from_chars(text_.data(), text_.data() + size, value);
    text_.remove_prefix(size);
    return true;
  }

  bool Fraction(std::int64_t& ticks) {
    std::int64_t worth = TimeSpan::TicksPerSecond;
    std::size_t size = 0;
    for (; size < text_.size() && text_[size] >= '0' && text_[size] <= '9'; ++size)
      ticks += (text_[size] - '0') * (worth /= 10);
    text_.remove_prefix(size);
    return size > 0;
  }

  bool Skip(std::string_view word) {
    if (!text_.starts_with(word)) return false;
    text_.remove_prefix(word.size());
    return true;
  }

  // "Z", "+02:00", "-0330", or nothing.
  bool Zone(std::optional<TimeSpan>& zone) {
    Skip(" ");
    if (Skip("Z") || Skip("z") || Skip("GMT")) return bool(zone = TimeSpan());
    const bool east = Skip("+");
    if (!east && !Skip("-")) return true;
    int hours = 0, minutes = 0;
    if (!Number(hours, 1, 2)) return false;
    if (Skip(":") || !Done()) return Number(minutes, 2, 2) && SetZone(zone, east, hours, minutes);
    return SetZone(zone, east, hours, minutes);
  }

  bool Done() const { return text_.empty(); }

 private:
  static bool SetZone(std::optional<TimeSpan>& zone, bool east, int hours, int minutes) {
    const TimeSpan ahead(0, hours, minutes, 0);
    zone = east ? ahead : -ahead;
    return hours <= 14 && minutes < 60;
  }

  std::string_view text_;
};

// A run of one letter, or a quoted text, or a single character.
std::string_view NextPart(std::string_view& pattern) {
  std::size_t size = 1;
  if (pattern[0] == '\'' || pattern[0] == '"')
    size = std::min(pattern.find(pattern[0], 1), pattern.size() - 1) + 1;
  else if (std::isalpha(static_cast<unsigned char>(pattern[0])))
    size = std::min(pattern.find_first_not_of(pattern[0]), pattern.size());
  const std::string_view part = pattern.substr(0, size);
  pattern.remove_prefix(size);
  return part;
}

constexpr std::string_view ServerForm = "yyyy-MM-ddTHH:mm:ss.fffffffK";

std::string Padded(int number, std::size_t digits) {
  const std::string text = std::to_string(number);
  return text.size() < digits ? std::string(digits - text.size(), '0') + text : text;
}

std::string ZoneText(const DateTime& date) {
  if (date.Kind() == TimeKind::Utc) return "Z";
  if (date.Kind() == TimeKind::Unspecified) return "";
  const TimeSpan ahead = date - date.ToUtc();
  return (ahead < TimeSpan() ? "-" : "+") + Padded(std::abs(ahead.Hours()), 2) + ":" +
         Padded(std::abs(ahead.Minutes()), 2);
}

std::string PartText(const DateTime& date, std::string_view part) {
  switch (part[0]) {
    case 'y':
      return part.size() > 2 ? Padded(date.Year(), part.size()) : Padded(date.Year() % 100, part.size());
    case 'M':
      return Padded(date.Month(), part.size());
    case 'd':
      return Padded(date.Day(), part.size());
    case 'H':
      return Padded(date.Hour(), part.size());
    case 'h':
      return Padded((date.Hour() + 11) % 12 + 1, part.size());
    case 'm':
      return Padded(date.Minute(), part.size());
    case 's':
      return Padded(date.Second(), part.size());
    case 'f':
      return Padded(static_cast<int>(date.Ticks() % TimeSpan::TicksPerSecond), 7).substr(0, part.size());
    case 't':
      return std::string(date.Hour() < 12 ? "AM" : "PM").substr(0, part.size());
    case 'K':
      return ZoneText(date);
    case '\'':
    case '"':
      return std::string(part.substr(1, part.size() - 2));
    default:
      return std::string(part);
  }
}

bool ReadPart(Scanner& text, Parts& parts, std::string_view part) {
  const std::size_t size = part.size();
  switch (part[0]) {
    case 'y':
      return text.Number(parts.year, size > 2 ? size : 2, 4);
    case 'M':
      return text.Number(parts.month, size, 2);
    case 'd':
      return text.Number(parts.day, size, 2);
    case 'h':
      parts.twelveHours = true;
      [[fallthrough]];
    case 'H':
      return text.Number(parts.hour, size, 2);
    case 'm':
      return text.Number(parts.minute, size, 2);
    case 's':
      return text.Number(parts.second, size, 2);
    case 'f':
      return text.Fraction(parts.fraction);
    case 't':
      return (parts.afternoon = text.Skip("PM")) || text.Skip("AM");
    case 'K':
      return text.Zone(parts.zone);
    case '\'':
    case '"':
      return text.Skip(part.substr(1, size - 2));
    default:
      return text.Skip(part);
  }
}

}  // namespace

TimeSpan::TimeSpan(int days, int hours, int minutes, int seconds) {
  constexpr std::int64_t Most = std::numeric_limits<std::int64_t>::max() / TicksPerSecond;
  const std::int64_t all = ((days * std::int64_t{24} + hours) * 60 + minutes) * 60 + seconds;
  ticks_ = std::clamp(all, -Most, Most) * TicksPerSecond;
}

TimeSpan TimeSpan::FromSeconds(double seconds) {
  constexpr double Most = 9.2e11;
  if (std::isnan(seconds)) throw std::invalid_argument("a length of time is a number");
  return TimeSpan(std::llround(std::clamp(seconds, -Most, Most) * TicksPerSecond));
}

TimeSpan TimeSpan::operator+(TimeSpan other) const { return TimeSpan(Sum(ticks_, other.ticks_)); }

TimeSpan TimeSpan::operator-() const { return TimeSpan(ticks_ == INT64_MIN ? INT64_MAX : -ticks_); }

std::string TimeSpan::ToText() const {
  std::string text = ticks_ < 0 ? "-" : "";
  if (Days() != 0) text += std::to_string(std::abs(Days())) + ".";
  text += Padded(std::abs(Hours()), 2) + ":" + Padded(std::abs(Minutes()), 2) + ":" + Padded(std::abs(Seconds()), 2);
  if (const int fraction = static_cast<int>(std::abs(ticks_ % TicksPerSecond))) text += "." + Padded(fraction, 7);
  return text;
}

bool TimeSpan::FromText(const std::string& text) {
  Scanner scanner(Trimmed(text));
  int days = 0, hours = 0, minutes = 0, seconds = 0;
  std::int64_t fraction = 0;
  const bool negative = scanner.Skip("-");
  if (!scanner.Number(hours, 1, 8)) return false;
  if (scanner.Done()) {
    *this = TimeSpan(negative ? -hours : hours, 0, 0, 0);
    return true;
  }
  if (scanner.Skip(".") && (days = hours, !scanner.Number(hours, 1, 2))) return false;
  if (!scanner.Skip(":") || !scanner.Number(minutes, 1, 2)) return false;
  if (scanner.Skip(":")) {
    if (!scanner.Number(seconds, 1, 2)) return false;
    if (scanner.Skip(".") && !scanner.Fraction(fraction)) return false;
  }
  if (!scanner.Done() || hours > 23 || minutes > 59 || seconds > 59) return false;
  *this = TimeSpan(days, hours, minutes, seconds) + TimeSpan(fraction);
  if (negative) *this = -*this;
  return true;
}

DateTime::DateTime(std::int64_t ticks, TimeKind kind)
    : ticks_(std::clamp<std::int64_t>(ticks, 0, LastTick)), kind_(kind) {}

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second, TimeKind kind) : kind_(kind) {
  const year_month_day date = std::chrono::year(year) / month / day;
  const bool sound = date.ok() && year >= 1 && year <= 9999 && hour >= 0 && hour < 24 && minute >= 0 && minute < 60 &&
                     second >= 0 && second < 60;
  if (!sound) throw std::invalid_argument("the calendar has no such day or hour");
  ticks_ = TimeSpan(static_cast<int>((sys_days(date) - FirstDay).count()), hour, minute, second).Ticks();
}

DateTime DateTime::Now() { return UtcNow().ToLocal(); }
DateTime DateTime::UtcNow() { return wallClock().WithKind(TimeKind::Utc); }
DateTime DateTime::FromUnixSeconds(std::int64_t seconds) {
  constexpr std::int64_t Most = 1'000'000'000'000;
  return DateTime(UnixBegin + std::clamp(seconds, -Most / 2, Most / 2) * TimeSpan::TicksPerSecond, TimeKind::Utc);
}

int DateTime::Year() const { return static_cast<int>(CalendarDay(ticks_).year()); }
int DateTime::Month() const { return static_cast<unsigned>(CalendarDay(ticks_).month()); }
int DateTime::Day() const { return static_cast<unsigned>(CalendarDay(ticks_).day()); }

DateTime DateTime::ToLocal() const {
  return kind_ == TimeKind::Local ? *this : (*this + ZoneAt(ticks_)).WithKind(TimeKind::Local);
}

DateTime DateTime::ToUtc() const {
  if (kind_ == TimeKind::Utc) return *this;
  const TimeSpan nearly = ZoneAt(ticks_);  // asked at a moment that is off by itself, hence once more
  return (*this - ZoneAt(ticks_ - nearly.Ticks())).WithKind(TimeKind::Utc);
}

std::int64_t DateTime::ToUnixSeconds() const { return UnixSeconds(ToUtc().ticks_); }

DateTime DateTime::operator+(TimeSpan span) const { return DateTime(Sum(ticks_, span.Ticks()), kind_); }

std::string DateTime::Text(std::string_view pattern) const {
  if (pattern == "o") pattern = ServerForm;
  std::string text;
  while (!pattern.empty()) text += PartText(*this, NextPart(pattern));
  return text;
}

std::optional<DateTime> DateTime::TryParse(std::string_view text, std::string_view pattern) {
  Scanner scanner(Trimmed(text));
  Parts parts;
  while (!pattern.empty())
    if (!ReadPart(scanner, parts, NextPart(pattern))) return std::nullopt;
  return scanner.Done() ? parts.Date() : std::nullopt;
}

std::optional<DateTime> DateTime::TryParse(std::string_view text) {
  constexpr std::array<std::string_view, 14> forms = {
      "M/d/yyyy H:m:s",         "M/d/yyyy H:m:s.f",     "M/d/yyyy h:m:s tt", "M/d/yyyy H:m", "M/d/yyyy",
      "yyyy-MM-ddTHH:mm:ss.fK", "yyyy-MM-ddTHH:mm:ssK", "yyyy-MM-ddTHH:mmK", "yyyy-MM-dd",   "yyyy-MM-dd HH:mm:ss.fK",
      "yyyy-MM-dd HH:mm:ssK",   "yyyy-MM-dd HH:mmK",    "yyyy/M/d H:m:s",    "yyyy/M/d",
  };
  for (const std::string_view form : forms)
    if (const std::optional<DateTime> date = TryParse(text, form)) return date;
  return std::nullopt;
}

DateTime DateTime::Parse(std::string_view text) {
  if (const std::optional<DateTime> date = TryParse(text)) return *date;
  throw std::invalid_argument("\"" + std::string(text) + "\" is no date and time");
}

bool DateTime::FromText(const std::string& text) {
  const std::optional<DateTime> date = TryParse(text);
  if (date) *this = *date;
  return date.has_value();
}

void SetWallClock(WallClock clock) { wallClock = clock ? clock : MachineClock; }

}  // namespace Engine
