#pragma once

#include "kernel/commands/GameCommand.h"

namespace Quillo {

class ITeamSyncService;
class MatchStateModel;
class TeamStateModel;

// Adds what the player has just reached to the score of the team. It runs at the end of a match.
class RefreshTeamStateCommand : public GameCommand {
 public:
  void Wire(Engine::Injector& from) override;
  void Execute();

 private:
  Engine::Ref<ITeamSyncService> teamSyncService;
  Engine::Ref<TeamStateModel> teamStateModel;
  Engine::Ref<MatchStateModel> matchStateModel;
};

}  // namespace Quillo
