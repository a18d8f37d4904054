// Rewards on their way to the counters, and the popup that leads to the other scenes.

#include "activities/show/GameContestChooseScenePopup.h"
#include "activities/show/GameRestaurantGoldMoveView.h"
#include "activities/show/Reward.h"
#include "engine/canvas/Text.h"
#include "game/purse/GameFansControl.h"
#include "game/purse/GameGlodControl.h"
#include "game/purse/RewardSignals.h"
#include "tests/game/PurseGame.h"

using namespace Game;
using Brisel::ZunaMainController;
using Brisel::ZunaRoot;
using Brisel::ZunaSceneID;

namespace {

class Show : public PlayedGame {
 protected:
  Show() : PlayedGame("Rewards") {
    ZunaRoot::GetInstance<GoldMoveFinishSignal>()->Add(&*ears, [this](int value, bool fans) {
      arrived.push_back(value);
      if (fans)
        The<GameFansControl>("Fans")->ShowAdded(value);
      else
        The<GameGlodControl>("Coins")->ShowAdded(value);
    });
  }

  void Reward(int count, int value, bool fans) {
    Game::Reward(value, fans)
        .Drop(ZunaRoot::GetInstance<GenerateStarSingal>(), fans ? RewardPlaces::Fans : RewardPlaces::Coins, count);
  }
  static std::string Shown(bool fans) {
    return Engine::FindObject(fans ? "Fans" : "Coins")->FindBelow("Number")->Get<Engine::Text>()->GetText();
  }
  static int Pieces() { return static_cast<int>(Engine::FindComponents<GameRestaurantGoldMoveView>().size()); }

  Engine::Ref<Engine::Component> ears = Make<Engine::Component>("Ears");
  std::vector<int> arrived;
  CharacterProfileData& profile = CharacterProfileData::Instance();
};

// The player's at once, and shown when they arrive.
TEST_F(Show, RewardsArriveInFullHoweverTheyAreCollected) {
  enum How { Waiting, Sweep, Leaving, LeavingEarly };
  const struct {
    int count, value;
    bool fans;
    How how;
    std::vector<int> shares;
  } cases[] = {
      {4, 25, false, Waiting, {6, 6, 6, 7}},
      {1, 5, true, Waiting, {5}},
      {3, 2000, true, Waiting, {666, 666, 668}},
      {4, 3, false, Sweep, {0, 0, 0, 3}},
      {2, 0, true, Waiting, {0, 0}},
      {2, -5, false, Waiting, {-2, -3}},
      {10, 337, true, Leaving, {}},
      {10, 1000, false, LeavingEarly, {}},
  };
  for (const auto& each : cases) {
    SCOPED_TRACE(each.value);
    arrived.clear();
    const auto has = [&] { return each.fans ? profile.FunsNum() : profile.GoldNum(); };
    const int before = has(), after = before + std::max(each.value, 0);
    Reward(each.count, each.value, each.fans);
    EXPECT_EQ(has(), after);
    EXPECT_EQ(Shown(each.fans), std::to_string(before));
    if (each.how == Leaving) Frames(100);
    if (each.how == LeavingEarly) Frames(20);
    if (each.how == Sweep) {
      Frames(45);
      ZunaRoot::GetInstance<DestoryStarSingal>()->Dispatch();
    }
    if (each.how == Leaving || each.how == LeavingEarly) {
      EXPECT_GT(Pieces(), 0);
      world->GetScenes().Load("Rewards");
      Frames(3);
    } else {
      Frames(30 * 7);
      EXPECT_EQ(arrived, each.shares);
    }
    EXPECT_EQ(Pieces(), 0);
    EXPECT_EQ(has(), after);
    EXPECT_EQ(Shown(each.fans), std::to_string(after));
  }
}

TEST_F(Show, AFingerCollectsAllPiecesItGoesOver) {
  Reward(3, 30, false);
  Frames(60);
  ASSERT_EQ(Pieces(), 3);
  std::vector<Engine::Vector2> places;
  for (const auto& piece : Engine::FindComponents<GameRestaurantGoldMoveView>())
    places.push_back(Engine::AimAt(piece->Object()).pixel);
  Engine::ThePointers().Press(1, places[0]);
  Frames(1);
  for (const Engine::Vector2& place : places) {
    Engine::ThePointers().Move(1, place + Engine::Vector2{3, 20});
    Frames(1);
    Engine::ThePointers().Move(1, place);
    Frames(1);
  }
  Engine::ThePointers().Release(1, places.back());
  Frames(28);
  EXPECT_EQ(arrived, (std::vector{10, 10, 10})) << "long before they would have flown by themselves";
}

TEST_F(Show, TheFirstPressInTheChooseScenePopupCounts) {
  GameGlobalData& global = *ZunaRoot::GetInstance<GameGlobalData>();
  int ready = 0;
  GameContestChooseScenePopup::ClickReadyButton.Add(&*ears, [&] { ++ready; });
  const auto open = [&] {
    ZunaMainController::ShowPopup("Panel_ChooseScene", Quillo::IModalMaskType::Masked, {});
    Frames(12);
    Tap("Spa");  // was meant for what lies below
    Frames(13);
  };
  open();
  for (const char* button : {"Ready", "Ready", "Spa"}) Tap(button);
  Frames(30);
  EXPECT_FALSE(ZunaMainController::isPopupShowing());
  EXPECT_EQ(ready, 1);
  EXPECT_EQ(global.BackToSceneID(), ZunaSceneID::None);

  open();
  Tap("Close");
  Tap("Ready");
  Frames(30);
  EXPECT_FALSE(ZunaMainController::isPopupShowing());
  EXPECT_EQ(ready, 1) << "a plain close";
}

}  // namespace
