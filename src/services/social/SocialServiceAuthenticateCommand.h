#pragma once

#include "engine/wiring/Commands.h"

namespace Quillo {

class ISocialService;
class SocialSync;

// Links the platform's account to the player after signing in.
class SocialServiceAuthenticateCommand : public Engine::Command {
 public:
  void Wire(Engine::Injector& from) override;
  void Execute();

 private:
  Engine::Ref<ISocialService> socialService;
  Engine::Ref<SocialSync> socialSync;
};

}  // namespace Quillo
