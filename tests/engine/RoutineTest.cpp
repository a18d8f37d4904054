#include <gtest/gtest.h>

#include <algorithm>
#include <functional>
#include <memory>
#include <stdexcept>

#include "engine/routine/Finally.h"
#include "engine/routine/Scheduler.h"
#include "tests/engine/Lines.h"

using namespace Engine;

namespace {

struct Stage {
  Stage() { clock.Advance(TicksPerSecond / 30); }

  // Finishes the frame and begins the next one.
  void Frame() {
    routines.Step();
    drawn = true;
    routines.StepAtEndOfFrame();
    drawn = false;
    clock.Advance(TicksPerSecond / 30);
  }

  Lines log;
  Clock clock;
  bool drawn = false;
  Scheduler routines{clock};
};

// Says what happens to her, with the frame: "2 walks", and "2+ walks" when that frame is already drawn.
struct Girl : Shared {
  explicit Girl(Stage& stage) : stage(stage) {}

  void Say(const std::string& text) {
    lines.push_back(std::to_string(stage.clock.frame) + (stage.drawn ? "+ " : " ") + text);
  }
  void Start(Routine routine) { last = stage.routines.Start(*this, std::move(routine)); }

  Routine Frames() {
    Say("a");
    co_await NextFrame();
    Say("b");
    co_await Seconds(0);
    Say("c");
  }
  Routine Photos() {
    co_await EndOfFrame();
    Say("a");
    co_await EndOfFrame();
    Say("b");
    co_await NextFrame();
    Say("c");
  }
  Routine Walk(std::string steps) {
    for (char step : steps) {
      Say(std::string(1, step));
      co_await NextFrame();
    }
  }
  Routine Stroll() {
    co_await Walk("");
    co_await Walk("ab");
    Say("there");
  }
  Routine Fall() {
    co_await NextFrame();
    throw std::runtime_error("fell");
  }
  Routine FallAndGetUp() {
    try {
      co_await Fall();
    } catch (const std::exception& error) {
      Say(error.what());
    }
    co_await Fall();
  }
  Routine FollowLast() {
    co_await NextFrame();
    co_await last;
    Say("followed");
    co_await last;
    Say("at once");
  }
  Routine StopLast() {
    stage.routines.Stop(last);
    co_await last;
    Say("never");
  }
  Routine Leave() {
    const Finally tidy([this] { Say("tidied"); });
    co_await NextFrame();
    stage.routines.StopAll(*this);
    Say("gone");
    co_await NextFrame();
    Say("never");
  }
  Routine Rehearse() {
    Routine work = Walk("ab");
    work.Step();
    work.Step();
    Say("seen at once");
    work = Photos();
    for (work.Step(); !work.Ended(); work.Step()) co_await work.LastWait();
    work.Step();
  }

  Stage& stage;
  Ref<StartedRoutine> last;
};

TEST(Routine, GoesOnWhenItShould) {
  struct Case {
    const char* name;
    std::function<void(Girl&)> start;
    std::vector<std::string> said;
  };
  const Case cases[] = {
      {"the first step runs at once, each wait costs a frame",
       [](Girl& girl) { girl.Start(girl.Frames()); },
       {"1 a", "1 started", "2 b", "3 c"}},
      {"two ends of a frame take two frames",
       [](Girl& girl) { girl.Start(girl.Photos()); },
       {"1 started", "1+ a", "2+ b", "3 c"}},
      {"one awaited inside goes on without a gap",
       [](Girl& girl) { girl.Start(girl.Stroll()); },
       {"1 a", "1 started", "2 b", "3 there"}},
      {"an error comes out where it is awaited, then ends the routine",
       [](Girl& girl) { girl.Start(girl.FallAndGetUp()); },
       {"1 started", "2 fell", "error: (anonymous namespace)::Girl: fell"}},
      {"those who wait for a later one go on in the same frame",
       [](Girl& girl) {
         girl.Start(girl.FollowLast());
         girl.Start(girl.FollowLast());
         girl.Start(girl.Walk("ab"));
       },
       {"1 a", "1 started", "2 b", "3 followed", "3 at once", "3 followed", "3 at once"}},
      {"one that waits for a stopped one waits for good",
       [](Girl& girl) {
         girl.Start(girl.Walk("abc"));
         girl.Start(girl.StopLast());
       },
       {"1 a", "1 started"}},
      {"one that ends its own component runs on to its next wait",
       [](Girl& girl) { girl.Start(girl.Leave()); },
       {"1 started", "2 gone", "2 tidied"}},
      {"by hand, waits are ignored or handed on",
       [](Girl& girl) { girl.Start(girl.Rehearse()); },
       {"1 a", "1 b", "1 seen at once", "1 started", "1+ a", "2+ b", "3 c"}},
  };
  for (const Case& test : cases) {
    SCOPED_TRACE(test.name);
    Stage stage;
    Girl girl(stage);
    test.start(girl);
    girl.Say("started");
    for (int frame = 0; frame < 5; ++frame) stage.Frame();
    EXPECT_EQ(lines, test.said);
  }
}

Routine Pause(float seconds) { co_await Seconds(seconds); }

// With float seconds, half a second would last 15 frames or 16, depending on when it began.
TEST(Routine, WaitsAndTweensOfOneLengthEndTogetherWheneverTheyBegin) {
  struct Case {
    float seconds;
    int frames;
  };
  for (const Case& test : {Case{0.1f, 3}, Case{0.3f, 9}, Case{1 / 3.f, 10}, Case{0.5f, 15}, Case{2.7f, 81}}) {
    SCOPED_TRACE(test.seconds);
    Stage stage;
    Shared owner;
    std::vector<Ref<StartedRoutine>> waits;
    std::vector<Span> tweens;
    for (int frame = 0; frame < 120; ++frame, stage.Frame()) {
      stage.routines.Step();
      for (int begin = 0; begin < frame; ++begin) {
        const bool over = frame >= begin + test.frames;
        ASSERT_EQ(tweens[begin].Over(stage.clock.game), over) << begin << " to " << frame;
        ASSERT_EQ(waits[begin]->Done(), over) << begin << " to " << frame;
      }
      waits.push_back(stage.routines.Start(owner, Pause(test.seconds)));
      tweens.push_back({stage.clock.game, ToTicks(test.seconds)});
    }
  }
}

struct Dancer : Shared {
  Routine Dance(int steps) {
    const Finally tidy([this] { lines.push_back("tidied " + name); });
    const Finally broken([] { throw std::runtime_error("contained"); });
    for (int step = 0; step < steps; ++step) co_await NextFrame();
    if (steps == 2) throw std::runtime_error("fell");
  }
  std::string name = "shoes";
};

// The dancer's method runs on a component of its own, as the girls' routines run on the stage's.
TEST(Routine, CleansUpOnceHoweverItEnds) {
  struct Dance {
    Clock clock;
    Shared owner;
    std::unique_ptr<Dancer> dancer = std::make_unique<Dancer>();
    Scheduler routines{clock};
    Ref<StartedRoutine> routine;
  };
  struct Case {
    const char* end;
    int steps;
    void (*act)(Dance&);
  };
  const Case cases[] = {
      {"it runs out", 1, [](Dance&) {}},
      {"it fails", 2, [](Dance&) {}},
      {"it is stopped, twice", 9,
       [](Dance& dance) {
         dance.routines.Stop(dance.routine);
         dance.routines.Stop(dance.routine);
       }},
      {"its owner is deactivated", 9, [](Dance& dance) { dance.routines.StopAll(dance.owner); }},
      {"the dancer is destroyed", 9,
       [](Dance& dance) {
         dance.routines.BeforeDestroy(*dance.dancer);
         dance.dancer = nullptr;
       }},
      {"the world ends", 9, [](Dance&) {}},
  };
  for (const Case& test : cases) {
    SCOPED_TRACE(test.end);
    const Lines log;
    {
      Dance dance;
      dance.routine = dance.routines.Start(dance.owner, dance.dancer->Dance(test.steps));
      test.act(dance);
      for (int frame = 0; frame < 3; ++frame) {
        dance.clock.Advance(TicksPerSecond / 30);
        dance.routines.Step();
      }
      EXPECT_EQ(dance.routine->Done(), test.steps == 1);
    }
    EXPECT_EQ(std::ranges::count(lines, "tidied shoes"), 1);
  }
}

TEST(Routine, KeepsThePlainObjectWhoseMethodItIs) {
  const Lines log;
  Clock clock;
  Shared owner;
  Scheduler routines(clock);
  Ref<Dancer> dancer = Make<Dancer>();
  routines.Start(owner, dancer->Dance(1));
  dancer = nullptr;
  EXPECT_TRUE(lines.empty());
  clock.Advance(TicksPerSecond / 30);
  routines.Step();
  EXPECT_EQ(lines.back(), "tidied shoes");
}

}  // namespace
