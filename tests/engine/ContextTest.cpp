#include <gtest/gtest.h>

#include "engine/wiring/Context.h"
#include "engine/wiring/Event.h"
#include "tests/engine/Lines.h"

using namespace Engine;

namespace {

int alive = 0;

struct Counted : Shared {
  Counted() { ++alive; }
  ~Counted() override { --alive; }
};

struct SyncService;

// The clock and the sync service hold each other, and the service holds itself.
struct ServerTime : Counted {
  void Wire(Injector& from) override { from.Into(sync); }
  void SetUp() override { lines.push_back(sync ? "time has its sync" : "time is alone"); }
  Ref<SyncService> sync;
};

struct ISyncService {
  virtual ~ISyncService() = default;
};

struct SyncService : Counted, ISyncService {
  void Wire(Injector& from) override { from.Into(time, self, service); }
  void SetUp() override { lines.push_back(time && self == this ? "sync has its time" : "sync is alone"); }
  Ref<ServerTime> time;
  Ref<SyncService> self;
  Ref<ISyncService> service;
};

struct GoldMoved : Signal<int> {};
struct Popup : Counted {};

TEST(Context, GivesEachContextTheRightInstance) {
  struct Case {
    const char* bound;
    void (*bind)(Context& main, Context& game);
    bool mainHasOne, sameEachTime, sameInBoth;
  };
  const Case cases[] = {
      {"for all", [](Context& main, Context&) { main.Bind<Popup>().CrossContext(); }, true, true, true},
      {"new each time", [](Context& main, Context&) { main.Bind<Popup>().NewEachTime().CrossContext(); }, true, false,
       false},
      {"in the game only", [](Context&, Context& game) { game.Bind<Popup>(); }, false, true, false},
      {"for all, and another in the game",
       [](Context& main, Context& game) {
         main.Bind<Popup>().CrossContext();
         game.Bind<Popup>();
       },
       true, true, false},
      {"the same, until the game unbinds its own",
       [](Context& main, Context& game) {
         main.Bind<Popup>().CrossContext();
         game.Bind<Popup>();
         game.Unbind<Popup>();
       },
       true, true, true},
      {"for all, then replaced by the game",
       [](Context& main, Context& game) {
         main.Bind<Popup>().CrossContext();
         game.Rebind<Popup>().CrossContext();
       },
       true, true, true},
  };
  for (const Case& test : cases) {
    SCOPED_TRACE(test.bound);
    const Lines log;
    const Ref<Context> main = Make<Context>();
    const Ref<Context> game = Make<Context>(main);
    test.bind(*main, *game);
    const Ref<Popup> inMain = main->GetInstance<Popup>(), inGame = game->GetInstance<Popup>();
    EXPECT_EQ(bool(inMain), test.mainHasOne);
    EXPECT_TRUE(inGame);
    EXPECT_EQ(inGame == game->GetInstance<Popup>(), test.sameEachTime);
    EXPECT_EQ(inGame == inMain, test.sameInBoth);
  }
}

struct View : Shared {
  void Wire(Injector& from) override {
    from.Into(sync, gold);
    from.Into(2, second);
  }
  void OnGold(int value) { heard += value; }

  Ref<ISyncService> sync;
  Ref<GoldMoved> gold;
  Ref<Popup> second;
  int heard = 0;
};

TEST(Context, WiresServicesThatHoldEachOtherAndLeavesNothingBehind) {
  const Lines log;
  {
    const Ref<Context> main = Make<Context>();
    const Ref<Context> game = Make<Context>(main);
    const Ref<Popup> second = Make<Popup>();
    main->Bind<ServerTime>();  // seen by what the main context makes, whoever asks for that
    main->Bind<ISyncService, SyncService>().To<SyncService>().CrossContext();
    game->Bind<GoldMoved>();
    game->Bind<Popup>(2).ToValue(second);
    game->Bind<Popup>("2");
    EXPECT_EQ(alive, 1) << "an instance is made when somebody needs it";

    View view;
    game->Fill(view);
    EXPECT_EQ(lines, (std::vector<std::string>{"time has its sync", "sync has its time"}));
    EXPECT_EQ(view.sync, main->GetInstance<SyncService>());
    EXPECT_EQ(view.second, second);
    EXPECT_NE(view.second, game->GetInstance<Popup>("2"));

    view.gold->Add(&view, &View::OnGold);
    game->Unbind<GoldMoved>();
    game->Bind<GoldMoved>();
    game->GetInstance<GoldMoved>()->Dispatch(1);
    EXPECT_EQ(view.heard, 0) << "who listened to the old signal does not hear the new one";
  }
  EXPECT_EQ(alive, 0);
}

TEST(Context, SaysWhatIsMissingAndCanGoOnOnceItIsBound) {
  const Lines log;
  const Ref<Context> context = Make<Context>();
  context->Bind<ServerTime>();
  for (const char* attempt : {"first", "second"}) {
    SCOPED_TRACE(attempt);
    try {
      context->GetInstance<ServerTime>();
      FAIL();
    } catch (const InjectionError& error) {
      EXPECT_STREQ(error.what(),
                   "(anonymous namespace)::ServerTime needs (anonymous namespace)::SyncService, which is not bound");
    }
  }
  EXPECT_FALSE(context->GetInstance<Popup>());
  EXPECT_EQ(lines, std::vector<std::string>{"error: nothing is bound to (anonymous namespace)::Popup"});
  EXPECT_THROW(context->Bind<ServerTime>(), BindingError);

  context->Bind<SyncService, ISyncService>().To<SyncService>();
  EXPECT_TRUE(context->GetInstance<ServerTime>()->sync);
}

}  // namespace
