/*
 * Stores the email address in the social state just as it arrives; Wire has to supply that state
 * first.
 */
#pragma once

#include "data/models/SocialStateModel.h"
#include "engine/wiring/Commands.h"

namespace Quillo {

class SocialNetworkUserEmailReadyCommand : public Engine::Command {
 public:
  void Wire(Engine::Injector& from) override { from.Into(socialStateModel); }
  void Execute(const std::string& email) { socialStateModel->SetEmail(email); }

 private:
  Engine::Ref<SocialStateModel> socialStateModel;
};

}  // namespace Quillo
