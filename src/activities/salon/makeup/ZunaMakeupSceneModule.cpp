/*
 * Binds the makeup signals on top of those of the base module and unbinds them before the base
 * cleans up its own. A signal added to one method must be added to the other too.
 */
#include "activities/salon/makeup/ZunaMakeupSceneModule.h"

#include "activities/salon/makeup/MakeupSignals.h"

namespace Brisel {

void ZunaMakeupSceneModule::InitSignals() {
  ZunaSceneModuleBase::InitSignals();
  Bind<ZunaMakeupCategoryBtnClickSignal>();
  Bind<ZunaMakeupItemBtnStartDragSignal>();
  Bind<ZunaMakeupPaintSignal>();
  Bind<ZunaMakeupPaintEndSignal>();
  Bind<MakeupClearSignal>();
}

void ZunaMakeupSceneModule::CleanSignals() {
  Unbind<ZunaMakeupCategoryBtnClickSignal>();
  Unbind<ZunaMakeupItemBtnStartDragSignal>();
  Unbind<ZunaMakeupPaintSignal>();
  Unbind<ZunaMakeupPaintEndSignal>();
  Unbind<MakeupClearSignal>();
  ZunaSceneModuleBase::CleanSignals();
}

}  // namespace Brisel
