/*
 * Fills three suites with rows that call the energy, event, region and team services, and turns
 * what comes back into a result for the row. Wire has to run before Init, because adding a row
 * needs the injector and the event suite reads the player's name while it builds its list. The
 * services are called only when a row is pressed. Calls that answer later pass their value to a
 * success handler and their error to Fails, so both ways end in the same callback.
 */
#include "debug/LiveTestSuites.h"

#include "data/models/SocialStateModel.h"
#include "data/models/TeamStateModel.h"
#include "data/records/TeamData.h"
#include "engine/values/Random.h"
#include "kernel/util/ArrayString.h"
#include "services/live/EnergySystemService.h"
#include "services/live/EventSystemService.h"
#include "sync/ITeamSyncService.h"
#include "sync/NetworkCheck.h"
#include "sync/RegionalService.h"

namespace Quillo {

using Code = TestCaseResultCode;
using Callback = TestResultCallback;

namespace {

// The handler keeps its own copy of the callback, since the error may arrive after the test method
// has returned.
auto Fails(const Callback& resultCallback) {
  return [resultCallback](const std::string& error) { resultCallback({Code::Failure, error}); };
}

// Only the pointer to the title is kept until the answer comes, so pass a string literal or
// something else that lives as long.
auto ShowsLeaderboard(const Callback& resultCallback, const char* title) {
  return [resultCallback, title](const EventLeaderboardData& data) {
    resultCallback({Code::Success, Engine::Format("{0}\n{1}:{2}\n{3}:{4}", title, "Player Rank:", data.rank,
                                                  "Leaderboard data:", ArrayString(data.leaderboardData))});
  };
}

}  // namespace

// ---- Energy

void EnergyTestSuite::Wire(Engine::Injector& from) {
  // The base fetches the injector, without which AddTest cannot make a row, and the logger.
  TestSuite::Wire(from);
  from.Into(energySystemService);
}

void EnergyTestSuite::Init() {
  AddTest(Action(this, &EnergyTestSuite::TestConsumeEnergy), "Consume Energy");
  AddTest(Action(this, &EnergyTestSuite::TestChargeEnergy), "Charge Energy");
}

void EnergyTestSuite::TestConsumeEnergy(const Callback& resultCallback) {
  energySystemService->ConsumeEnergy(1);
  // Success here says that the call came back; the energy itself is not read again.
  resultCallback({Code::Success, "Success!"});
}

void EnergyTestSuite::TestChargeEnergy(const Callback& resultCallback) {
  energySystemService->ChargeEnergy(1, false);
  resultCallback({Code::Success, "Success!"});
}

// ---- Timed events

void EventsTestSuite::Wire(Engine::Injector& from) {
  TestSuite::Wire(from);
  from.Into(eventSystemService, socialStateModel, networkCheck);
}

void EventsTestSuite::Init() {
  using Suite = EventsTestSuite;
  // Reads the model afresh at each call, so it serves twice: at once, to decide about the first
  // row, and later as a precondition when a row is pressed.
  const auto hasName = [this] { return !socialStateModel->GetPlayerName().empty(); };
  // These conditions are lambdas, so they are asked at each press and not while the list is built.
  // They are asked in the order given to the row, and the first that fails supplies the text:
  // offline and without a name, "Register to Event" answers "No Network Connection".
  const TestPrecondition online = {[this] { return networkCheck->HasInternetConnection(); }, "No Network Connection"};
  const TestPrecondition available = {[this] { return eventSystemService->HaveAvailableEvents(); },
                                      "No Available Events"};
  const TestPrecondition named = {hasName, "Cannot register to an event without a defined player name"};
  const TestPrecondition current = {[this] { return eventSystemService->HaveCurrentEvents(); }, "No Current Events"};

  // The row exists only if the player has a name at this moment. A name given later brings it into
  // the next suite made, not into this one.
  if (hasName()) AddTest(Action(this, &Suite::TestSetPlayerNameForEvent), "Set Player Name");
  AddTest(Action(this, &Suite::TestRegisterToEvent), "Register to Event", "", {online, available, named});
  AddTest(Action(this, &Suite::TestGetTopLeaderboard), "Get top leaderboard", "", {online, current});
  AddTest(Action(this, &Suite::TestGetNeighborsLeaderboard), "Get neighbors leaderboard", "", {online, current});
  AddTest(Action(this, &Suite::TestUpdateEventScore), "Update Event Score", "", {online, current});
}

// Takes the first of the current events, so there must be one. The rows that come here all carry
// the precondition on current events; a new caller needs it too.
std::string EventsTestSuite::CurrentEvent() const { return eventSystemService->GetCurrentEvents().at(0)->id; }

void EventsTestSuite::TestSetPlayerNameForEvent(const Callback& resultCallback) {
  // Gives a name such as "TestUser437", which takes the place of the present one in the model.
  const std::string name = "TestUser" + std::to_string(Engine::Random::Shared().Range(100, 1000));
  socialStateModel->SetPlayerName(name);
  resultCallback({Code::Success, "Set player name: " + name});
}

void EventsTestSuite::TestRegisterToEvent(const Callback& resultCallback) {
  // Registers to the first event on offer; the precondition on available events is what makes sure
  // that the list has one.
  eventSystemService->RegisterToEvent(eventSystemService->GetAvailableEvents().at(0)->id)
      ->Then(this,
             [=](const Engine::Ref<EventStateData>& event) {
               resultCallback({Code::Success, event->ToLogString()});
             })
      .Catch(this, Fails(resultCallback));
}

void EventsTestSuite::TestGetTopLeaderboard(const Callback& resultCallback) {
  eventSystemService->GetTopLeaderboard(CurrentEvent())
      ->Then(this, ShowsLeaderboard(resultCallback, "Got Top leaderboard:"))
      .Catch(this, Fails(resultCallback));
}

void EventsTestSuite::TestGetNeighborsLeaderboard(const Callback& resultCallback) {
  eventSystemService->GetRankAndNeighbours(CurrentEvent())
      ->Then(this, ShowsLeaderboard(resultCallback, "Got Neighbors leaderboard:"))
      .Catch(this, Fails(resultCallback));
}

void EventsTestSuite::TestUpdateEventScore(const Callback& resultCallback) {
  eventSystemService->UpdateEventScore(CurrentEvent(), 10);
  // Empty details leave the row's text as it was, so only the colour shows that the call was made.
  resultCallback({Code::Success, ""});
}

// ---- Teams

void TeamsTestSuite::Wire(Engine::Injector& from) {
  TestSuite::Wire(from);
  from.Into(regionalService, teamSyncService);
}

void TeamsTestSuite::Init() {
  AddTest(Action(this, &TeamsTestSuite::TestGetCountryName), "Get Country");
  AddTest(Action(this, &TeamsTestSuite::TestGetTeamsByName), "Get Teams by name");
}

void TeamsTestSuite::TestGetCountryName(const Callback& resultCallback) {
  regionalService->GetCountryName(true)
      ->Then(this,
             [=](const std::string& name) {
               resultCallback({Code::Success, "Country name:" + name});
             })
      .Catch(this, Fails(resultCallback));
}

void TeamsTestSuite::TestGetTeamsByName(const Callback& resultCallback) {
  const auto tell = [this, resultCallback](const std::vector<TeamData>& teams) {
    // The teams go to the log, one entry each, and the row itself only changes colour. A search
    // that finds no team logs nothing and still counts as a success.
    for (const TeamData& team : teams) logger->Log("TeamsTestSuite", Engine::ToJson(team));
    resultCallback({Code::Success, ""});
  };
  teamSyncService->GetTeamsByName("I")->Then(this, tell).Catch(this, Fails(resultCallback));
}

// Because of the extra id, Action cannot wrap this method; a row for it needs a lambda that
// supplies the id. TestGetTeam is the same in this.
void TeamsTestSuite::TestJoinTeam(const Callback& resultCallback, const std::string& teamId) {
  const auto tell = [this, resultCallback](const TeamStateData& state) {
    logger->Log("TeamsTestSuite", state.ToLogString());
    resultCallback({Code::Success, ""});
  };
  teamSyncService->JoinTeam(teamId)->Then(this, tell).Catch(this, Fails(resultCallback));
}

void TeamsTestSuite::TestGetTeam(const Callback& resultCallback, const std::string& teamId) {
  const auto tell = [this, resultCallback](const TeamData& team) {
    logger->Log("TeamsTestSuite", Engine::ToJson(team));
    resultCallback({Code::Success, ""});
  };
  teamSyncService->GetTeamData(teamId)->Then(this, tell).Catch(this, Fails(resultCallback));
}

}  // namespace Quillo
