/*
 * Works out the player's energy from a stored amount and the time of the last charge, with no
 * timer running. TimeLeftUntilNextCharge does the catching up: it corrects the stored time, turns
 * the elapsed periods into units through ChargeEnergy, and returns the rest of the wait as text.
 * Spending from a full store and charging both restart the wait through BeginWait. The stored time
 * is the state they share, so a change to when it is written changes how much energy comes back.
 */
#include "services/live/EnergySystemService.h"

#include <algorithm>

#include "data/models/CurrencyStateModel.h"
#include "data/models/EnergyStateModel.h"
#include "data/models/GeneralParameterConfigModel.h"
#include "data/records/CurrenciesType.h"
#include "data/records/Sums.h"
#include "data/server/ServerTime.h"
#include "data/signals/GameSignals.h"
#include "engine/device/Logger.h"
#include "engine/values/Format.h"
#include "engine/values/Numbers.h"
#include "kernel/util/QOPreferences.h"

namespace Quillo {

using Engine::DateTime;
using Engine::TimeSpan;

namespace {

constexpr const char* Tag = "<color=green>EnergySystemService</color>";
constexpr const char* FirstTimerKey = "firstTimer";
constexpr std::int32_t UsualRechargeTime = 300;
constexpr int DaysOfAYear = 365;

// Fractions are cut off, so 1.9 seconds count as 1, and Clamped brings the 64-bit quotient into 32
// bits.
std::int32_t WholeSeconds(TimeSpan span) { return Clamped(span.Ticks() / TimeSpan::TicksPerSecond); }

}  // namespace

void EnergySystemService::Wire(Engine::Injector& from) {
  from.Into(currencyStateModel, energyStateModel, generalParameterConfigModel, serverTime, energyChargeCompleteSignal,
            energyConsumedCompleteSignal, logger);
}

std::int32_t EnergySystemService::MaxEnergy() const {
  return generalParameterConfigModel->GetInt("EnergySystemMaxCharge", 0);
}

std::int32_t EnergySystemService::MaxCooldownTimer() const {
  const std::string text = generalParameterConfigModel->GetString("EnergySystemRechargeTime", "");
  // A missing or unreadable setting falls back to 300 seconds. A readable 0 is kept, so callers
  // that divide by the period must check for it.
  return Engine::ParseInt(text).value_or(UsualRechargeTime);
}

std::int32_t EnergySystemService::EnergyAmount() {
  // Having no energy entry marks a new player, who is filled up to the maximum. An entry with
  // amount 0 is a spent store and is left alone. This is why a mere query can change state and
  // dispatch a signal.
  if (!currencyStateModel->GetCurrency(CurrenciesType::energy)) {
    currencyStateModel->IncreaseCurrency(CurrenciesType::energy, MaxEnergy());
    energyChargeCompleteSignal->Dispatch();
  }
  return currencyStateModel->GetCurrencyAmount(CurrenciesType::energy);
}

void EnergySystemService::ConsumeEnergy(std::int32_t energyToConsume) {
  const std::int32_t held = EnergyAmount();
  if (held < energyToConsume) return;
  // Below the maximum a wait is already running and must go on: restarting it at each spend would
  // take away the seconds already waited.
  if (held >= MaxEnergy()) BeginWait();  // the last charge may lie days back, and days would come back at once
  currencyStateModel->DecreaseCurrency(CurrenciesType::energy, energyToConsume);
  logger->Log(Tag, "Consuming energy by " + std::to_string(energyToConsume));
  energyConsumedCompleteSignal->Dispatch();
}

void EnergySystemService::ChargeEnergy(std::int32_t energyToCharge, bool allowOvercharge) {
  const std::int32_t held = EnergyAmount();
  if (held == MaxEnergy()) return logger->Log(Tag, "Energy full - skipping charge");
  // With 8 of 10 held, a charge of 5 is cut to 2. With 12 of 10 held, the room is -2, and the next
  // line raises that to 0 so that a charge can't take energy away.
  std::int32_t charge = allowOvercharge ? energyToCharge : std::min(energyToCharge, Sum(MaxEnergy(), -held));
  charge = std::max(charge, 0);
  // Comes before the first-run check, so the wait restarts even when that check skips the charge.
  BeginWait();
  if (FirstTimeRun()) return logger->Log(Tag, "First time run - skipping charge");
  logger->Log(Tag, "Charging energy by " + std::to_string(charge));
  currencyStateModel->IncreaseCurrency(CurrenciesType::energy, charge);
  energyChargeCompleteSignal->Dispatch();
}

// Asking uses the answer up: the key is written on the first call, so a second call returns false.
bool EnergySystemService::FirstTimeRun() {
  if (QOPreferences::HasKey(FirstTimerKey)) return false;
  QOPreferences::SetValue(FirstTimerKey, 1);
  return true;
}

void EnergySystemService::BeginWait() { energyStateModel->SetLastChargeTime(serverTime->GetLocalTime().ToText()); }

TimeSpan EnergySystemService::CalcTimeSinceLastCharge() const {
  return serverTime->GetLocalTime() - serverTime->ToLocal(energyStateModel->LastChargeTime());
}

// The game clock is the device's until a server has told the time, and may leap then: the wait goes on from where it
// was when the game was left.
void EnergySystemService::AdjustForShiftInServerTime() {
  try {
    // A gap of over a year is taken as a leap of the clock, not as real absence. Shorter gaps
    // count as time waited.
    if (CalcTimeSinceLastCharge() > TimeSpan(DaysOfAYear, 0, 0, 0)) CloseShift();
  } catch (const std::exception& error) {
    logger->LogError(Tag,
                     std::string("ERROR - Could not adjust last charge for shift in server time. ") + error.what());
    // If the times can't be worked out, the wait starts afresh from now, which leaves a usable
    // time in the model for the next call.
    BeginWait();
  }
}

void EnergySystemService::CloseShift() {
  logger->Log(Tag, "AdjustForShiftInServerTime - shift in time since last charge");
  const DateTime last = serverTime->ToLocal(energyStateModel->LastChargeTime());
  const DateTime persisted = serverTime->GetPersistedServerTime();
  // The part of the wait that had passed by the last persisted server time. With a last charge at
  // 10:00 and a persisted time of 10:02, it is two minutes; the new charge time becomes now minus
  // two minutes, leaving 180 of 300 seconds.
  const TimeSpan difference = persisted - last;
  // A persisted time at or before the last charge tells nothing about the time waited, so the
  // stored time stays.
  if (difference <= TimeSpan()) return;
  logger->Log(Tag, "Restting last charge time due to shift in server time");
  energyStateModel->SetLastChargeTime((serverTime->GetLocalTime() - difference).ToText());
  logger->Log(Tag, Engine::Format("Adjusted for shift in server time - lastCharge:{0}, "
                                  "serverTimeWhenLastWentToBackground:{1} difference:{2} setting last charge time to: "
                                  "{3}",
                                  last, persisted, difference.ToText(), energyStateModel->LastChargeTime()));
}

std::string EnergySystemService::TimeLeftUntilNextCharge(const Stringifier& timeLeftStringifer) {
  // Has to run before the elapsed time is read, or a leap of the clock would be paid out as
  // energy.
  AdjustForShiftInServerTime();
  TimeSpan elapsed = CalcTimeSinceLastCharge();
  // The last charge lies in the future, so the clock has gone back. The wait restarts in full,
  // with nothing credited.
  if (elapsed < TimeSpan()) {
    logger->Log(Tag, "TimeLeftUntilNextCharge - possible time manipulation, time since last charge : " +
                         std::to_string(elapsed.Seconds()));
    BeginWait();
    elapsed = TimeSpan();
  }
  const std::int32_t period = MaxCooldownTimer();
  if (WholeSeconds(elapsed) > period && !IsEnergyFull()) {
    // With a period of 300, 950 elapsed seconds give 3 units, which ChargeEnergy limits to the
    // free room. A period of 0 charges nothing and avoids the division by zero.
    ChargeEnergy(period == 0 ? 0 : WholeSeconds(elapsed) / period, false);
    // ChargeEnergy has moved the stored time, so the old value no longer holds.
    elapsed = CalcTimeSinceLastCharge();
  }
  std::int32_t left = Sum(period, -WholeSeconds(elapsed));
  // Full energy gets here, since no charge restarts its wait: 1000 elapsed seconds of a 300 second
  // period give -700, and the usual 300 is shown instead.
  if (left < 0) {
    logger->LogError(Tag, "TimeLeftUntilNextCharge ERROR : " + std::to_string(elapsed.Seconds()));
    left = UsualRechargeTime;
  }
  return timeLeftStringifer(left);
}

std::string EnergySystemService::DefaultTimeUntilNextChargeStringfier(std::int32_t seconds) {
  // The seconds are padded to two digits and the minutes are not: 299 becomes 4:59 and 65 becomes
  // 1:05.
  return Engine::Format("{0:0}:{1:00}", seconds / 60, seconds % 60);
}

}  // namespace Quillo
