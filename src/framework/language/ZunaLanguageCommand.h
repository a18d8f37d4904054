#pragma once

#include "framework/language/ZunaLanguageSetting.h"
#include "kernel/commands/GameCommand.h"

namespace Brisel {

// Changes the language and tells whoever shows texts.
class ZunaLanguageCommand : public Quillo::GameCommand {
 public:
  void Wire(Engine::Injector& from) override;
  void Execute(ZunaLanguage languageType);

 private:
  Engine::Ref<ZunaLanguageUpdateSingal> updateSignal;
};

}  // namespace Brisel
