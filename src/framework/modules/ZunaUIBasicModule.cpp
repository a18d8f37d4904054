#include "framework/modules/ZunaUIBasicModule.h"

#include "framework/buttons/ButtonSignals.h"

namespace Brisel {

void ZunaUIBasicModule::InitSignals() {
  Bind<ZunaUIButtonClickSignal>();
  Bind<ZunaUIButtonTriggerClickSignal>();
}

void ZunaUIBasicModule::CleanSignals() {
  Unbind<ZunaUIButtonClickSignal>();
  Unbind<ZunaUIButtonTriggerClickSignal>();
}

}  // namespace Brisel
