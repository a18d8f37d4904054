#pragma once

#include "ui/views/GameView.h"

namespace Engine {
class Text;
}

namespace Quillo {

class EnergySystemService;
class TickerService;
struct EnergyChargeCompleteSignal;
struct EnergyConsumedCompleteSignal;

// How much energy the player has, and how long the next unit takes. It looks different when it is empty or full.
class EnergyCounterView : public MainView {
 public:
  void GetEnergyAndHandleUI();

  void Wire(Engine::Injector& from) override;
  void AddListeners() override;
  void RemoveListeners() override;
  void WhenEnabled() override;
  void Fields(Engine::Archive& fields) override;

 private:
  using Objects = std::vector<Engine::Ref<Engine::GameObject>>;

  Engine::Routine CountDown();

  Engine::Ref<EnergySystemService> energySystemService;
  Engine::Ref<EnergyChargeCompleteSignal> energyChargeCompleteSignal;
  Engine::Ref<EnergyConsumedCompleteSignal> energyConsumedCompleteSignal;
  Engine::Ref<TickerService> tickerService;  // its timers begin with who needs them
  Objects partialEnergyList;
  Objects fullEnergyList;
  Objects emptyEnergyList;
  Engine::Ref<Engine::Text> energyCounter;
  Engine::Ref<Engine::Text> timerCounter;
};

}  // namespace Quillo
