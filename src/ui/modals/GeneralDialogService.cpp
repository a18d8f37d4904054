/*
 * Wraps a copy of the dialog data in a handle and leaves it to the modality manager whether it
 * opens now or waits. InitService has to run before Show, as it fetches that manager.
 */
#include "ui/modals/GeneralDialogService.h"

#include "kernel/services/GeneralDialogData.h"
#include "kernel/services/IModalityManager.h"
#include "ui/modals/AppModalHandle.h"

namespace Quillo {

Engine::Routine GeneralDialogService::InitService(Engine::Ref<IServiceResolver> resolver) {
  _modalityManager = resolver->Get<IModalityManager>();
  co_return;
}

Engine::Ref<IModalHandle> GeneralDialogService::Show(const GeneralDialogData& data, bool isOverriding,
                                                     bool isCloseOnOutSideTap, bool stacking) {
  const auto handle = Engine::Make<AppModalHandle<GeneralDialogData>>("GamePopups/GenericDialog", data);
  // Set before Add, because the manager may read the mask type while it adds the handle.
  handle->SetMaskType(isCloseOnOutSideTap ? IModalMaskType::CloseOnOutSideTap : IModalMaskType::Masked);
  return _modalityManager->Add(handle, isOverriding, stacking);
}

}  // namespace Quillo
