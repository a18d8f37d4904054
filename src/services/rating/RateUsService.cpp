/*
 * Collects satisfaction points and decides whether the rating popup may appear. Both methods that
 * report a good moment first call ResetWithNewVersion, then raise the points and ask ShouldShow.
 * Show notes the time from which the cooldown runs, and DialogResultEvent takes in the player's
 * answer. The refusal and the last seen version are kept in Preferences.
 */
#include "services/rating/RateUsService.h"

#include <algorithm>

#include "engine/device/Console.h"
#include "engine/device/Device.h"
#include "engine/device/Preferences.h"
#include "engine/values/Format.h"
#include "engine/values/Numbers.h"
#include "kernel/app/GameApplication.h"
#include "kernel/tree/DataElement.h"
#include "services/kit/QOPRateUs.h"

namespace Quillo {

using Engine::Preferences;

namespace {

constexpr const char* VersionKey = "lastUpdatedVersion";
constexpr const char* PointsKey = "satisfactionPoints";
constexpr const char* DisplayedKey = "lastDisplayed";
constexpr const char* NeverKey = "QOPRateUsNeverShow";

// 1.2.3 counts as 123.
std::int32_t CurrentVersion() {
  std::string version = Engine::TheDevice().bundleVersion;
  std::erase(version, '.');
  return Engine::ParseInt(version).value_or(0);
}

}  // namespace

void RateUsService::SetUp() {
  _neverShow = Preferences::GetInt(NeverKey) == 1;
  _satisfactionPointsThreshold = GameApplication::GetConfiguration("rating")["satisfactionPoints"].To<std::int32_t>();
}

void RateUsService::SetPoints(std::int32_t points) {
  _satisfactionPoints = points;
  Preferences::SetInt(PointsKey, points);
}

void RateUsService::ResetWithNewVersion() {
  // The fallback of -1 lies below the 0 that CurrentVersion gives for an unreadable version, so a
  // first run goes on past the warning, stores the version and clears the points.
  const std::int32_t stored = Preferences::GetInt(VersionKey, -1);
  if (stored == -1)
    Engine::LogWarning("[RateUsService] Warning - Could not parse last version updated by rate us service");
  const std::int32_t current = CurrentVersion();
  if (stored >= current) return;
  Preferences::SetInt(VersionKey, current);
  SetPoints(0);
}

bool RateUsService::SmallSatisfactionPointReached() {
  ResetWithNewVersion();
  ++_satisfactionPoints;
  return ShouldShow(false);
}

bool RateUsService::LargeSatisfactionPointReached() {
  ResetWithNewVersion();
  // One above the threshold, so a single large moment is enough; only a refusal or the cooldown
  // can still hold the popup back.
  _satisfactionPoints = _satisfactionPointsThreshold + 1;
  return ShouldShow(false);
}

// Points are spent only when every check has passed. The two methods above pass false, so asking
// there leaves the points for ShouldShowRateUs, which passes true.
bool RateUsService::ShouldShow(bool resetPoints) {
  if (_neverShow) {
    Engine::Log("ShouldShow return false since _neverShow = true");
    return false;
  }
  // Fractions of a minute count: after 2.9 minutes the answer is still no, after 3 it may be yes.
  if ((Engine::DateTime::Now() - _lastDisplayed).TotalMinutes() < _coolDown) {
    Engine::Log("ShouldShow return false since CoolDown is not over");
    return false;
  }
  if (_satisfactionPoints < _satisfactionPointsThreshold) {
    Engine::Log(
        Engine::Format("ShouldShow return false since _satisfactionPoints '{0}' < "
                       "_satisfactionPointsThreshold '{1}'",
                       _satisfactionPoints, _satisfactionPointsThreshold));
    return false;
  }
  if (resetPoints) SetPoints(0);
  return true;
}

void RateUsService::Show(bool) {
  _lastDisplayed = Engine::DateTime::Now();
  Preferences::SetText(DisplayedKey, _lastDisplayed.ToText());
  QOPRateUs::Popup();
}

void RateUsService::DialogResultEvent(RateUsDialogResult result, bool never, bool) {
  // Going through Show also restarts the cooldown.
  if (result == RateUsDialogResult::Rate) Show(false);
  if (never) Preferences::SetInt(NeverKey, 1);
  _neverShow = never;
}

}  // namespace Quillo
