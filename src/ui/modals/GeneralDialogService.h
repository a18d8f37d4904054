/*
 * Turns dialog data into a popup handle and passes it to the modality manager fetched at service
 * start.
 */
#pragma once

#include "kernel/app/FrameService.h"
#include "kernel/services/IGeneralDialogService.h"

namespace Quillo {

class IModalityManager;

// Opens message boxes as popups.
class GeneralDialogService : public FrameService, public IGeneralDialogService {
 public:
  // The returned handle need not be open yet: with isOverriding and stacking both false it queues
  // behind a current popup.
  Engine::Ref<IModalHandle> Show(const GeneralDialogData& data, bool isOverriding, bool isCloseOnOutSideTap,
                                 bool stacking) override;

 protected:
  Engine::Routine InitService(Engine::Ref<IServiceResolver> resolver) override;

 private:
  Engine::Ref<IModalityManager> _modalityManager;
};

}  // namespace Quillo
