#include "game/map/DailyBounsProgressView.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/values/Format.h"
#include "engine/wiring/Injector.h"
#include "framework/language/GameLocalization.h"
#include "framework/util/QbAction.h"
#include "game/map/DailySignals.h"

namespace Game {

void DailyBounsProgressView::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(progressSignal, stateUpdateSignal);
}

void DailyBounsProgressView::AddListeners() {
  GameView::AddListeners();
  progressSignal->Add(this, &DailyBounsProgressView::initUI);
  stateUpdateSignal->Add(this, &DailyBounsProgressView::ShowCompleteAnim);
}

void DailyBounsProgressView::RemoveListeners() {
  progressSignal->Remove(this, &DailyBounsProgressView::initUI);
  stateUpdateSignal->Remove(this, &DailyBounsProgressView::ShowCompleteAnim);
  GameView::RemoveListeners();
}

void DailyBounsProgressView::OnRegister() {
  GameView::OnRegister();
  textTitle->SetText(Engine::Format(Brisel::GameLocalization::Get("txt_dailybonus_day"), DayIndex));
  todayTip = Object().FindBelow("todaytips");
  todayTip->SetActive(false);
}

// While no gift waits, the tip marks the day of the last one.
void DailyBounsProgressView::initUI(int day, bool available) {
  const bool isDone = day > DayIndex, isToday = day == DayIndex && available;
  haveCompletePanel->Object().SetActive(isDone);
  completeSymbol->Object().SetActive(isDone);
  ActivePanel->Object().SetActive(isToday);
  willshowPanel->Object().SetActive(!isDone && !isToday);
  const int dayBefore = day > 1 ? day - 1 : 5;
  todayTip->SetActive(available ? isToday : DayIndex == dayBefore);
}

void DailyBounsProgressView::ShowCompleteAnim(int day) {
  constexpr float Time = 0.3f;
  if (day != DayIndex) return;
  haveCompletePanel->Object().SetActive(true);
  ActivePanel->Object().SetActive(false);
  const Engine::Ref<Engine::GameObject> mark = &completeSymbol->Object();
  mark->SetActive(true);
  completeSymbol->SetColor({0, 0, 0, 0});
  Brisel::QbAction::Color(mark, {1, 1, 1, 1}, Time, Engine::Ease::Linear);
  mark->GetTransform().SetLocalScale({2, 2, 2});
  Brisel::QbAction::ScaleTo(mark, {1, 1, 1}, Time, Engine::Ease::Linear);
}

void DailyBounsProgressView::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("haveCompletePanel", haveCompletePanel)("ActivePanel", ActivePanel)("willshowPanel", willshowPanel);
  fields("textTitle", textTitle)("DayIndex", DayIndex)("completeSymbol", completeSymbol);
}

}  // namespace Game
