#pragma once

#include "engine/device/Logger.h"
#include "engine/wiring/Commands.h"

namespace Quillo {

// The base of commands that write to the log under their own name.
class GameCommand : public Engine::Command {
 public:
  void Wire(Engine::Injector& from) override { from.Into(logger); }
  void SetUp() override { SetTag(); }

  Engine::Ref<Engine::ILogger> logger;
  std::string Tag;

 protected:
  void SetTag();
};

}  // namespace Quillo
