/*
 * Runs the game clock from a base time plus the time counted since. Set takes a new base from the
 * server, SetUp restores the stored one, and pausing or quitting stores base and count again.
 * GetLocalTime adds them up, and the day functions build on that. With no base, the device's clock
 * is used and nothing is stored.
 */
#include "data/server/ServerTime.h"

#include "data/server/ISyncService.h"
#include "engine/device/Console.h"
#include "engine/values/Format.h"
#include "engine/wiring/Injector.h"
#include "engine/world/World.h"
#include "kernel/signals/LifecycleSignals.h"
#include "kernel/util/QOPreferences.h"

namespace Quillo {

using Engine::DateTime;
using Engine::TimeSpan;

namespace {

// GetDateStart adds this hour to midnight, and IsNewDay compares the current hour with it.
constexpr int NewDayHour = 6;
// The two entries belong together: the second counts from the time in the first.
constexpr const char* ServerTimeKey = "ServerTime";
constexpr const char* TimeDiffKey = "ServerTime_TimeDiff";

}  // namespace

void ServerTime::Wire(Engine::Injector& from) { from.Into(syncService, gamePausedSignal, gameQuitSignal); }

void ServerTime::SetUp() {
  const DateTime kept = GetPersistedServerTime();
  // Year 1 stands for no stored time, and then the base stays empty.
  if (kept.Year() > 1) {
    _serverTime = kept;
    _timeDiff = TimeSpan::FromSeconds(QOPreferences::GetValue(TimeDiffKey, 0));
    // Counting goes on from now, on top of the restored seconds.
    ReCalculateTimeDiffFromServer();
  }
  Engine::Log(Engine::Format("ServerTime: Init - Set server time to: {0} Set time diff to: {1}", kept.ToText(),
                             _timeDiff.TotalSeconds()));
  gamePausedSignal->Add(this, &ServerTime::OnGamePausedOrQuit);
  gameQuitSignal->Add(this, &ServerTime::OnGamePausedOrQuit);
}

// Kept in UTC: the player may travel.
DateTime ServerTime::GetPersistedServerTime() const {
  const DateTime beginning = DateTime(0, Engine::TimeKind::Utc).ToLocal();
  return DateTime::TryParse(QOPreferences::GetValue(ServerTimeKey, "")).value_or(beginning);
}

// Stores base and count apart: a base of 10:00:00 after 90 seconds is kept as 10:00:00 and 90, and
// the next start goes on from 10:01:30. The debug skip is not stored.
void ServerTime::OnGamePausedOrQuit() {
  if (!_serverTime) return;
  const auto seconds = static_cast<std::int32_t>(TimeDiff().TotalSeconds());
  Engine::Log(Engine::Format("ServerTime: OnGamePaused - Saving Server Time {0} ,time difference: {1}",
                             _serverTime->ToText(), seconds));
  QOPreferences::SetValue(ServerTimeKey, ServerText(*_serverTime));
  QOPreferences::SetValue(TimeDiffKey, seconds);
  QOPreferences::Save();
}

// Moves only the starting point, so _timeDiff must already hold what was counted before, as SetUp
// and Set see to.
void ServerTime::ReCalculateTimeDiffFromServer() { since_ = Engine::RealTime(); }

TimeSpan ServerTime::TimeDiff() const {
  if (!_serverTime) return {};
  const TimeSpan diff = _timeDiff + TimeSpan::FromSeconds(Engine::RealTime() - since_);
  // Drops the part of a second: 90.7 seconds become 90.
  return TimeSpan(diff.Ticks() - diff.Ticks() % TimeSpan::TicksPerSecond);
}

void ServerTime::Refresh() { syncService->GetServerTime(); }

// Without a base, TimeDiff is zero too.
void ServerTime::FollowDevice() { _serverTime.reset(); }

void ServerTime::Set(const std::string& serverTimeStr) {
  // Parsed first, so text that is no date throws before the count is reset.
  _serverTime = DateTime::Parse(serverTimeStr);
  _timeDiff = TimeSpan();
  ReCalculateTimeDiffFromServer();
  Engine::Log("ServerTime.Set: serverTime=" + _serverTime->ToText() + " timeDiff=" + _timeDiff.ToText());
}

DateTime ServerTime::GetLocalTime() const {
  // TimeDiff is zero when the device's time stands in, so running time is not added to it twice.
  return TruncateMillisecs(_serverTime.value_or(DateTime::Now()) + TimeDiff() + _skipTimeForDebug);
}

// The result stays on the same calendar day, even for a moment before that hour.
DateTime ServerTime::GetDateStart(const DateTime& date) const { return date.Date() + TimeSpan(0, NewDayHour, 0, 0); }

DateTime ServerTime::ToLocal(const std::string& serverTime) const {
  return TruncateMillisecs(DateTime::Parse(serverTime));
}

DateTime ServerTime::TruncateMillisecs(const DateTime& time) const {
  return DateTime(time.Ticks() - time.Ticks() % TimeSpan::TicksPerSecond);
}

DateTime ServerTime::TruncateTime(const DateTime& time) const { return time.Date() + TimeSpan(0, 12, 0, 0); }

bool ServerTime::IsNewDay(const std::string& lastStoredDay) const {
  const DateTime now = GetLocalTime();
  // Counts whole days from the stored moment to the start of today. With 06:00 yesterday stored,
  // 08:00 today gives 1 and is a new day. At 03:00 it also gives 1, but the hour check holds it
  // back.
  const int days = (GetDateStart(now) - DateTime::Parse(lastStoredDay)).Days();
  return days > 1 || (days == 1 && now.Hour() > NewDayHour);
}

std::string ServerTime::ServerText(const DateTime& localTime) {
  std::string text = localTime.ToUtc().Text("o");
  const std::string noFraction = ".0000000";
  // Removes a fraction only when it is all zeros, so 06:00:00.0000000 becomes 06:00:00 and other
  // fractions stay.
  if (const std::size_t at = text.find(noFraction); at != std::string::npos) text.erase(at, noFraction.size());
  return text;
}

}  // namespace Quillo
