#pragma once

#include <string>
#include <vector>

#include "data/models/EventConfigModel.h"
#include "data/models/EventStateModel.h"
#include "data/records/LeaderboardPlayerData.h"
#include "engine/wiring/Promise.h"
#include "sync/ConnectionHandler.h"

namespace Engine {
class ILogger;
}

namespace Quillo {

class ModelSyncService;
class NetworkCheck;
class PlayerInfoService;
class RemoteImageService;
class ServerTime;
struct EventEndedSignal;

// What there is to show of the timed events.
enum class EventDispatch : std::int32_t { noInternet, showCurrent, showAvailable, noEvents, requestFailed };

struct EventLeaderboardData {
  std::int32_t rank = -1;  // the player's, -1 for none
  std::vector<LeaderboardPlayerData> leaderboardData;
};

// Competitions that are open for a while. The tables say when, the game server knows who takes part. One is open at a
// time: what overlaps it waits.
class EventSystemService : public Engine::Shared {
 public:
  using Events = std::vector<Engine::Ref<EventConfigData>>;
  using EventStates = std::vector<Engine::Ref<EventStateData>>;
  using LeaderboardPromise = Engine::Ref<Engine::Promise<EventLeaderboardData>>;

  Engine::DateTime Now() const;

  void PopulateNextEvents();  // reads the tables again

  // The open event, and the player's part in it: one or none.
  Events GetAvailableEvents();
  EventStates GetCurrentEvents();
  bool HaveAvailableEvents() { return !GetAvailableEvents().empty(); }
  bool HaveCurrentEvents() { return !GetCurrentEvents().empty(); }
  EventDispatch CheckEventState();

  EventStates GetEndedEvents() const;  // those whose prizes the player has not seen yet

  Engine::Ref<Engine::Promise<Engine::Ref<EventStateData>>> RegisterToEvent(const std::string& eventID);
  LeaderboardPromise GetTopLeaderboard(const std::string& eventID);  // an empty one when the request fails
  LeaderboardPromise GetRankAndNeighbours(const std::string& eventID);

  void UpdateEventScore(const std::string& eventID, std::int32_t score);  // the best one counts
  std::string GetRandomLevelForEvent(const std::string& eventID) const;

  Engine::TimeSpan TimeUntilEventEnds(const std::string& eventId) const;
  // "{0} days" on all but the last day, then "{0}:{1:00}:{2:00}", and nothing when it is over.
  std::string TimeUntilEventEndsFormatted(const std::string& eventId, const std::string& dailyTimeFormat,
                                          const std::string& intraDayTimeFormat) const;

  void LoadAvailableEventBannersToCache();

  void Wire(Engine::Injector& from) override;
  void SetUp() override;

 private:
  using Handle = std::function<void(RequestResult result, const std::string& response)>;

  void Ask(ConnectionHandler::RequestType type, const char* name, const std::string& eventID, Handle handle);
  Engine::Ref<EventStateData> KeepRegistration(const std::string& response);

  Engine::Ref<ServerTime> serverTime;
  Engine::Ref<EventConfigModel> eventConfigModel;
  Engine::Ref<EventStateModel> eventStateModel;
  Engine::Ref<ConnectionHandler> connectionHandler;
  Engine::Ref<ModelSyncService> modelSyncService;
  Engine::Ref<IGameDB> gameDB;
  Engine::Ref<NetworkCheck> networkCheck;
  Engine::Ref<PlayerInfoService> playerInfoService;
  Engine::Ref<RemoteImageService> remoteImageService;
  Engine::Ref<ICoroutineFactory> coroutineFactory;
  Engine::Ref<SyncSharedStateSignal> syncSharedStateSignal;
  Engine::Ref<EventEndedSignal> eventEndedSignal;
  Engine::Ref<Engine::ILogger> logger;
  Events _nextEvents;  // not over yet, the earliest first
};

}  // namespace Quillo
