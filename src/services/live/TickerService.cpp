/*
 * Runs countdowns and stopwatches by id, and works out the time left until the next gift or the
 * end of an event. StartTimer puts a TickerObject into _runningTickers and gives a CountDown
 * routine the same object, so the stop flag set through the map ends the routine when it next
 * wakes. The text getters read the map and fall back on fixed texts for an id that is not there.
 * Reward and event timers are started only when their cooldown is above zero.
 */
#include "services/live/TickerService.h"

#include <cmath>

#include "data/models/EventConfigModel.h"
#include "data/models/RewardConfigModel.h"
#include "data/models/RewardStateModel.h"
#include "data/server/ServerTime.h"
#include "data/signals/GameSignals.h"
#include "engine/device/Logger.h"
#include "engine/values/Format.h"
#include "engine/values/Localization.h"
#include "engine/values/Numbers.h"
#include "engine/wiring/Injector.h"
#include "engine/world/World.h"
#include "kernel/wiring/IRoutineRunner.h"
#include "kernel/wiring/VelaSettingsData.h"
#include "sync/NetworkCheck.h"

namespace Quillo {

using Engine::DateTime;
using Engine::Format;
using Engine::Localization;
using Engine::Ref;

namespace {

constexpr const char* Gifts = "gifts";  // the scheme that the reward timer follows
constexpr int HoursOfADay = 24;

float WholeSeconds(Engine::TimeSpan span) {
  return static_cast<float>(span.Ticks() / Engine::TimeSpan::TicksPerSecond);
}

}  // namespace

void TickerService::Wire(Engine::Injector& from) {
  from.Into(serverTime, networkCheck, routineRunner, timerLoopCompleteSignal, rewardConfigModel, rewardStateModel,
            eventConfigModel, logger);
}

// ---- Timers

void TickerService::StartTimer(float from, const std::string& id, bool looping) {
  const auto timer = Engine::Make<TickerObject>();
  // The old timer under this id is told to stop and the new one stored before its routine starts.
  // The old routine may still wake once, but it holds its own object and cannot disturb the new
  // one.
  Ref<TickerObject>& place = _runningTickers[id];
  if (place) place->stop = true;
  place = timer;
  routineRunner->StartCoroutine(CountDown(timer, from, id, looping));
}

// Takes the timer and the id by value because the routine lives on after StartTimer has returned
// and its references may be gone.
Engine::Routine TickerService::CountDown(Ref<TickerObject> timer, float from, std::string id, bool looping) {
  timer->timeLeft = from;
  while (!timer->stop) {
    Tick(*timer);
    if (timer->timeLeft <= 0) {
      // A loop begins again from the full length and drops any overshoot: with a length of 10, a
      // tick that lands on -3 goes on from 10, not 7, and signals once.
      timer->timeLeft = looping ? from : 0;
      timer->stop = !looping;
      // The timer is still in the map while listeners run. One that does not loop stays there,
      // showing "0:00", until the wait below is over.
      timerLoopCompleteSignal->Dispatch(id);
    }
    timer->minutes = static_cast<float>(std::floor(timer->timeLeft / 60));
    timer->seconds = static_cast<float>(std::ceil(std::fmod(timer->timeLeft, 60)));
    // Rounding up can yield 60 seconds, which is carried into the minutes: 119.5 seconds left give
    // 1 and 60, shown as "2:00".
    if (timer->seconds == 60) {
      ++timer->minutes;
      timer->seconds = 0;
    }
    timer->timerCounter = Format("{0:0}:{1:00}", timer->minutes, timer->seconds);
    co_await Engine::Seconds(1);
  }
  const auto own = _runningTickers.find(id);
  // Listeners or StartTimer may have put another timer under this id by now, so only the routine's
  // own entry is removed.
  if (own != _runningTickers.end() && own->second == timer) _runningTickers.erase(own);
}

// The game clock and the device's differ, so a tick that changes from one to the other only begins to count anew.
void TickerService::Tick(TickerObject& timer) const {
  const bool online = networkCheck->HasInternetConnection();
  // The device's time is truncated before it is kept, because WholeSeconds drops fractions and
  // each tick would otherwise lose a little.
  const DateTime now = online ? serverTime->GetLocalTime() : serverTime->TruncateMillisecs(DateTime::Now());
  // The first tick has nothing to compare with and only notes the time. Later ones subtract the
  // time that really passed, so a late wake-up is made good in one step.
  if (timer.lastSystemTime && timer.online == online) timer.timeLeft -= WholeSeconds(now - *timer.lastSystemTime);
  timer.lastSystemTime = now;
  timer.online = online;
}

void TickerService::StopTimer(const std::string& id) {
  const auto timer = _runningTickers.find(id);
  if (timer == _runningTickers.end()) return;
  timer->second->stop = true;
  _runningTickers.erase(timer);
}

void TickerService::StopAllTimers() {
  for (const auto& [id, timer] : _runningTickers) timer->stop = true;
  _runningTickers.clear();
}

const TickerObject* TickerService::Find(const std::string& id) const {
  const auto timer = _runningTickers.find(id);
  return timer == _runningTickers.end() ? nullptr : timer->second.Get();
}

std::string TickerService::TimerCounter(const std::string& id) const {
  if (const TickerObject* timer = Find(id)) return timer->timerCounter;
  if (id == RewardTimerID) return " ";
  return id == EnergyTimerID ? Localization::Text("Full") : "00:00";
}

// Cuts the fraction off where TimerCounter rounds up: with 59.7 seconds left this gives "59" and
// the other "1:00".
std::string TickerService::TimerCounterInSeconds(const std::string& id) const {
  if (const TickerObject* timer = Find(id)) return std::to_string(static_cast<std::int64_t>(timer->timeLeft));
  if (id == RewardTimerID) return " ";
  return id == EnergyTimerID ? Localization::Text("Full") : "0";
}

std::string TickerService::TimeInDays(const std::string& id) const {
  const std::string time = TimerCounter(id);
  // The part before the colon is minutes, which may exceed 59: "1500:00" is 25 hours and becomes 1
  // day. Texts without a number, such as "Full", count as 0 hours and come back unchanged.
  const float hours = GetFloat(time.substr(0, time.find(':'))) / 60;
  return hours < HoursOfADay ? time
                             : std::to_string(static_cast<int>(hours) / HoursOfADay) + Localization::Text("D left");
}

bool TickerService::IsTimerRunning(const std::string& id) const {
  return id == AnyID ? !_runningTickers.empty() : _runningTickers.contains(id);
}

// ---- Stopwatches

void TickerService::StartStopwatch(const std::string& id) { _runningStopwatches[id] = {Engine::RealTime()}; }

std::string TickerService::StopwatchCounter(const std::string& id) const {
  const auto stopwatch = _runningStopwatches.find(id);
  if (stopwatch == _runningStopwatches.end()) return "-";
  return Engine::NumberText(Engine::RealTime() - stopwatch->second.startedAt, "0.0");
}

bool TickerService::IsStopwatchRunning(const std::string& id) const {
  return id == AnyID ? !_runningStopwatches.empty() : _runningStopwatches.contains(id);
}

// ---- Gifts

void TickerService::StartRewardTimer() {
  if (!VelaSettingsData::Instance().IsRewardSystemEnabled) return;
  logger->Log("<color=yellow>RewardTimer</color>", "Init");
  // With nothing left to wait for, no timer is started and no signal sent; TimerCounter then
  // answers a blank for this id.
  if (const float cooldown = RewardTimerCooldown(); cooldown > 0) StartTimer(cooldown, RewardTimerID, false);
}

float TickerService::SecondsSinceReward() const {
  const DateTime last = serverTime->ToLocal(rewardStateModel->GetLastRewardedDate(Gifts));
  return WholeSeconds(serverTime->GetLocalTime() - last);
}

float TickerService::GetRewardDelayInSeconds() const {
  const DelayType type = rewardConfigModel->GetDelayType(Gifts);
  // The delay of 1, like the 0 for a missing delay below, makes RewardTimerExpired true for any
  // whole number of seconds, so there is no wait.
  if (type == DelayType::None) return 1;
  return WholeSeconds(LengthOf(type, rewardStateModel->NextDelay(Gifts).value_or(0)));
}

float TickerService::RewardTimerCooldown() const {
  const float delay = GetRewardDelayInSeconds(), elapsed = SecondsSinceReward();
  logger->Log("<color=yelow>RewardTimer: Last rewarded date </color> ", rewardStateModel->GetLastRewardedDate(Gifts));
  logger->Log("<color=yelow>RewardTimer: Reward cooldown </color> ", Engine::NumberText(delay));
  logger->Log("<color=yelow>RewardTimer: Difference in time </color>", Engine::NumberText(elapsed));
  if (RewardTimerExpired()) {
    logger->Log("<color=yelow> RewardTimer: </color>", "Timer expired");
    return 0;
  }
  logger->Log("<color=yelow>RewardTimer: New time </color>", Engine::NumberText(delay - elapsed));
  // With a delay of 3600 seconds and 1000 elapsed, 2600 are left.
  return delay - elapsed;
}

bool TickerService::RewardTimerExpired() const {
  const float elapsed = SecondsSinceReward();
  return elapsed <= 0 || elapsed >= GetRewardDelayInSeconds();
}

// ---- Timed events

void TickerService::StartEventTimer(const std::string& eventID) {
  logger->Log("<color=blue>EventTimer </color>", "Start");
  // The event's id is also the timer's id, so it is what the getters take and what listeners
  // receive at the end.
  if (const float cooldown = EventTimerCooldown(eventID); cooldown > 0) StartTimer(cooldown, eventID, false);
}

float TickerService::EventTimerCooldown(const std::string& eventID) const {
  const DateTime end = serverTime->ToLocal(eventConfigModel->GetEventEndDate(eventID));
  // Both dates are in local time before they are subtracted; mixing them with server time would
  // shift the result.
  const float left = WholeSeconds(end - serverTime->GetLocalTime());
  logger->Log("<color=blue>EventTimer: </color> End Event Date", end.ToText());
  logger->Log("<color=blue>EventTimer: </color> Difference in time", Engine::NumberText(left));
  if (left <= 0) {
    logger->Log("<color=blue>EventTimer: </color>", "Event " + eventID + " expired!");
    return 0;
  }
  logger->Log("<color=blue>EventTimer: </color> New time", Engine::NumberText(left));
  return left;
}

float TickerService::GetFloat(const std::string& stringValue) {
  return static_cast<float>(Engine::ParseReal(stringValue).value_or(0));
}

}  // namespace Quillo
