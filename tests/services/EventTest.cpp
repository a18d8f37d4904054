// Timed events against the stand-in server, timers on two clocks, reports to the server, and what friends see of each
// other.

#include "data/models/SocialStateModel.h"
#include "data/server/IVelaAnalyticsProvider.h"
#include "data/server/ServerTime.h"
#include "data/signals/GameSignals.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/Text.h"
#include "kernel/signals/SocialSignals.h"
#include "services/ISocialService.h"
#include "services/PlayerInfoService.h"
#include "services/live/EventSystemService.h"
#include "services/live/TickerService.h"
#include "services/social/RequestStateModel.h"
#include "sync/NetworkCheck.h"
#include "sync/SocialSync.h"
#include "tests/sync/ServedGame.h"
#include "ui/views/SendRequestView.h"
#include "ui/views/SocialMapView.h"

using namespace Quillo;
using Server::Mishap;

namespace {

// The map of levels that a game would have.
struct LevelMap : Engine::Component, IMapImagesDisplayer {
  // Level n has entry n - 1, and at() throws for a level outside the list. The picture is searched
  // among inactive objects too, as it may be hidden until its image arrives. Repeated calls are
  // recorded as well, so shown tells how often the map was drawn.
  void DisplayImageForLevel(int level, const Engine::Ref<Engine::Texture>& image) override {
    shown.push_back(level);
    const auto picture = levels.at(level - 1)->GetBelow<Engine::RawImage>(Engine::Include::Inactive);
    picture->Object().SetActive(true);
    picture->SetTexture(image);
  }
  // Names levels alone, so that the list comes from the loaded object while shown starts out
  // empty.
  void Fields(Engine::Archive& fields) override { fields("levels", levels); }

  std::vector<Engine::Ref<Engine::GameObject>> levels;
  std::vector<int> shown;
};

class Events : public ServedGame {
 protected:
  Events() {
    LeadToServer();
    StartServed();
    Play(1);
    clock = Get<ServerTime>();
    events = Get<EventSystemService>();
    Play(1);  // the connection is looked for
    // The date has to be set before the events are populated, since which of them are on offer
    // depends on it.
    GoTo("2029-05-15T12:00:00Z");
    events->PopulateNextEvents();
  }
  // The wall clock is global; a function that a test has put there must not outlive it.
  ~Events() override { Engine::SetWallClock(nullptr); }

  // The server tells its own time again and again; this stays on top of it.
  void GoTo(const char* time) {
    // The local time already contains the present skip, so the distance is added to it rather than
    // put in its place. From noon on 15 May to 05:59 on 31 May, the skip grows by 15 days, 17
    // hours and 59 minutes.
    const Engine::TimeSpan way = Engine::DateTime::Parse(time) - clock->GetLocalTime();
    clock->SetSkipTimeForDebug(clock->SkipTimeForDebug() + way);
  }

  static Engine::Ref<Engine::GameObject> Show(const std::string& path) {
    Engine::Resources::SetFolders({"tests/content/resources", "content/resources"});
    return Engine::Instantiate(Engine::LoadResource<Engine::GameObject>(path));
  }

  // What a promise answers within a second, or its error behind a "!".
  template <class T, class Text>
  std::string Answer(const Engine::Ref<Engine::Promise<T>>& promise, Text text) {
    // Both callbacks hold a reference to the box, so a promise that settles after this method has
    // returned still writes into living memory. The text stays "none" if neither was called in
    // time.
    const auto answer = Engine::Make<Engine::Boxed<std::string>>("none");
    promise->Then(answer.Get(), [answer, text](const T& value) { answer->value = text(value); })
        .Catch(answer.Get(), [answer](const std::string& error) { answer->value = "!" + error; });
    Play(1);
    return answer->value;
  }
  std::string Register(const std::string& event) {
    return Answer(events->RegisterToEvent(event), [](const auto& row) { return row->id; });
  }
  // Puts the rank first, then name=score for each row, such as "1 Ada=40". Without rows the rank
  // stands alone.
  static std::string Rank(const EventLeaderboardData& data) {
    std::string text = std::to_string(data.rank);
    for (const auto& each : data.leaderboardData) text += " " + each.playerName + "=" + std::to_string(each.score);
    return text;
  }

  Engine::Ref<ServerTime> clock;
  Engine::Ref<EventSystemService> events;
};

TEST_F(Events, GoFromRegistrationToTheirEnd) {
  // A lost connection goes before everything else, even though an event is on offer.
  Get<NetworkCheck>()->SetFakeNoConnection(true);
  EXPECT_EQ(events->CheckEventState(), EventDispatch::noInternet);
  Get<NetworkCheck>()->SetFakeNoConnection(false);
  EXPECT_EQ(events->CheckEventState(), EventDispatch::showAvailable);
  EXPECT_EQ(events->GetAvailableEvents().at(0)->id, "spring_gala") << "the one that overlaps it waits";
  // Nobody has joined yet: no rows, and a rank of -1.
  EXPECT_EQ(Answer(events->GetTopLeaderboard("spring_gala"), Rank), "-1");

  Get<SocialStateModel>()->SetPlayerName("Ada");
  EXPECT_EQ(Register("spring_gala"), "spring_gala");
  EXPECT_EQ(events->CheckEventState(), EventDispatch::showCurrent);

  // The best score counts: 30 after 40 neither replaces it nor adds up to 70.
  events->UpdateEventScore("spring_gala", 40);
  events->UpdateEventScore("spring_gala", 30);
  events->UpdateEventScore("movie_night", 30);  // the player is not in it
  Play(7);
  EXPECT_EQ(Answer(events->GetTopLeaderboard("spring_gala"), Rank), "1 Ada=40");
  EXPECT_EQ(Answer(events->GetRankAndNeighbours("spring_gala"), Rank), "1 Ada=40");
  EXPECT_NE(events->GetRandomLevelForEvent("spring_gala"), "");
  EXPECT_EQ(events->GetRandomLevelForEvent("no such event"), "");

  // The first format serves while a full day or more is left, the second below that. The event
  // ends on 1 June at 06:00: a minute after 05:59 on the day before, exactly one day remains, and
  // at 06:00:01 it is 23:59:59. Past the end the text is empty.
  const auto left = [this] { return events->TimeUntilEventEndsFormatted("spring_gala", "{0} days", "{0}:{1}:{2}"); };
  const struct {
    const char *now, *left;
  } times[] = {{"2029-05-31T05:59:00Z", "1 days"}, {"2029-05-31T06:00:01Z", "23:59:59"}, {"2029-06-01T06:00:01Z", ""}};
  // The second member is bound as text because left already names the function above.
  for (const auto& [now, text] : times) {
    GoTo(now);
    EXPECT_EQ(left(), text) << now;
  }
  std::string told;
  // The listener calls back into the service while it is being told. By then the list must already
  // have moved on to movie_night; an empty one would make at(0) throw.
  Get<EventEndedSignal>()->Add(&*events, [&](const std::string& id) {
    told += id + " then " + events->GetAvailableEvents().at(0)->id;  // whoever hears of it may ask
  });
  EXPECT_EQ(events->GetEndedEvents().size(), 1u);
  const auto inbox = Show("live/Inbox");
  EXPECT_EQ(inbox->GetBelow<Engine::Text>()->GetText(), "1");
  EXPECT_EQ(events->CheckEventState(), EventDispatch::showAvailable);
  EXPECT_EQ(told, "spring_gala then movie_night");

  // Each mishap serves one request. The server's own text becomes the error for the 404, while for
  // an answer that cannot be read it is enough that there is an error. Neither attempt may leave
  // the player registered, so the event is still on offer afterwards.
  server.Switch("events", {.mishap = Mishap::Status, .number = 404, .text = "gone", .times = 1});
  EXPECT_EQ(Register("movie_night"), "!gone");
  server.Switch("events", {.mishap = Mishap::Text, .text = "<html>", .times = 1});
  EXPECT_EQ(Register("movie_night")[0], '!');
  EXPECT_EQ(events->CheckEventState(), EventDispatch::showAvailable);
}

TEST_F(Events, BelongToThePlayerWhoAsked) {
  // Holds back the answer to the first player's registration until another player is signed in.
  server.Switch("events", {.mishap = Mishap::Held, .times = 1});
  std::string error;
  events->RegisterToEvent("spring_gala")->Catch(&*events, [&](const std::string& text) { error = text; });
  Play(1);
  Get<SocialSync>()->SwitchUser("0");  // a new one
  Play(12);
  EXPECT_EQ(Get<PlayerInfoService>()->PlayerId(), "2");
  // The answer now arrives too late: the promise must fail, and the new player must not find
  // himself in an event that he never joined.
  server.Release();
  Play(1);
  EXPECT_NE(error, "");
  EXPECT_FALSE(events->HaveCurrentEvents());
}

TEST_F(Events, TimersKeepTheirPaceWhenTheConnectionGoes) {
  const auto ticker = Get<TickerService>();
  const auto network = Get<NetworkCheck>();
  server.Switch("players", {.mishap = Mishap::Held});  // its time is not that of this game, which runs faster
  Play(6);
  // Ties the wall clock to the seconds of the test, so that it advances with Play. It has to be in
  // place before the timers start, or they would begin at one time and be measured against
  // another.
  Engine::SetWallClock([] { return Engine::DateTime(2020, 1, 1) + Engine::TimeSpan::FromSeconds(seconds); });
  int over = 0;
  Get<TimerLoopCompleteSignal>()->Add(&*ticker, [&](const std::string& id) { over += id == "short"; });
  ticker->StartTimer(90, "short", false);
  ticker->StartTimer(3 * 86'400, "long", true);
  EXPECT_EQ(ticker->TimerCounter("short"), "1:30");
  EXPECT_EQ(ticker->TimeInDays("long"), "3D left");
  for (const bool away : {true, false, true}) {
    network->SetFakeNoConnection(away);
    Play(10);
  }
  // Three rounds of 10 seconds, with the connection going and coming back, leave about 60 of the
  // 90.
  EXPECT_NEAR(std::stoi(ticker->TimerCounterInSeconds("short")), 60, 4);  // a second may go with each change
  network->SetFakeNoConnection(false);
  // At most 64 seconds are left, so 66 are enough to end it, and its end must be told once.
  Play(66);
  EXPECT_EQ(over, 1);
  EXPECT_EQ(ticker->TimerCounter("short"), "00:00");
  // No timer has this name; the answer is true because "long" still runs, and false once all are
  // stopped.
  EXPECT_TRUE(ticker->IsTimerRunning("any"));
  ticker->StartTimer(20, "long", false);
  EXPECT_EQ(ticker->TimerCounter("long"), "0:20") << "it takes the other one's place";
  // Near 1e8 neighbouring float values lie 8 apart, so a remainder counted down in float could not
  // follow single seconds. After 10 seconds it may be off by 2 at most.
  ticker->StartTimer(1e8f, "years", false);
  Play(10);
  EXPECT_NEAR(std::stoi(ticker->TimerCounterInSeconds("years")), 1e8 - 10, 2);
  ticker->StopAllTimers();
  EXPECT_FALSE(ticker->IsTimerRunning("any"));

  ticker->StartStopwatch("walk");
  Play(2.36f);
  // One decimal, rounded: 2.36 gives 2.4, where cutting off would give 2.3.
  EXPECT_EQ(ticker->StopwatchCounter("walk"), "2.4");
  ticker->StopStopwatch("walk");
  EXPECT_EQ(ticker->StopwatchCounter("walk"), "-");
}

TEST_F(Events, ReportsReachTheServer) {
  const auto reports = Get<IVelaAnalyticsProvider>();
  reports->LevelReport("12", true, true, true, 340);
  // A level that is not a number sends nothing, which is why three calls leave two lines below.
  reports->LevelReport("twelve", true, true, true, 340);
  reports->ReviveReport("3", true, false, false, false, 2, 1);
  Play(1);
  std::string seen;
  for (const auto& each : server.Received())
    if (each.target.starts_with("/analytics")) seen += each.target + each.body + "\n";
  const auto part = [&](const std::string& text) { return seen.find(text) != seen.npos; };
  EXPECT_EQ(std::ranges::count(seen, '\n'), 2) << seen;
  // Compared as text, so the order of the fields counts. The fragment stops before the date, whose
  // value changes.
  EXPECT_TRUE(part("/analytics/levelReport{\"playerId\":\"1\",\"createdDate\":")) << seen;
  EXPECT_TRUE(part(R"("platform":"Android","level":12,"win":true,"firstTime":true,"firstWin":true,"score":340})"))
      << seen;
  EXPECT_TRUE(part(R"("lifeUsed":false,"nothingUsed":true,"ReviveCounter":2,"popupType":1})")) << seen;
}

TEST_F(Events, FriendsStandOnTheMapAndAreAskedOnce) {
  // The loaded map needs the type by its name. The list of types outlives a test, hence the
  // question first.
  if (!Engine::AllTypes().Find("LevelMap")) Engine::AllTypes().Add<LevelMap>("LevelMap");
  // Friend 8 has both a picture and a level; 9 lacks the level and 10 the picture. So the map
  // shows level 4 alone.
  const std::pair<const char*, const char*> friends[] = {
      {"8",
       R"({"id":"8","image":{"value":"http://stand-in/storage/pictures/avatar/head_1.png"},"progress":{"maxLevel":4}})"},
      {"9", R"({"id":"9","image":{"value":"http://stand-in/storage/pictures/avatar/head_10.png"}})"},
      {"10", R"({"id":"10","progress":{"maxLevel":2}})"}};
  for (const auto& [id, row] : friends) Get<IGameDB>()->SaveSharedState("relationship_state", id, row);
  // The rows were written straight into the database; the signal makes the game take notice of
  // them.
  Get<SyncSharedStateSignal>()->Dispatch({"relationship_state"});
  Get<ISocialService>()->Authenticate();
  Play(1);
  for (const bool asked : {false, true}) {  // the map is opened twice
    const auto map = Show("live/FriendsMap");
    Play(1);
    EXPECT_EQ(map->Get<LevelMap>()->shown, std::vector{4});
    Get<RelationshipsUpdateSignal>()->Dispatch();
    Play(1);
    EXPECT_EQ(map->Get<LevelMap>()->shown, (std::vector{4, 4}));

    const auto view = map->GetBelow<SendRequestView>(Engine::Include::Inactive);
    const auto button = view->Get<Engine::Button>();
    // With no friend set, a click must send nothing; the count at the end would show it.
    view->OnClick();  // nobody is asked yet
    view->friendID = {"8"};
    // The friend is set before the view becomes active, so that the button can tell whether he was
    // asked: usable in the first round, not in the second.
    view->Object().SetActive(true);
    EXPECT_NE(button->IsInteractable(), asked);
    view->OnClick();
    view->OnClick();
    EXPECT_FALSE(button->IsInteractable());
    // Gone before the next round, so that the update signal reaches one map only.
    map->Destroy();
    Play(0.1f);
  }
  // Four clicks on the same friend over two rounds leave one request.
  EXPECT_EQ(Get<RequestStateModel>()->GetAllSharedState().size(), 1u);
}

}  // namespace
