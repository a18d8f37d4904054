#pragma once

#include <map>
#include <optional>
#include <string>

#include "engine/routine/Routine.h"
#include "engine/values/DateTime.h"

namespace Engine {
class ILogger;
}

namespace Quillo {

class EventConfigModel;
class IRoutineRunner;
class NetworkCheck;
class RewardConfigModel;
class RewardStateModel;
class ServerTime;
struct TimerLoopCompleteSignal;

// A countdown on its way.
struct TickerObject : Engine::Shared {
  std::optional<Engine::DateTime> lastSystemTime;  // of the last tick, by the clock that was used then
  bool online = false;                             // whether that was the game clock
  bool stop = false;                               // ends it at its next tick
  float minutes = 0;                               // the time left as it is shown
  float seconds = 0;
  double timeLeft = 0;  // in seconds; a float stands still when half a year is left
  std::string timerCounter;
};

struct StopwatchObject {
  double startedAt = 0;  // in real time
};

// Counts down to gifts, energy and the end of events, once a second, and tells who listens when a timer has run out.
class TickerService : public Engine::Shared {
 public:
  static constexpr const char* EnergyTimerID = "energyTimer";
  static constexpr const char* RewardTimerID = "rewardTimer";
  static constexpr const char* AnyID = "any";

  void StartTimer(float from, const std::string& id, bool looping);  // takes the place of one that has the id
  void StopTimer(const std::string& id);
  void StopAllTimers();
  std::string TimerCounter(const std::string& id) const;  // "1:30"
  std::string TimerCounterInSeconds(const std::string& id) const;
  std::string TimeInDays(const std::string& id) const;  // "2D left", or the time itself on the last day
  bool IsTimerRunning(const std::string& id) const;

  void StartStopwatch(const std::string& id);
  void StopStopwatch(const std::string& id) { _runningStopwatches.erase(id); }
  std::string StopwatchCounter(const std::string& id) const;  // "2.4"
  bool IsStopwatchRunning(const std::string& id) const;

  // To the next gift.
  void StartRewardTimer();
  float RewardTimerCooldown() const;  // seconds, 0 when it can be taken
  bool RewardTimerExpired() const;
  float GetRewardDelayInSeconds() const;

  void StartEventTimer(const std::string& eventID);
  float EventTimerCooldown(const std::string& eventID) const;  // seconds, 0 when the event is over

  static float GetFloat(const std::string& stringValue);  // 0 when it is no number

  void Wire(Engine::Injector& from) override;
  void SetUp() override { StartRewardTimer(); }

 private:
  Engine::Routine CountDown(Engine::Ref<TickerObject> timer, float from, std::string id, bool looping);
  void Tick(TickerObject& timer) const;
  float SecondsSinceReward() const;  // negative when the clock was set back
  const TickerObject* Find(const std::string& id) const;

  std::map<std::string, Engine::Ref<TickerObject>> _runningTickers;
  std::map<std::string, StopwatchObject> _runningStopwatches;
  Engine::Ref<ServerTime> serverTime;
  Engine::Ref<NetworkCheck> networkCheck;
  Engine::Ref<IRoutineRunner> routineRunner;
  Engine::Ref<TimerLoopCompleteSignal> timerLoopCompleteSignal;
  Engine::Ref<RewardConfigModel> rewardConfigModel;
  Engine::Ref<RewardStateModel> rewardStateModel;
  Engine::Ref<EventConfigModel> eventConfigModel;
  Engine::Ref<Engine::ILogger> logger;
};

}  // namespace Quillo
