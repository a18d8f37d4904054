/*
 * Finds out which timed event is open, what part the player has in it, and talks to the game
 * server about registration and leaderboards. PopulateNextEvents builds a list sorted by start
 * time, and the queries about open events look at its first entry, refreshing the list when that
 * entry has ended. Server requests go through Ask, which starts a coroutine and later hands the
 * response to a handler that settles the returned promise. Registrations are saved locally before
 * the promise resolves, so later score updates can find the event in the state model.
 */
#include "services/live/EventSystemService.h"

#include <algorithm>

#include "data/server/ServerTime.h"
#include "data/signals/GameSignals.h"
#include "engine/device/Logger.h"
#include "engine/values/Random.h"
#include "kernel/logging/PrivateText.h"
#include "kernel/tasks/ICoroutineFactory.h"
#include "kernel/util/StringExtensions.h"
#include "services/PlayerInfoService.h"
#include "services/RemoteImageService.h"
#include "sync/ModelSyncService.h"
#include "sync/NetworkCheck.h"

namespace Quillo {

using Engine::DateTime;
using Engine::Format;
using Engine::Ref;
using Engine::TimeSpan;
using RequestType = ConnectionHandler::RequestType;

namespace {

constexpr const char* Tag = "<color=blue>EventSystemService</color>";
// Limits how much of a registration response goes into the log; the saved row is not cut.
constexpr std::size_t MostLogged = 200;

struct TopAnswer {
  std::vector<LeaderboardPlayerData> topLeaderboard;
  void Fields(Engine::Archive& fields) { fields("topLeaderboard", topLeaderboard); }
};

struct NeighboursAnswer {
  std::vector<LeaderboardPlayerData> neighborsLeaderboard;
  // Stays at -1 if the response carries no rank, the same mark for none as in
  // EventLeaderboardData.
  std::int32_t rank = -1;
  void Fields(Engine::Archive& fields) { fields("neighborsLeaderboard", neighborsLeaderboard)("rank", rank); }
};

// None when the request failed, or when something else than the game server has answered.
template <class T>
std::optional<T> Read(RequestResult result, const std::string& response) {
  if (result != RequestResult::Ok) return std::nullopt;
  try {
    T answer;
    Engine::FromJson(response, answer);
    return answer;
  } catch (const std::exception& error) {
    // Parsing errors are logged and turned into an empty result here, so callers handle bad JSON
    // and failed requests alike.
    Engine::ConsoleLogger()->LogError(Tag, error.what());
    return std::nullopt;
  }
}

}  // namespace

void EventSystemService::Wire(Engine::Injector& from) {
  from.Into(serverTime, eventConfigModel, eventStateModel, connectionHandler, modelSyncService, gameDB, networkCheck,
            playerInfoService, remoteImageService, coroutineFactory, syncSharedStateSignal, eventEndedSignal, logger);
}

void EventSystemService::SetUp() {
  // The list has to be filled first, because the banners are picked from the open event in it.
  PopulateNextEvents();
  LoadAvailableEventBannersToCache();
}

DateTime EventSystemService::Now() const { return serverTime->GetLocalTime(); }

// ---- What is on

void EventSystemService::PopulateNextEvents() {
  _nextEvents = eventConfigModel->GetAllConfigs();
  // The time is taken once, so the entire list is judged against the same moment.
  std::erase_if(_nextEvents, [now = Now()](const auto& event) { return event->endTime <= now; });
  // A stable sort keeps events with equal start times in the order of the tables, so the choice of
  // the first one doesn't vary between calls.
  std::ranges::stable_sort(_nextEvents, {}, [](const auto& event) { return event->startTime; });
}

EventSystemService::Events EventSystemService::GetAvailableEvents() {
  // Looking at the first entry is enough, as the others wait behind it. If A runs from 10 to 14
  // and B from 12 to 16, B is offered once A has ended.
  if (!_nextEvents.empty() && _nextEvents[0]->endTime < Now()) {
    // The id is copied because refilling the list replaces the entry it comes from.
    const std::string ended = _nextEvents[0]->id;
    logger->Log(Tag, "Event ended : " + ended);
    PopulateNextEvents();  // first, since whoever hears of it asks what is on now
    eventEndedSignal->Dispatch(ended);
  }
  // The start is exclusive: at exactly startTime the event is not open yet.
  if (_nextEvents.empty() || _nextEvents[0]->startTime >= Now()) return {};
  return {_nextEvents[0]};
}

EventSystemService::EventStates EventSystemService::GetCurrentEvents() {
  const Events open = GetAvailableEvents();
  EventStates current = open.empty() ? EventStates() : eventStateModel->GetUnConcludedEvents();
  // With no open event, current is already empty, so the predicate doesn't run and open[0] is not
  // touched.
  std::erase_if(current, [&](const auto& event) { return event->id != open[0]->id; });
  return current;
}

EventDispatch EventSystemService::CheckEventState() {
  if (!networkCheck->HasInternetConnection()) return EventDispatch::noInternet;
  // Asked before the available events, since a current event is also an available one and would
  // otherwise be reported as merely available.
  if (HaveCurrentEvents()) return EventDispatch::showCurrent;
  return HaveAvailableEvents() ? EventDispatch::showAvailable : EventDispatch::noEvents;
}

EventSystemService::EventStates EventSystemService::GetEndedEvents() const {
  EventStates ended = eventStateModel->GetUnConcludedEvents();
  std::erase_if(ended, [&](const auto& event) {
    // Events that are gone from the tables are dropped first, which keeps GetEventEndDate from
    // being asked about an unknown id. The rest count as ended once their end lies strictly in the
    // past.
    return !eventConfigModel->EventExists(event->id) || eventConfigModel->GetEventEndDate(event->id) >= Now();
  });
  return ended;
}

// ---- The game server

void EventSystemService::Ask(RequestType type, const char* name, const std::string& eventID, Handle handle) {
  // The reference in self keeps the service alive until the response arrives, which the handlers
  // rely on because they capture a bare this. The name is kept as a pointer, so it must outlive
  // the request, as the string literals passed here do.
  const auto answer = [self = Ref<EventSystemService>(this), name, handle](RequestResult result,
                                                                           const std::string& response) {
    self->logger->Log(Tag, Format("Handle{0}Response (result={1})\nresponse={2}", name, result, PrivateText(response)));
    handle(result, response);
  };
  coroutineFactory->StartCoroutine(connectionHandler->SendRequest(type, answer, eventID));
}

Ref<Engine::Promise<Ref<EventStateData>>> EventSystemService::RegisterToEvent(const std::string& eventID) {
  const auto promise = Engine::Make<Engine::Promise<Ref<EventStateData>>>();
  const auto handle = [this, promise](RequestResult result, const std::string& response) {
    // The promise settles in one of three ways: a failed request goes to the sync service and
    // fails with the response, a usable row resolves it, and a row that can't be kept fails it
    // with a fixed text.
    if (result != RequestResult::Ok) {
      modelSyncService->HandleErrorResponse(result, response);
      return promise->Fail(response);
    }
    if (const Ref<EventStateData> event = KeepRegistration(response)) return promise->Resolve(event);
    logger->LogError(Tag, "HandleRegisterToEventResponse : Could not load new registered event");
    promise->Fail("Could not load event");
  };
  Ask(RequestType::EventSystemRegistration, "RegisterToEvent", eventID, handle);
  return promise;
}

// The answer is the player's row, which the game keeps as it came.
Ref<EventStateData> EventSystemService::KeepRegistration(const std::string& response) {
  const auto row = Read<EventStateData>(RequestResult::Ok, response);
  // A response that parses but has no id can't be stored under a key, so it counts as no
  // registration.
  if (!row || row->id.empty()) return nullptr;
  const std::string table = row->GetTableName();
  Engine::Log(Format("Saving sharedItem: table={0} id={1} data={2}", table, row->id,
                     PrivateText(StringExtensions::SSubstring(response, MostLogged))));
  // Saved before the signal goes out, so whoever reacts to it can already read the row. The raw
  // response is stored, which also keeps fields that EventStateData doesn't know.
  gameDB->SaveSharedState(table, row->id, response);
  syncSharedStateSignal->Dispatch({table});
  // Returns the state model's entry, not the parsed row, and null if the model has none, which
  // RegisterToEvent turns into a failure.
  return eventStateModel->GetEvent(row->id);
}

EventSystemService::LeaderboardPromise EventSystemService::GetTopLeaderboard(const std::string& eventID) {
  const auto promise = Engine::Make<Engine::Promise<EventLeaderboardData>>();
  const auto handle = [this, promise](RequestResult result, const std::string& response) {
    EventLeaderboardData leaderboard;
    // A failed or unreadable response becomes an empty list, so this promise resolves in either
    // case and the rank stays -1.
    leaderboard.leaderboardData = Read<TopAnswer>(result, response).value_or(TopAnswer()).topLeaderboard;
    const std::string player = playerInfoService->PlayerId();
    const auto own = std::ranges::find_if(leaderboard.leaderboardData, [&](const LeaderboardPlayerData& each) {
      // The ids are compared as text, because the leaderboard holds a number and the player
      // service a string.
      return std::to_string(each.playerId) == player;
    });
    // A player outside the top list keeps rank -1, even if they take part; GetRankAndNeighbours
    // asks for the rank itself.
    if (own != leaderboard.leaderboardData.end()) leaderboard.rank = own->rank;
    promise->Resolve(leaderboard);
  };
  Ask(RequestType::GetTopLeaderboardRequest, "GetTopLeaderboard", eventID, handle);
  return promise;
}

EventSystemService::LeaderboardPromise EventSystemService::GetRankAndNeighbours(const std::string& eventID) {
  const auto promise = Engine::Make<Engine::Promise<EventLeaderboardData>>();
  const auto handle = [this, promise](RequestResult result, const std::string& response) {
    if (const auto answer = Read<NeighboursAnswer>(result, response))
      return promise->Resolve({answer->rank, answer->neighborsLeaderboard});
    // Unlike the top list, a missing answer fails the promise. The sync service hears about failed
    // requests, but not about a successful one whose text can't be read.
    if (result != RequestResult::Ok) modelSyncService->HandleErrorResponse(result, response);
    promise->Fail(response);
  };
  Ask(RequestType::GetRankAndNeighboursRequest, "GetRankAndNeighbours", eventID, handle);
  return promise;
}

// ---- Playing

void EventSystemService::UpdateEventScore(const std::string& eventID, std::int32_t score) {
  const Ref<EventStateData> event = eventStateModel->GetEvent(eventID);
  if (!event) return logger->LogWarning(Tag, "The player takes no part in event " + eventID);
  // Equal or lower scores are dropped without saving: with 120 stored, 100 changes nothing and 150
  // is written.
  if (event->score >= score) return;
  event->score = score;
  eventStateModel->SaveEvent(*event);
  logger->Log(Tag, Format("Updated Event:{0} score:{1}", eventID, score));
}

std::string EventSystemService::GetRandomLevelForEvent(const std::string& eventID) const {
  const std::vector<std::string> levels = eventConfigModel->GetLevels(eventID);
  // Drawn just when there is at least one level, as an empty list has no valid index. Callers must
  // expect an empty string for that case.
  if (!levels.empty()) return levels[Engine::Random::Shared().Range(0, static_cast<int>(levels.size()))];
  logger->LogWarning(Tag, "There are no levels for event " + eventID);
  return "";
}

TimeSpan EventSystemService::TimeUntilEventEnds(const std::string& eventId) const {
  return eventConfigModel->GetEventEndDate(eventId) - Now();
}

std::string EventSystemService::TimeUntilEventEndsFormatted(const std::string& eventId,
                                                            const std::string& dailyTimeFormat,
                                                            const std::string& intraDayTimeFormat) const {
  const TimeSpan left = TimeUntilEventEnds(eventId);
  // Below zero the event is over. Exactly zero still goes on and is written as zeros in the
  // intraday format.
  if (left < TimeSpan()) return "";
  // With 2 days and 3 hours left, the daily format gets 2 and the hours are dropped. Under one
  // day, hours, minutes and seconds are passed instead.
  if (left.Days() > 0) return Format(dailyTimeFormat, std::to_string(left.Days()));
  return Format(intraDayTimeFormat, left.Hours(), left.Minutes(), left.Seconds());
}

void EventSystemService::LoadAvailableEventBannersToCache() {
  logger->Log(Tag, "Loading available event banners to cache...");
  // Covers the event that is open now; events still to come are not loaded ahead. Assets of other
  // types than ServerImage are passed over.
  for (const auto& event : GetAvailableEvents())
    for (const AssetData& asset : event->assets)
      if (asset.assetType == AssetType::ServerImage) remoteImageService->LoadRemoteImage(asset);
}

}  // namespace Quillo
