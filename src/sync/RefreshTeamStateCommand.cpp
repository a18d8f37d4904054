#include "sync/RefreshTeamStateCommand.h"

#include "data/models/MatchStateModel.h"
#include "data/models/TeamStateModel.h"
#include "sync/ITeamSyncService.h"

namespace Quillo {

void RefreshTeamStateCommand::Wire(Engine::Injector& from) {
  GameCommand::Wire(from);
  from.Into(teamSyncService, teamStateModel, matchStateModel);
}

void RefreshTeamStateCommand::Execute() {
  logger->Log(Tag, "RefreshTeamScoreCommand.Execute");
  const std::int32_t score = matchStateModel->GetScore("");
  if (!teamStateModel->PlayerHasATeam() || score < 1) return;
  const auto log = [logger = logger, tag = Tag](const std::string& text) { logger->Log(tag, text); };
  teamSyncService->UpdateTeamScore(score)
      ->Then(teamStateModel.Get(),
             [log](std::int32_t total) { log("Team state score updated successfully :" + std::to_string(total)); })
      .Catch(teamStateModel.Get(), [log](const std::string&) { log("Team state score update failed"); });
}

}  // namespace Quillo
