#pragma once

#include "engine/wiring/Commands.h"

namespace Quillo {

class ISocialNetworkService;
class SocialStateModel;
class SocialSync;

// Links the social network's account to the player, who asked for it.
class SocialNetworkAuthenticateCommand : public Engine::Command {
 public:
  void Wire(Engine::Injector& from) override;
  void Execute(bool isLoggedIn, const std::string& userId);

 private:
  Engine::Ref<ISocialNetworkService> socialNetworkService;
  Engine::Ref<SocialSync> socialSync;
  Engine::Ref<SocialStateModel> socialStateModel;
};

}  // namespace Quillo
