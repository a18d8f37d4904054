#pragma once

#include "engine/values/Archive.h"
#include "engine/values/DateTime.h"

namespace Brisel {

class IZunaTimerData {
 public:
  virtual ~IZunaTimerData() = default;
  virtual bool IsTiming() const = 0;
  virtual Engine::DateTime TargetTime() const = 0;
  virtual Engine::TimeSpan IntervalTime() const = 0;
  virtual bool IsTargetReached() const = 0;
  virtual std::int32_t FinishCount() const = 0;
  // A run under way keeps its beginning, and ends earlier or later when it is to change as well.
  virtual void ChangeInterval(Engine::TimeSpan pInterval, bool pIsChangeTagetTime) = 0;
  virtual void ChangeNotificationText(const std::string& pNotificationText) = 0;
};

// Counts towards a moment on the player's clock, also while the game is closed. Its owner sees that it is reached, and
// finishes it.
class ZunaTimerData : public IZunaTimerData {
 public:
  ZunaTimerData() = default;
  ZunaTimerData(Engine::TimeSpan interval, std::string notificationText)
      : _interval(interval), _notificationText(std::move(notificationText)) {}

  bool IsTiming() const override { return _isTiming; }
  Engine::DateTime TargetTime() const override { return _target; }
  Engine::TimeSpan IntervalTime() const override { return _interval; }
  bool IsTargetReached() const override { return !_isTiming || Engine::DateTime::Now() >= _target; }
  std::int32_t FinishCount() const override { return _finishCount; }
  const std::string& NotificationText() const { return _notificationText; }
  std::string IntervalString() const { return _interval.ToText(); }
  void SetIntervalString(const std::string& text);  // one that is no time changes nothing

  bool StartTimer();
  void FinishTimer();
  void ReachTargetNow() { _target = Engine::DateTime::Now(); }
  void ChangeTarget(const Engine::DateTime& pDateTime) { _target = pDateTime; }
  void ChangeTarget(Engine::TimeSpan pTimeSpan) { _target += pTimeSpan; }
  void ChangeInterval(Engine::TimeSpan pInterval, bool pIsChangeTagetTime) override;
  void ChangeNotificationText(const std::string& pNotificationText) override { _notificationText = pNotificationText; }
  void ResetFinishCount() { _finishCount = 0; }

  ZunaTimerData Clone() const;  // without its text and its count

  void Fields(Engine::Archive& fields);

 private:
  bool _isTiming = false;
  Engine::DateTime _target;
  Engine::TimeSpan _interval;
  std::int32_t _finishCount = 0;
  std::string _notificationText;
};

}  // namespace Brisel
