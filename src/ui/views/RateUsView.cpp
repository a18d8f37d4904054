/*
 * Reports the player's choice in the rating dialog to the rating service, and records when the
 * dialog was shown. That time is set as the view starts, so it counts even if no answer follows.
 */
#include "ui/views/RateUsView.h"

#include "data/models/RateUsStateModel.h"
#include "engine/canvas/Toggle.h"
#include "services/IRateUsService.h"

namespace Quillo {

void RateUsView::Wire(Engine::Injector& from) {
  MainView::Wire(from);
  from.Into(rateUsService, rateUsModel);
}

void RateUsView::WhenStarted() {
  MainView::WhenStarted();
  rateUsModel->SetLastDisplayed(Engine::DateTime::Now());
}

void RateUsView::Fields(Engine::Archive& fields) {
  MainView::Fields(fields);
  fields("NeverShowToggle", NeverShowToggle);
}

// Passes a fixed true where the other answers pass the toggle's state, so the toggle has no say
// here.
void RateUsView::OnRateUsClicked() { rateUsService->DialogResultEvent(RateUsDialogResult::Rate, true, false); }
void RateUsView::OnLaterClicked() { Answer(RateUsDialogResult::Later); }
void RateUsView::OnClose() { Answer(RateUsDialogResult::Close); }

void RateUsView::Answer(RateUsDialogResult result) {
  rateUsService->DialogResultEvent(result, NeverShowToggle->IsOn(), false);
}

}  // namespace Quillo
