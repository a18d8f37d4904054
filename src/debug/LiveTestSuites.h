/*
 * Declares the suites for energy, timed events and teams, each with references to the services its
 * rows call. Wire fills those references, and the base's SetUp then calls Init, which adds the
 * rows. The rows hold a plain pointer back to their suite, so the suite must outlive every press
 * of them.
 */
#pragma once

// What needs the game server, or comes with time.

#include "debug/TestSuite.h"

namespace Quillo {

// Names are enough for the references below; the source file includes the full classes where it
// calls them.
class EnergySystemService;
class EventSystemService;
class ITeamSyncService;
class NetworkCheck;
class RegionalService;
class SocialStateModel;

class EnergyTestSuite : public TestSuite {
 public:
  void Wire(Engine::Injector& from) override;

 protected:
  void Init() override;

 private:
  // Taking the callback alone and returning nothing is the shape that Action can turn into a row.
  void TestConsumeEnergy(const TestResultCallback& resultCallback);
  void TestChargeEnergy(const TestResultCallback& resultCallback);

  Engine::Ref<EnergySystemService> energySystemService;
};

class EventsTestSuite : public TestSuite {
 public:
  void Wire(Engine::Injector& from) override;

 protected:
  void Init() override;

 private:
  void TestSetPlayerNameForEvent(const TestResultCallback& resultCallback);
  void TestRegisterToEvent(const TestResultCallback& resultCallback);
  void TestGetTopLeaderboard(const TestResultCallback& resultCallback);
  void TestGetNeighborsLeaderboard(const TestResultCallback& resultCallback);
  void TestUpdateEventScore(const TestResultCallback& resultCallback);
  std::string CurrentEvent() const;

  Engine::Ref<EventSystemService> eventSystemService;
  // Serves both the check that the player has a name and the row that changes it.
  Engine::Ref<SocialStateModel> socialStateModel;
  Engine::Ref<NetworkCheck> networkCheck;
};

class TeamsTestSuite : public TestSuite {
 public:
  void Wire(Engine::Injector& from) override;

  // For rows with a team of one's own.
  void TestJoinTeam(const TestResultCallback& resultCallback, const std::string& teamId);
  void TestGetTeam(const TestResultCallback& resultCallback, const std::string& teamId);

 protected:
  void Init() override;

 private:
  void TestGetCountryName(const TestResultCallback& resultCallback);
  void TestGetTeamsByName(const TestResultCallback& resultCallback);

  Engine::Ref<RegionalService> regionalService;
  Engine::Ref<ITeamSyncService> teamSyncService;
};

}  // namespace Quillo
