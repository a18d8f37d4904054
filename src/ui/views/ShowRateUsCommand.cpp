/*
 * Queues the rating popup, masked, if the rating service agrees at that moment; otherwise Execute
 * ends without a trace.
 */
#include "ui/views/ShowRateUsCommand.h"

#include "kernel/services/IModalityManager.h"
#include "services/IRateUsService.h"
#include "ui/modals/AppModalHandle.h"

namespace Quillo {

void ShowRateUsCommand::Wire(Engine::Injector& from) { from.Into(rateUsService, modalityManager); }

void ShowRateUsCommand::Execute() {
  if (!rateUsService->ShouldShowRateUs()) return;
  modalityManager->Add(Engine::Make<AppModalHandle<>>("GamePopups/RateUsModal", IModalMaskType::Masked), true, false);
}

}  // namespace Quillo
