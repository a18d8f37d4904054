/*
 * Declares a command that needs only the modality manager: Wire first, then Execute.
 */
#pragma once

#include "engine/wiring/Commands.h"

namespace Quillo {

class IModalityManager;

class OpenSettingCommand : public Engine::Command {
 public:
  void Wire(Engine::Injector& from) override;
  void Execute();

 private:
  Engine::Ref<IModalityManager> modalityManager;
};

}  // namespace Quillo
