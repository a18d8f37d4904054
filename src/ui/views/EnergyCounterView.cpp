#include "ui/views/EnergyCounterView.h"

#include "data/signals/GameSignals.h"
#include "engine/canvas/Text.h"
#include "engine/device/Logger.h"
#include "engine/values/Localization.h"
#include "services/live/EnergySystemService.h"
#include "services/live/TickerService.h"

namespace Quillo {

void EnergyCounterView::Wire(Engine::Injector& from) {
  MainView::Wire(from);
  from.Into(energySystemService, energyChargeCompleteSignal, energyConsumedCompleteSignal, tickerService);
}

void EnergyCounterView::AddListeners() {
  MainView::AddListeners();
  energyChargeCompleteSignal->Add(this, &EnergyCounterView::GetEnergyAndHandleUI);
  energyConsumedCompleteSignal->Add(this, &EnergyCounterView::GetEnergyAndHandleUI);
}

void EnergyCounterView::RemoveListeners() {
  energyChargeCompleteSignal->Remove(this, &EnergyCounterView::GetEnergyAndHandleUI);
  energyConsumedCompleteSignal->Remove(this, &EnergyCounterView::GetEnergyAndHandleUI);
  MainView::RemoveListeners();
}

void EnergyCounterView::WhenEnabled() {
  MainView::WhenEnabled();
  if (!energySystemService) return;
  logger->Log(Tag(), "OnEnable - Updating UI & Restarting counter");
  StartRoutine(CountDown());
}

void EnergyCounterView::GetEnergyAndHandleUI() {
  energyCounter->SetText(std::to_string(energySystemService->EnergyAmount()));
  const bool full = energySystemService->IsEnergyFull();
  const bool empty = !full && energySystemService->IsEnergyEmpty();
  if (full) timerCounter->SetText(Engine::Localization::Text("Full"));
  for (const auto& [objects, shown] :
       {std::pair(&fullEnergyList, full), {&partialEnergyList, !full && !empty}, {&emptyEnergyList, empty}})
    for (const auto& object : *objects) object->SetActive(shown);
}

Engine::Routine EnergyCounterView::CountDown() {
  while (true) {
    const std::string left = energySystemService->IsEnergyFull() ? "" : energySystemService->TimeLeftUntilNextCharge();
    GetEnergyAndHandleUI();  // the look at the clock may have filled it, and the server may have changed it
    if (!energySystemService->IsEnergyFull()) timerCounter->SetText(left);
    co_await Engine::Seconds(1);
  }
}

void EnergyCounterView::Fields(Engine::Archive& fields) {
  MainView::Fields(fields);
  fields("partialEnergyList", partialEnergyList)("fullEnergyList", fullEnergyList)("emptyEnergyList", emptyEnergyList);
  fields("energyCounter", energyCounter)("timerCounter", timerCounter);
}

}  // namespace Quillo
