#pragma once

// Signals of the social services to which the game has no answer yet. They have their commands all the same, so that an
// answer is a change in one place.

#include "kernel/commands/GameCommand.h"

namespace Quillo {

class IGeneralDialogService;
enum class SocialNetwork : std::int32_t;

class OnRequestReceivedCommand : public GameCommand {
 public:
  void Execute() { logger->Log(Tag, "Execute"); }
};

struct OnSocialNetworkInitCommand : Engine::Command {
  void Execute() {}
};

class HandleSocialServerVerificationCompleteCommand : public Engine::Command {
 public:
  void Execute() {}
  static std::string GetSocialNetworkName(SocialNetwork socialNetwork);  // as players know it
};

class SocialNetworkAppRequestResultCommand : public Engine::Command {
 public:
  void Wire(Engine::Injector& from) override;
  void Execute() {}
  void ShowAppRequestDialog(const std::string& result);

 private:
  Engine::Ref<IGeneralDialogService> generalDialog;
};

}  // namespace Quillo
