/*
 * Asks the team server about teams, players and scores and gives the caller a promise for the
 * answer. The public methods build a Question, and Ask sends it as a coroutine, reads the JSON
 * reply and settles the promise. Questions that need the player's country take a detour through
 * AskInCountry, which waits for the country code first. Joining a team writes the answer to the
 * team state model, and a score from GetTeamData or UpdateTeamScore is stored as a preference and
 * then signalled. Wire has to fill the references before SetUp reads the configuration.
 */
#include "sync/TeamSyncService.h"

#include "data/models/GeneralParameterConfigModel.h"
#include "data/models/TeamStateModel.h"
#include "data/records/RankChange.h"
#include "data/server/ServerTime.h"
#include "data/signals/GameSignals.h"
#include "engine/device/Logger.h"
#include "engine/values/Format.h"
#include "engine/wiring/Injector.h"
#include "kernel/logging/PrivateText.h"
#include "kernel/util/QOPreferences.h"
#include "kernel/wiring/IRoutineRunner.h"
#include "sync/RegionalService.h"
#include "sync/TopData.h"

namespace Quillo {
namespace {

constexpr const char* Tag = "TeamSyncService";

// The reply to a score update. UpdateTeamScore takes its number as the score itself and stores it
// in place of the old one, so nothing is added up on this side.
struct TeamScore {
  std::int32_t score = 0;
  void Fields(Engine::Archive& fields) { fields("score", score); }
};

TeamData TeamWith(const std::string& id) {
  TeamData team;
  team.id = id;
  return team;
}

template <class T>
Engine::Ref<Engine::Promise<T>> NewPromise() {
  return Engine::Make<Engine::Promise<T>>();
}
// The callback holds its own reference to the promise, which keeps the promise alive until the
// answer comes, long after the method that made it has returned.
template <class T>
auto Resolves(const Engine::Ref<Engine::Promise<T>>& promise) {
  return [promise](const T& value) { promise->Resolve(value); };
}
template <class T>
auto Fails(const Engine::Ref<Engine::Promise<T>>& promise) {
  return [promise](const std::string& error) { promise->Fail(error); };
}

}  // namespace

void TeamSyncService::Wire(Engine::Injector& from) {
  from.Into(teamStateModel, connectionHandler, notificationConnectionHandler, topTeamsConnectionHandler, routineRunner,
            regionalService, serverTime, generalParameterConfigModel, logger, teamScoreUpdatedSignal);
}

// A reset time that can't be read, is negative or spans a day or more becomes zero, which means
// midnight UTC. TimeUntilNextTeamScoreReset counts on a value within one day, as it looks ahead to
// tomorrow at most.
void TeamSyncService::SetUp() {
  const bool reads = resetTime_.FromText(generalParameterConfigModel->GetString("TeamsResetTime", "00:00:00"));
  if (!reads || resetTime_ < Engine::TimeSpan() || resetTime_.TotalDays() >= 1) resetTime_ = Engine::TimeSpan();
}

template <class T>
void TeamSyncService::Ask(const Engine::Ref<TeamSyncConnectionHandler>& handler, const char* name, Question question,
                          std::function<void(const T&)> take, std::function<void(const std::string&)> fail) {
  // The answer comes after this method has returned, so the callback holds the service by a
  // counted reference. It holds `name` only as a pointer, which therefore has to outlive the
  // request, as the callers' string literals do.
  const Engine::Ref<TeamSyncService> self(this);
  const auto answer = [=](RequestResult result, const std::string& response) {
    self->logger->Log(
        Tag, Engine::Format("Handle{0}Response (result={1})\nresponse={2}", name, result, PrivateText(response)));
    if (result != RequestResult::Ok) return fail(response);
    T value{};
    // Only the reading stands inside the try, so an exception thrown by `take` isn't mistaken for
    // an unreadable answer.
    try {
      Engine::FromJson(response, value);
    } catch (const std::exception&) {
      return fail(response);
    }
    take(value);
  };
  routineRunner->StartCoroutine(
      handler->SendRequest(question.type, answer, question.score, question.team, question.name, question.flag));
}

// If the country lookup fails, the promise fails with that error and no team request is sent.
template <class T>
void TeamSyncService::AskInCountry(const Engine::Ref<TeamSyncConnectionHandler>& handler, const char* name,
                                   Question question, const Promised<T>& promise) {
  const auto ask = [=, this](const std::string& country) {
    logger->Log(Tag, "CountryCode :" + country);
    // Captured values are const in this lambda, so the question is copied before it is changed.
    // The team is filled in only now and carries the id and country that the model holds at this
    // moment, not at the time of the call.
    Question here = question;
    here.team = CreateTeamData();
    Ask<T>(handler, name, here, Resolves(promise), Fails(promise));
  };
  regionalService->GetCountryCode()->Then(this, ask).Catch(this, Fails(promise));
}

ITeamSyncService::Promised<std::vector<TeamData>> TeamSyncService::GetTeamsByName(const std::string& namePrefix) {
  const auto promise = NewPromise<std::vector<TeamData>>();
  Ask<std::vector<TeamData>>(connectionHandler, "GetTeamsByName", {.type = Type::GetTeamsByName, .name = namePrefix},
                             Resolves(promise), Fails(promise));
  return promise;
}

ITeamSyncService::Promised<std::vector<TeamData>> TeamSyncService::GetTopTeams(bool calcRankChanges) {
  const auto promise = NewPromise<std::vector<TeamData>>();
  AskInCountry(topTeamsConnectionHandler, "GetTopTeams", {.type = Type::GetTeamLeaderboard, .flag = calcRankChanges},
               promise);
  return promise;
}

ITeamSyncService::Promised<std::vector<TeamStateData>> TeamSyncService::GetTeamTopPlayers() {
  const auto promise = NewPromise<std::vector<TeamStateData>>();
  Ask<std::vector<TeamStateData>>(connectionHandler, "GetTopPlayers",
                                  {.type = Type::GetPlayersLeaderboard, .team = TeamWith(teamStateModel->GetTeamId())},
                                  Resolves(promise), Fails(promise));
  return promise;
}

ITeamSyncService::Promised<RankChange> TeamSyncService::CheckRankChanges() { return NewPromise<RankChange>(); }

ITeamSyncService::Promised<TopData> TeamSyncService::RefreshTopIds() {
  const auto promise = NewPromise<TopData>();
  if (teamStateModel->PlayerHasATeam())
    AskInCountry(connectionHandler, "RefreshTopIds", {.type = Type::GetTop}, promise);
  else
    promise->Fail("Error : Attempted to refresh the top ids before a team was joined");
  return promise;
}

ITeamSyncService::Promised<TeamStateData> TeamSyncService::JoinTeam(const std::string& teamId) {
  const auto promise = NewPromise<TeamStateData>();
  const auto join = [this, promise](const TeamStateData& state) {
    // A readable answer may still name no team. The model then keeps its old state.
    if (state.teamInfo->id.empty()) return promise->Fail("The answer names no team");
    // The model changes before the promise resolves, so whoever waits for the promise already
    // finds the new team there.
    teamStateModel->SetState(Engine::Make<TeamStateData>(state));
    promise->Resolve(state);
  };
  // An empty id is sent as "0", any other id unchanged.
  Ask<TeamStateData>(connectionHandler, "JoinTeam",
                     {.type = Type::JoinTeam, .team = TeamWith(teamId.empty() ? "0" : teamId)}, join, Fails(promise));
  return promise;
}

ITeamSyncService::Promised<TeamData> TeamSyncService::GetTeamData(const std::string& teamId) {
  const auto promise = NewPromise<TeamData>();
  // Without the server the last known score has to do.
  const auto fail = [promise](const std::string&) {
    // The error is the score as text and not the server's words: with 120 stored it is "120", with
    // nothing stored "0".
    promise->Fail(std::to_string(QOPreferences::GetValue(ScoreKey, 0)));
  };
  const auto take = [this, promise, fail](const TeamData& team) {
    // An answer without an id takes the same way out as a failed request, and the stored score
    // stays as it was.
    if (team.id.empty()) return fail("");
    NotifyTeamScoreIsUpdated(team.score);
    promise->Resolve(team);
  };
  Ask<TeamData>(notificationConnectionHandler, "GetTeamData", {.type = Type::GetTeam, .team = TeamWith(teamId)}, take,
                fail);
  return promise;
}

ITeamSyncService::Promised<std::int32_t> TeamSyncService::UpdateTeamScore(std::int32_t scoreToAdd) {
  const auto promise = NewPromise<std::int32_t>();
  if (!teamStateModel->PlayerHasATeam()) {
    promise->Fail("Error : Attempted to update team score before a team was joined");
    return promise;
  }
  const auto take = [this, promise](const TeamScore& total) {
    NotifyTeamScoreIsUpdated(total.score);
    promise->Resolve(total.score);
  };
  Ask<TeamScore>(topTeamsConnectionHandler, "UpdateTeamScore", {.type = Type::UpdateScore, .score = scoreToAdd}, take,
                 Fails(promise));
  return promise;
}

TeamData TeamSyncService::CreateTeamData() const {
  TeamData team = TeamWith(teamStateModel->GetTeamId());
  team.teamInfo->countryId = teamStateModel->GetTeamCountry();
  return team;
}

// The score is stored before the signal goes out, so a listener that reads the preference finds
// the new value.
void TeamSyncService::NotifyTeamScoreIsUpdated(std::int32_t score) {
  QOPreferences::SetValue(ScoreKey, score);
  teamScoreUpdatedSignal->Dispatch(score);
}

// With a reset at 06:00 UTC this gives 1 hour at 05:00, 23 hours at 07:00 and zero at exactly
// 06:00, since only a later time moves on to tomorrow. The time is turned into UTC before its date
// is taken, because the reset time is added to the start of the UTC day.
Engine::TimeSpan TeamSyncService::TimeUntilNextTeamScoreReset() {
  const Engine::DateTime now = serverTime->GetLocalTime().ToUtc();
  const Engine::DateTime today = now.Date() + resetTime_;
  return (now > today ? today.AddDays(1) : today) - now;
}

}  // namespace Quillo
