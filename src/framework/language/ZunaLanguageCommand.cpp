#include "framework/language/ZunaLanguageCommand.h"

#include "engine/wiring/Injector.h"

namespace Brisel {

void ZunaLanguageCommand::Wire(Engine::Injector& from) {
  GameCommand::Wire(from);
  from.Into(updateSignal);
}

void ZunaLanguageCommand::Execute(ZunaLanguage languageType) {
  if (languageType == ZunaLanguageSetting::Language()) return;
  ZunaLanguageSetting::SetLanguage(languageType);
  updateSignal->Dispatch();
}

}  // namespace Brisel
