#include "framework/numbers/ZunaTimerData.h"

namespace Brisel {

using Engine::DateTime;
using Engine::TimeSpan;

void ZunaTimerData::SetIntervalString(const std::string& text) {
  TimeSpan read;
  if (read.FromText(text)) _interval = read;
}

bool ZunaTimerData::StartTimer() {
  _isTiming = true;
  _target = DateTime::Now() + _interval;
  return true;
}

void ZunaTimerData::FinishTimer() {
  _isTiming = false;
  _target = DateTime::Now();
  ++_finishCount;
}

void ZunaTimerData::ChangeInterval(TimeSpan pInterval, bool pIsChangeTagetTime) {
  if (pIsChangeTagetTime && _isTiming) _target += pInterval - _interval;
  _interval = pInterval;
}

ZunaTimerData ZunaTimerData::Clone() const {
  ZunaTimerData copy(_interval, "");
  copy._isTiming = _isTiming;
  copy._target = _target;
  return copy;
}

void ZunaTimerData::Fields(Engine::Archive& fields) {
  std::string interval = IntervalString();
  fields("IsTiming", _isTiming)("TargetTime", _target)("FinishCount", _finishCount);
  fields("NotificationText", _notificationText)("IntervalString", interval);
  SetIntervalString(interval);
}

}  // namespace Brisel
