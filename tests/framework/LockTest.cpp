// What opens a thing in a shop: gold for good, a video for this run, a level.

#include "characters/dress/ZunaDressStateModel.h"
#include "data/db/IGameDB.h"
#include "engine/canvas/Text.h"
#include "framework/ads/ZunaAdsControl.h"
#include "framework/buttons/ZunaUINormalButton.h"
#include "framework/locks/ZunaLockableStateControl.h"
#include "kernel/signals/SyncSignals.h"
#include "services/PublishingSignals.h"
#include "tests/framework/PlayedGame.h"

using namespace Brisel;
using Engine::Ref;
using State = ZunaLockableStateControl::LabelState;

namespace {

// Buys what has a price, and tries everything else.
struct Offer : ZunaUINormalButton {
  // The answer of Purchase decides: TryUnlock is asked when nothing was bought, so one click never
  // does both.
  void OnClick() override {
    const auto lock = Get<ZunaLockableStateControl>();
    if (!lock->Purchase()) lock->TryUnlock();
  }
};

class Offers : public PlayedGame {
 protected:
  // The comma registers the type before the base constructor runs, so Test.Offer is known by the
  // time the scene is loaded.
  Offers() : PlayedGame((Engine::AllTypes().Add<Offer>("Test.Offer"), "Offers")) {}

  // Starts a second run, to see what outlives the first. The scene folders are changed for the
  // time of Start and put back before Offers is loaded. The locks of the new scene have to be set
  // up again with Lock.
  void Again() {
    Restart();
    Engine::Scenes::SetFolders({"tests/content/started/scenes", "content/scenes"});
    Start();
    Frames(3);
    Engine::Scenes::SetFolders({"tests/content/scenes"});
    world->GetScenes().Load("Offers");
    Frames(2);
  }

  // The name of the object is also the item's id, so a purchase is remembered under Hat, Bag or
  // Ring. With videoIsEnough false a watched video does not count as a purchase, and the price is
  // still to be paid.
  Ref<ZunaLockableStateControl> Lock(const std::string& name, ZunaLockType type, int price, int level = 0,
                                     bool videoIsEnough = true) {
    const auto lock = The<ZunaLockableStateControl>(name);
    lock->InitState(
        {.itemId = name, .price = price, .level = level, .lockType = type, .tempUnlockAsPurchased = videoIsEnough},
        ZunaRoot::GetInstance<ZunaDressStateModel>());
    return lock;
  }

  // The labels that show, with what stands on them.
  static std::string Shown(const std::string& name) {
    std::string text;
    // Labels that are switched off are skipped. One with a text below it reads like "Price 40",
    // one without gives its bare name, like "Free". Nothing is put between two labels, so a second
    // one showing by mistake would spoil the comparison.
    for (const Engine::Transform* label : Engine::FindObject(name)->GetTransform().Children()) {
      if (!label->Object().IsActive()) continue;
      const auto number = label->Object().GetBelow<Engine::Text>();
      text += label->Object().Name() + (number ? " " + number->GetText() : "");
    }
    return text;
  }
};

TEST_F(Offers, ShowWhatWouldOpenThem) {
  struct Case {
    ZunaLockType type;
    int price, level;
    State state;
    const char* label;
  };
  // The two Level cases lean on a player who has reached level 1 and no more: a lock for level 1
  // is open, one for level 2 is not. For Non the price decides, 0 being open and 40 for sale.
  const Case cases[] = {
      {ZunaLockType::Non, 0, 0, State::None, ""},           {ZunaLockType::Non, 40, 0, State::Price, "Price 40"},
      {ZunaLockType::RV, 0, 0, State::GetFree, "Free"},     {ZunaLockType::Level, 0, 1, State::None, ""},
      {ZunaLockType::Level, 0, 2, State::Level, "Level 2"}, {ZunaLockType::Gold, 40, 0, State::Lock, "Lock"},
  };
  for (const Case& each : cases) {
    EXPECT_EQ(Lock("Hat", each.type, each.price, each.level)->m_LabelState, each.state);
    EXPECT_EQ(Shown("Hat"), each.label);
  }
}

TEST_F(Offers, WhatIsBoughtStaysThePlayers) {
  Lock("Hat", ZunaLockType::Non, 40);
  EXPECT_EQ(Play("tap Hat"), "");
  EXPECT_EQ(Shown("Hat"), "");
  EXPECT_FALSE(The<ZunaLockableStateControl>("Hat")->Purchase()) << "nothing is bought twice";
  Again();
  EXPECT_EQ(Lock("Hat", ZunaLockType::Non, 40)->m_LabelState, State::None);
  EXPECT_EQ(Lock("Bag", ZunaLockType::Non, 40)->m_LabelState, State::Price);

  // What was bought on another device comes from the server. Nobody pays for it again, and it stays.
  Lock("Ring", ZunaLockType::Non, 40);
  // The record goes into the database before the signal is sent, because the signal carries the
  // name of the record and not its content.
  Get<Quillo::IGameDB>()->SyncState("zunaDressState", R"({"purchasedItemIds":["Ring"]})");
  Dispatch<Quillo::SyncStatesSignal>(std::vector<std::string>{"zunaDressState"});
  EXPECT_EQ(Shown("Ring"), "");
  // Ring is tapped as well, to show that a tap on an owned thing adds nothing. The list then holds
  // Ring once, from the server, and Bag after it. Hat is missing, since the server's record took
  // the place of the local one.
  EXPECT_EQ(Play("tap Ring\n tap Bag"), "");
  const auto model = ZunaRoot::GetInstance<ZunaDressStateModel>();
  EXPECT_EQ(model->GetState()->purchasedItemIds, (std::vector<std::string>{"Ring", "Bag"}));
}

TEST_F(Offers, AVideoOpensOneForThisRun) {
  int asked = 0;
  Get<Quillo::RequestRewardedAdsSignal>()->Add(&*ZunaMainController::Instance, [&](const auto&...) { ++asked; });
  int opened = 0;
  Lock("Hat", ZunaLockType::RV, 0)->onTempUnlocked = [&] { ++opened; };
  Lock("Bag", ZunaLockType::RV, 0);
  Lock("Ring", ZunaLockType::RV, 30, 0, false);
  // Sets how the viewer behaves, taps, and lets frames pass while the request is open. The limit
  // of 1800 frames keeps a request that never ends from hanging the test.
  const auto watch = [&](Quillo::Viewer viewer, const std::string& name) {
    Quillo::TheStandIn().viewer.value = viewer;
    Tap(name);
    for (int i = 0; i < 30 * 60 && ZunaMainController::AdsControl()->IsRVRequesting(); ++i) Frames(1);
    Frames(90);  // until the next one is ready
  };

  watch(Quillo::Viewer::leaves, "Hat");
  EXPECT_EQ(Shown("Hat"), "Free");
  EXPECT_EQ(opened, 0);

  Quillo::TheStandIn().viewer.value = Quillo::Viewer::watches;
  // Counts from zero again, so that asked holds the requests of the two fingers below alone.
  asked = 0;
  const auto hat = Engine::AimAt(*Engine::FindObject("Hat")).pixel,
             bag = Engine::AimAt(*Engine::FindObject("Bag")).pixel;
  // Two fingers let go of two offers before a frame can pass, so the second click comes while the
  // first is still being dealt with. One request may go out, and it opens Hat, which was released
  // first.
  Engine::ThePointers().Press(1, hat);
  Engine::ThePointers().Press(2, bag);
  Frames(1);
  Engine::ThePointers().Release(1, hat);
  Engine::ThePointers().Release(2, bag);  // both in one frame
  for (int i = 0; i < 30 * 60 && !opened; ++i) Frames(1);
  Frames(90);
  EXPECT_EQ(asked, 1);
  EXPECT_EQ(opened, 1);
  EXPECT_EQ(Shown("Hat"), "");
  EXPECT_EQ(Shown("Bag"), "Free");

  Dispatch<Quillo::SyncStatesSignal>(std::vector<std::string>{"zunaDressState"});
  EXPECT_EQ(Shown("Hat"), "") << "also when the server brings a new record";

  watch(Quillo::Viewer::watches, "Ring");
  EXPECT_EQ(Shown("Ring"), "Price 30") << "the video only lets it be bought";

  Again();
  // Unlike a purchase, what a video has opened is not kept: after the restart the same lock is
  // closed again.
  EXPECT_NE(Lock("Hat", ZunaLockType::RV, 0)->m_LabelState, State::None);
}

}  // namespace
