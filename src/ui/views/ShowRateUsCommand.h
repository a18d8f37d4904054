#pragma once

#include "engine/wiring/Commands.h"

namespace Quillo {

class IModalityManager;
class IRateUsService;

// Asks the player for a rating, if the time is right.
class ShowRateUsCommand : public Engine::Command {
 public:
  void Wire(Engine::Injector& from) override;
  void Execute();

 private:
  Engine::Ref<IRateUsService> rateUsService;
  Engine::Ref<IModalityManager> modalityManager;
};

}  // namespace Quillo
