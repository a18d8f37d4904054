#include "framework/language/ZunaLocalizationModule.h"

#include "framework/language/ZunaLanguageCommand.h"

namespace Brisel {

void ZunaLocalizationModule::InitSignals() {
  ZunaModuleBase::InitSignals();
  Bind<ZunaLanguageSetSingal>();
  Bind<ZunaLanguageUpdateSingal>();
  BindCommand<ZunaLanguageSetSingal, ZunaLanguageCommand>();
}

void ZunaLocalizationModule::CleanSignals() {
  Unbind<ZunaLanguageSetSingal>();
  Unbind<ZunaLanguageUpdateSingal>();
  ZunaModuleBase::CleanSignals();
}

}  // namespace Brisel
