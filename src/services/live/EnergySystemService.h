#pragma once

#include <functional>
#include <string>

#include "engine/values/DateTime.h"
#include "engine/world/Ref.h"

namespace Engine {
class ILogger;
}

namespace Quillo {

class CurrencyStateModel;
class EnergyStateModel;
class GeneralParameterConfigModel;
class ServerTime;
struct EnergyChargeCompleteSignal;
struct EnergyConsumedCompleteSignal;

// Energy is spent by playing and comes back with time, one unit after the other. Nothing runs for it: what has come
// back is added when somebody asks how long the next unit takes.
class EnergySystemService : public Engine::Shared {
 public:
  using Stringifier = std::function<std::string(std::int32_t seconds)>;

  std::int32_t MaxEnergy() const;
  std::int32_t MaxCooldownTimer() const;  // seconds for one unit
  std::int32_t EnergyAmount();            // a new player's is full
  bool IsEnergyEmpty() { return EnergyAmount() == 0; }
  bool IsEnergyFull() { return EnergyAmount() == MaxEnergy(); }
  bool IsEnergyPartial() { return !IsEnergyFull() && !IsEnergyEmpty(); }

  void ConsumeEnergy(std::int32_t energyToConsume);  // all of it or nothing
  void ChargeEnergy(std::int32_t energyToCharge, bool allowOvercharge);

  std::string TimeLeftUntilNextCharge(const Stringifier& timeLeftStringifer = DefaultTimeUntilNextChargeStringfier);
  static std::string DefaultTimeUntilNextChargeStringfier(std::int32_t seconds);  // "4:59"

  Engine::TimeSpan CalcTimeSinceLastCharge() const;
  void AdjustForShiftInServerTime();
  static bool FirstTimeRun();  // true once on a device

  void Wire(Engine::Injector& from) override;
  void SetUp() override { AdjustForShiftInServerTime(); }

 private:
  void BeginWait();  // for the next unit
  void CloseShift();

  Engine::Ref<CurrencyStateModel> currencyStateModel;
  Engine::Ref<EnergyStateModel> energyStateModel;
  Engine::Ref<GeneralParameterConfigModel> generalParameterConfigModel;
  Engine::Ref<ServerTime> serverTime;
  Engine::Ref<EnergyChargeCompleteSignal> energyChargeCompleteSignal;
  Engine::Ref<EnergyConsumedCompleteSignal> energyConsumedCompleteSignal;
  Engine::Ref<Engine::ILogger> logger;
};

}  // namespace Quillo
