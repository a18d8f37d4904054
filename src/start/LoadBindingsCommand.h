#pragma once

#include "engine/wiring/Commands.h"

namespace Quillo {

class VELAConfigModel;

// Binds the publishing services that the configuration names, and a null provider for each that is still missing.
class LoadBindingsCommand : public Engine::Command {
 public:
  void Wire(Engine::Injector& from) override;
  void Execute();

 private:
  Engine::Ref<VELAConfigModel> velaConfigModel;
};

}  // namespace Quillo
